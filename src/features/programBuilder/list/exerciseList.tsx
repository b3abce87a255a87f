/*
 * Shows the rows of a day in two forms: a list of cards whose lines can be pressed, and a compact
 * one for reading only. Both take rows already grouped by builderRows and number them through
 * Marker, which colours the number by the technique of the row's first line. The cards also end in
 * a TechniqueBand that spells that technique out. Nothing is changed here: presses go to the
 * caller with the line they concern.
 */
import { DotsThreeIcon } from 'phosphor-react-native/src/icons/DotsThree';
import { View } from 'react-native';
import type { BuilderLine } from '@/domain/program/import/builderLines';
import { compactNumbers } from '@/domain/program/import/lines';
import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { PressRow } from '@/ui/kit/press/pressRow';
import { StateMessage } from '@/ui/kit/stateMessage';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { type BuilderRow, lineDetail } from './builderRows';

interface ExerciseListProps {
  /**
   * Each row is expected to hold at least one line, whose lineIndex serves as the key of the card.
   * The lines inside are keyed by their own lineIndex, so these must not repeat within a day.
   */
  rows: readonly BuilderRow[];
  /** The exercises can't be changed while the service puts them in order. */
  locked?: boolean;
  /**
   * Gets the single line that was pressed, not the row, so the two halves of a superset can be
   * handled apart.
   */
  onPress: (line: BuilderLine) => void;
  /**
   * Called from the button with the dots, which sits beside the pressable row and not inside it,
   * so that one touch does not mean both.
   */
  onMenu: (line: BuilderLine) => void;
}

/** A day's exercises, each with all that can be done with it. */
export function ExerciseList({ rows, locked = false, onPress, onMenu }: ExerciseListProps) {
  // A day without exercises gets a message in place of an empty column, whether or not the list is
  // locked.
  if (rows.length === 0) {
    return (
      <StateMessage
        tone="empty"
        layout="inline"
        title={t('training:exerciseList.emptyTitle')}
        body={t('training:exerciseList.emptyBody')}
      />
    );
  }
  // Locking works in three places that belong together: the fading here, the missing onPress of
  // each row and the disabled menu button. A new control in the card has to heed locked as well,
  // since the fading alone stops no press.
  return (
    <View className={cn('gap-2', locked && 'opacity-45')}>
      {rows.map(({ place, lines }) => (
        <Card key={lines[0]?.lineIndex} testID="program-builder-exercise">
          {lines.map((line, index) => (
            <View key={line.lineIndex} className="flex-row items-center">
              <View className="min-w-0 flex-1">
                <PressRow
                  onPress={locked ? undefined : () => onPress(line)}
                  accessibilityLabel={`${line.name}, ${lineDetail(line)}`}
                  className="flex-row items-center gap-3 py-2.5 ps-3"
                >
                  <Marker row={lines}>{index === 0 ? String(place) : '+'}</Marker>
                  <View className="min-w-0 flex-1">
                    <Text className="font-sans-semibold text-sm">{line.name}</Text>
                    {lineDetail(line) !== '' && (
                      <Text numberOfLines={1} className="text-muted-foreground text-xs">
                        {lineDetail(line)}
                      </Text>
                    )}
                  </View>
                </PressRow>
              </View>
              <Pressable
                testID="program-builder-exercise-menu"
                role="button"
                aria-label={`${t('training:session.exerciseMenu')}, ${line.name}`}
                disabled={locked}
                onPress={() => onMenu(line)}
                className="size-12 items-center justify-center active:opacity-60"
              >
                <Icon as={DotsThreeIcon} preset="tab" weight="bold" className="text-muted-foreground" />
              </Pressable>
            </View>
          ))}
          <TechniqueBand row={lines} />
        </Card>
      ))}
    </View>
  );
}

/** The same at a glance, to be read only. */
export const ExerciseGlance = ({ rows }: { rows: readonly BuilderRow[] }) =>
  rows.length === 0 ? (
    <Text className="py-3 text-center text-muted-foreground text-sm">
      {t('training:exerciseList.emptyTitle')}
    </Text>
  ) : (
    <View>
      {rows.map(({ place, lines }, index) => (
        <View key={lines[0]?.lineIndex}>
          {index > 0 && <CardSeparator />}
          {lines.map((line, part) => (
            <View key={line.lineIndex} className="flex-row items-center gap-2.5 px-3 py-2">
              <Marker row={lines}>{part === 0 ? String(place) : '+'}</Marker>
              <Text className="min-w-0 flex-1 font-sans-medium text-sm">{line.name}</Text>
              <Text className="shrink-0 text-secondary-accent text-xs">{compactNumbers(line)}</Text>
            </View>
          ))}
        </View>
      ))}
    </View>
  );

/**
 * Null stands for a plain exercise, which gets the muted tone and no band.
 */
type Technique = 'superset' | 'drop_set' | null;
/**
 * Only the first line decides for the whole row, so a superset's second line takes the colour of
 * its lead. An empty row, or a lead without a technique, gives null.
 */
const techniqueOf = ([lead]: readonly BuilderLine[]): Technique => lead?.technique?.kind ?? null;

/**
 * Keyed by the kind of technique, and read by both Marker and TechniqueBand, so that the number
 * and the label of one row share their colours. A new kind needs an entry here, or the lookup
 * gives undefined and reading its face throws.
 */
const TONES = {
  superset: { face: 'bg-intensity/12', text: 'text-status-intensity-foreground' },
  drop_set: { face: 'bg-intensity-extend/22', text: 'text-status-intensity-extend-foreground' },
};

/**
 * The caller passes the place for the first line and a plus sign for the others: a superset at
 * place 2 reads 2, then +. The row is needed in full only to find its technique.
 */
function Marker({ row, children }: { row: readonly BuilderLine[]; children: string }) {
  const technique = techniqueOf(row);
  const tone = technique ? TONES[technique] : { face: 'bg-muted', text: 'text-muted-foreground' };
  return (
    <View className={cn('size-7 shrink-0 items-center justify-center rounded-lg', tone.face)}>
      <BidiText className={cn('font-sans-bold text-xs', tone.text)}>{children}</BidiText>
    </View>
  );
}

/**
 * Closes a card with the name of its technique and a short note, and renders nothing for a plain
 * exercise. It looks at the lead alone, as techniqueOf does, so the marker and the band agree.
 */
function TechniqueBand({ row }: { row: readonly BuilderLine[] }) {
  const [lead] = row;
  const technique = lead?.technique;
  if (!technique) return null;
  const tone = TONES[technique.kind];
  // Chooses both the label and the note. The number of drops is read only when this is false, and
  // goes in twice: as formatted text to show, and as the bare count for the translation to choose
  // its plural by.
  const isPair = technique.kind === 'superset';
  return (
    <View className="flex-row items-center gap-2 border-border border-t px-3 py-2">
      <View className={cn('rounded-full px-2 py-0.5', tone.face)}>
        <Text className={cn('font-sans-bold text-2xs', tone.text)}>
          {t(isPair ? 'training:exerciseList.supersetLabel' : 'training:exerciseList.dropLabel')}
        </Text>
      </View>
      <Text numberOfLines={1} className="min-w-0 flex-1 text-secondary-accent text-xs">
        {isPair
          ? t('training:exerciseList.supersetNote')
          : t('training:exerciseList.drops', {
              amount: isolateLtr(fmt(technique.drops)),
              count: technique.drops,
            })}
      </Text>
    </View>
  );
}
