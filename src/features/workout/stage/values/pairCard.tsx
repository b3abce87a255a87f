/*
 * Draws one round of a superset, with a line for each member that has a row in that round. A line
 * can be touched in several places: the mark asks for a log, the name brings the half to hand, and
 * a figure asks to be edited. No state is kept here; the props and the rows decide what is lit,
 * locked and logged. `PairCard` binds the index of the member to every callback, so that a line
 * needn't know its own place. Numbers and their spoken form come from `figures`, as they do for a
 * single set.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { View } from 'react-native';
import { FOCUS_PAIR_COPY } from '@/domain/words/focusCopy';
import { type FocusMember, isBanked } from '@/domain/workout/focus/station';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import type { ValueField } from '@/domain/workout/sets/setValues';
import { isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { choiceState } from '@/ui/kit/choiceState';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { BidiText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { figureOf, readAloud } from './figures';
import { valueShapeOf } from './valueShape';

interface PairCardProps {
  members: readonly FocusMember[];
  /**
   * Counted from 0, as an index into the rows of both halves.
   */
  round: number;
  /** Others come before it, so that none of it can be logged yet. */
  locked: boolean;
  /** The half at hand. */
  member: number;
  /**
   * The number handed to this and the next two callbacks is the index in `members`, the same one
   * that `member` is compared with.
   */
  onLight: (member: number) => void;
  onLogHalf: (member: number) => void;
  onEdit: (field: ValueField, member: number) => void;
}

/** Both sets of a superset's round, a line for each. */
export const PairCard = ({ members, round, locked, member, onLight, onLogHalf, onEdit }: PairCardProps) => (
  <View testID="focus-pair-card" className="flex-1 justify-center gap-2">
    {members.map((half, index) => {
      // One half can have fewer sets than the other. Its row is then undefined and its line is
      // left out, while the other half keeps its own index and letter.
      const row = half.rows[round];
      // A skipped half is locked only while another one goes on. With the first skipped and the
      // second not, the first is locked; with both skipped, `some` finds nobody and `locked` alone
      // decides for the two lines.
      const isLeftOut = half.skipped && members.some(({ skipped }) => !skipped);
      return (
        row && (
          <PairRow
            key={half.exerciseId}
            half={half}
            row={row}
            letter={FOCUS_PAIR_COPY.letters[index] ?? String(index + 1)}
            locked={locked || isLeftOut}
            lit={index === member}
            onLight={() => onLight(index)}
            onLog={() => onLogHalf(index)}
            onEdit={(field) => onEdit(field, index)}
          />
        )
      );
    })}
  </View>
);

interface PairRowProps {
  half: FocusMember;
  row: SessionRow;
  letter: string;
  /**
   * Holds back the mark alone. The name and the figures of a locked line still answer to a touch,
   * so its values can be changed before it may be logged.
   */
  locked: boolean;
  /**
   * A lit line is the one at hand already, so its name is disabled and loses the hint that it can
   * be shown.
   */
  lit: boolean;
  onLight: () => void;
  onLog: () => void;
  onEdit: (field: ValueField) => void;
}

function PairRow({ half: { name, muscle }, row, letter, locked, lit, onLight, onLog, onEdit }: PairRowProps) {
  // Changes the look and the label of the mark, but doesn't disable it: a press on a logged half
  // calls `onLog` as well.
  const logged = isBanked(row);
  // Picks the figures at the end of the line. 'loaded' gets load and count, 'loadOnly' the load
  // alone, 'countOnly' the word for bodyweight and a count. Other shapes get just the count, which
  // is a time for a held set.
  const shape = valueShapeOf(row);
  const figure = (field: ValueField) => (
    <PairFigure field={field} row={row} name={name} onPress={() => onEdit(field)} />
  );
  return (
    <View
      testID="focus-pair-row"
      className={cn(
        'h-15.5 flex-row items-center gap-1 rounded-2xl border pe-1.5',
        lit ? 'border-session-hair/24 bg-session-card/14' : 'border-session-hair/16 bg-session-card/6',
      )}
    >
      {/* The touch target is as high as the line. */}
      <Pressable
        testID="focus-pair-mark"
        role="checkbox"
        aria-checked={logged}
        aria-label={logged ? FOCUS_PAIR_COPY.halfLogged(name) : FOCUS_PAIR_COPY.logHalf(name)}
        disabled={locked}
        className={cn('h-full justify-center px-2.5 active:opacity-80', locked && 'opacity-40')}
        onPress={onLog}
      >
        <View
          className={cn(
            'size-7.5 items-center justify-center rounded-full',
            logged ? 'bg-session-brand' : 'bg-session-card/12',
            !logged && lit && 'border-emphasis border-session-fg/55',
          )}
        >
          {logged ? (
            <Icon as={CheckIcon} preset="status" weight="bold" className="text-session-on-brand" />
          ) : (
            <Text maxFontSizeMultiplier={1} className="font-sans-bold text-session-fg/72 text-xs">
              {letter}
            </Text>
          )}
        </View>
      </Pressable>
      <Pressable
        {...choiceState(lit)}
        testID="focus-pair-name"
        role="button"
        aria-label={muscle === null ? name : `${name}, ${muscle}`}
        accessibilityHint={lit ? undefined : FOCUS_PAIR_COPY.showHalf}
        disabled={lit}
        className="h-full min-w-0 flex-1 justify-center"
        onPress={onLight}
      >
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.7}
          maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
          className="font-sans-bold text-focus-pair-name text-session-fg"
        >
          {name}
        </Text>
        {muscle !== null && (
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={1}
            className="text-focus-pair-meta text-session-fg/62"
          >
            {muscle}
          </Text>
        )}
      </Pressable>
      {(shape === 'loaded' || shape === 'loadOnly') && figure('load')}
      {shape === 'countOnly' && (
        <Text maxFontSizeMultiplier={1} className="px-1 font-sans-bold text-session-fg text-xs">
          {t('gym:equipment.bodyweight')}
        </Text>
      )}
      {shape !== 'loadOnly' && figure('reps')}
    </View>
  );
}

interface PairFigureProps {
  field: ValueField;
  row: SessionRow;
  /** Of the exercise: both halves have the same figures. */
  name: string;
  /**
   * Already bound to the field and the half, so that the figure calls it without saying which
   * value was touched.
   */
  onPress: () => void;
}

function PairFigure({ field, row, name, onPress }: PairFigureProps) {
  // A missing value is drawn as a dash, while a screen reader hears the words of `unset` in its
  // place. Zero isn't missing: the check is against null, so a load of 0 is formatted like other
  // numbers.
  const figure = figureOf(field, row);
  return (
    <Pressable
      testID={`focus-pair-${field}`}
      role="button"
      aria-label={`${readAloud(figure)}, ${name}`}
      accessibilityHint={figure.hint}
      className="h-full min-w-13 items-center justify-center rounded-xl px-1 active:bg-session-card/10"
      onPress={onPress}
    >
      <BidiText
        numberOfLines={1}
        maxFontSizeMultiplier={1}
        className="font-sans-bold text-focus-pair-figure text-session-fg"
      >
        {figure.value === null ? '–' : isolateLtr(figure.format(figure.value))}
      </BidiText>
      <View className="h-0.5 w-full rounded-full bg-session-brand" />
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={1}
        className="font-sans-bold text-focus-pair-unit text-session-fg/55"
      >
        {figure.unit}
      </Text>
    </Pressable>
  );
}
