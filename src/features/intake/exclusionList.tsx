/*
 * Renders one group of things the trainee doesn't eat as a checklist, folding the tail of a long
 * group. Options are filtered by group and split by the collapsible hook, and presses go to the
 * caller, which owns both lists of picks. Only the taste group also shows the trainee's own
 * entries and a field to add another; those sit outside the fold and stay visible when it is
 * closed.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { View } from 'react-native';
import type { TraineeExclusion } from '@/contracts/intake/kyc';
import { EXCLUSION_OPTIONS, type ExclusionGroup, exclusionGroup } from '@/domain/intake/foodOptions';
import { t } from '@/session/i18n/t';
import { CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { FoldingRows, ShowMoreRow, useCollapsibleList } from './collapsibleList';
import { InlineAdd } from './inlineAdd';

export interface ExclusionListProps {
  group: ExclusionGroup;
  exclusions: readonly TraineeExclusion[];
  /** In the trainee's own words; they stand among the tastes. */
  customExclusions: readonly string[];
  onToggleExclusion: (exclusion: TraineeExclusion) => void;
  /**
   * An entry's text becomes its React key and test ID, so the caller has to keep the entries
   * distinct.
   */
  onAddCustomExclusion: (text: string) => void;
  /**
   * Called by a press on an own entry's row: such a row is drawn as picked, and unpicking it means
   * removing it.
   */
  onRemoveCustomExclusion: (text: string) => void;
}

/** The rows of one group, for a card. */
export function ExclusionList({
  group,
  exclusions,
  customExclusions,
  onToggleExclusion,
  onAddCustomExclusion,
  onRemoveCustomExclusion,
}: ExclusionListProps) {
  const options = EXCLUSION_OPTIONS.filter(({ key }) => exclusionGroup(key) === group);
  // With nine options, six show, three fold and the row offers 3 more; with six or fewer there is
  // neither fold nor toggle. A pick among the folded ones opens the list at mount.
  const { first, rest, expanded, toggle } = useCollapsibleList(options, ({ key }) =>
    exclusions.includes(key),
  );
  // Used for both halves. The separator test is against the first option of the whole group, so
  // the first folded row still gets a line above it.
  const row = ({ key, label }: (typeof options)[number]) => (
    <Row
      key={key}
      separated={key !== options[0]?.key}
      testID={`exclusion-${key}`}
      label={label}
      picked={exclusions.includes(key)}
      onPress={() => onToggleExclusion(key)}
    />
  );
  return (
    <>
      {first.map(row)}
      {rest.length > 0 && (
        <>
          <FoldingRows open={expanded}>{rest.map(row)}</FoldingRows>
          <CardSeparator />
          <ShowMoreRow
            testID={`exclusion-${group}-show-more`}
            label={
              expanded
                ? t('onboarding:nutritionWorld.showLess')
                : t('onboarding:nutritionWorld.dislikes.showMore', { count: rest.length })
            }
            expanded={expanded}
            onPress={toggle}
          />
        </>
      )}
      {group === 'taste' && (
        <>
          {customExclusions.map((exclusion) => (
            <Row
              key={exclusion}
              separated
              testID={`exclusion-custom-${exclusion}`}
              label={exclusion}
              picked
              onPress={() => onRemoveCustomExclusion(exclusion)}
            />
          ))}
          <CardSeparator />
          <InlineAdd
            size="row"
            testIDPrefix="exclusion"
            label={t('onboarding:nutritionWorld.dislikes.addRow')}
            placeholder={t('onboarding:nutritionWorld.dislikes.addPlaceholder')}
            onAdd={onAddCustomExclusion}
          />
        </>
      )}
    </>
  );
}

interface RowProps {
  separated: boolean;
  label: string;
  picked: boolean;
  onPress: () => void;
  testID: string;
}

/**
 * The whole row is the press target; the mark only draws the state, which assistive technology
 * gets from `checked`.
 */
const Row = ({ separated, label, picked, onPress, testID }: RowProps) => (
  <>
    {separated && <CardSeparator />}
    <PressRow
      testID={testID}
      accessibilityLabel={label}
      accessibilityState={{ checked: picked }}
      className="min-h-12 flex-row items-center gap-3 px-4 py-2"
      onPress={onPress}
    >
      <Text className={cn('min-w-0 flex-1', picked && 'font-sans-semibold')}>{label}</Text>
      <Mark picked={picked} />
    </PressRow>
  </>
);

const Mark = ({ picked }: { picked: boolean }) => (
  <View
    className={cn(
      'size-5.5 items-center justify-center rounded-full border-emphasis',
      picked ? 'border-destructive bg-destructive' : 'border-placeholder',
    )}
  >
    {picked && <Icon as={CheckIcon} size={12} weight="bold" className="text-destructive-foreground" />}
  </View>
);
