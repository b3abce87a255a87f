/*
 * Renders the foods the trainee eats as a two-column grid of tickable cells, with own entries and
 * an add field at the end. State is inverted: the caller stores what was removed, so an untouched
 * food counts as eaten. The collapsible hook splits the list; full pairs of the rest go into the
 * fold, while a leftover food joins the trailing cells so that no gap opens in the middle. Presses
 * on cells are reported to the caller, whose new props redraw the ticks.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import type { TraineeFoodKey } from '@/contracts/intake/kyc';
import { FOOD_OPTIONS } from '@/domain/intake/foodOptions';
import { t } from '@/session/i18n/t';
import { FOOD_ICONS } from '@/ui/icons/foodIcons';
import { CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { useIsCramped } from '@/ui/kit/text/textScale';
import { FoldingRows, ShowMoreRow, useCollapsibleList } from './collapsibleList';
import { InlineAdd } from './inlineAdd';
import { TickMark } from './tickMark';

export interface FoodGridProps {
  /** Everything else is eaten. */
  removedFoods: readonly TraineeFoodKey[];
  customFoods: readonly string[];
  onToggleFood: (food: TraineeFoodKey) => void;
  onAddCustomFood: (text: string) => void;
  onRemoveCustomFood: (text: string) => void;
}

/** What the trainee eats, two foods to a row, for a card. */
export function FoodGrid({
  removedFoods,
  customFoods,
  onToggleFood,
  onAddCustomFood,
  onRemoveCustomFood,
}: FoodGridProps) {
  // Here a removed food is the answer that counts, so a list with a removal past the sixth entry
  // starts unfolded.
  const { first, rest, expanded, toggle } = useCollapsibleList(FOOD_OPTIONS, ({ key }) =>
    removedFoods.includes(key),
  );
  const food = ({ key, label }: (typeof FOOD_OPTIONS)[number]) => (
    <FoodCell
      key={key}
      testID={`food-${key}`}
      icon={FOOD_ICONS[key]}
      label={label}
      checked={!removedFoods.includes(key)}
      onPress={() => onToggleFood(key)}
    />
  );
  // A food without a partner shares its row with what comes after the list.
  const paired = rest.length - (rest.length % 2);
  // With seven foods in the rest, six fold and the seventh comes first here, followed by own
  // entries and the add cell. With one own entry that makes three cells, thus two rows. Folding
  // drops the seventh at once, outside the animation. The prefix keeps an own entry's key apart
  // from a food key of the same text.
  const last = [
    ...(expanded ? rest.slice(paired).map(food) : []),
    ...customFoods.map((entry) => (
      <FoodCell
        key={`custom-${entry}`}
        testID={`food-custom-${entry}`}
        label={entry}
        checked
        onPress={() => onRemoveCustomFood(entry)}
      />
    )),
    <InlineAdd
      key="add"
      size="cell"
      testIDPrefix="food"
      label={t('onboarding:nutritionWorld.likes.addCell')}
      placeholder={t('onboarding:nutritionWorld.likes.addPlaceholder')}
      onAdd={onAddCustomFood}
    />,
  ];
  return (
    <>
      <CellRows cells={first.map(food)} />
      <FoldingRows open={expanded}>
        <CellRows cells={rest.slice(0, paired).map(food)} />
      </FoldingRows>
      <CellRows cells={last} />
      <ShowMoreRow
        testID="food-show-more"
        label={
          expanded
            ? t('onboarding:nutritionWorld.showLess')
            : t('onboarding:nutritionWorld.likes.showMore', { count: rest.length })
        }
        expanded={expanded}
        onPress={toggle}
      />
    </>
  );
}

/** Two cells to a row, and a line under each row. A last one has a row to itself. */
const CellRows = ({ cells }: { cells: ReactElement[] }) =>
  cells.map((cell, index) =>
    index % 2 === 0 ? (
      <View key={cell.key}>
        <View className="flex-row">
          <View className="flex-1">{cell}</View>
          {cells[index + 1] && (
            <>
              <CardSeparator vertical />
              <View className="flex-1">{cells[index + 1]}</View>
            </>
          )}
        </View>
        <CardSeparator />
      </View>
    ) : null,
  );

interface FoodCellProps {
  /**
   * Left out for own entries, which have no picture in FOOD_ICONS.
   */
  icon?: Glyph;
  label: string;
  checked: boolean;
  onPress: () => void;
  testID: string;
}

/**
 * Cells keep a fixed height and a single line of label, so when space is cramped the icon gives up
 * its room to the words.
 */
function FoodCell({ icon, label, checked, onPress, testID }: FoodCellProps) {
  const isCramped = useIsCramped();
  return (
    <PressRow
      testID={testID}
      accessibilityLabel={label}
      accessibilityState={{ checked }}
      className="h-12 flex-row items-center gap-2.5 px-4"
      onPress={onPress}
    >
      {icon && !isCramped && (
        <Icon as={icon} size={20} className={cn(!checked && 'text-muted-foreground opacity-50')} />
      )}
      <Text numberOfLines={1} className={cn('min-w-0 flex-1 text-food-cell', !checked && 'text-placeholder')}>
        {label}
      </Text>
      <TickMark ticked={checked} />
    </PressRow>
  );
}
