/*
 * Draws the two buttons under a set and decides which page they speak for. Two pager rows compete:
 * as long as the exercises show their current page, the page seen in the sets row counts,
 * otherwise the one seen among the exercises. The pills of that page give both buttons their words
 * and presses. A press passes `useSinglePress` first, then a check that both rows stand at their
 * current page, and then goes to the caller with the page it was meant for.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { memo } from 'react';
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { SinkingPressable } from '@/ui/kit/press/sinkingPressable';
import { useSinglePress } from '@/ui/kit/press/useSinglePress';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { pageKey, type StagePage } from '../model/stagePages';
import { type PagerRow, useSeenPage } from '../pager/pagerMotion';
import { isLogWord, type Pill, type PillPress, type Pills } from './pills';
import { SlidingWords } from './slidingWords';

/** Pages side by side, with what the buttons say on each. */
type FootRow = PagerRow<{ page: StagePage; pills: Pills }>;

interface SetFootProps {
  /**
   * Whether something lies over the buttons. It doesn't disable them; a change of it makes the
   * next press count as one on new words.
   */
  covered: boolean;
  exercises: FootRow;
  sets: FootRow;
  /** `page` is the one whose words were pressed. */
  onPress: (press: PillPress, page: StagePage) => void;
}

/** The two buttons under a set. They always tell of the page that is seen. */
export function SetFoot({ covered, exercises, sets, onPress }: SetFootProps) {
  const seenExercise = useSeenPage(exercises);
  const seenSet = useSeenPage(sets);
  // With exercise 1 current and 2 in view this gives `[exercises, 2]`; once exercise 1 is in view
  // again, the sets row takes over.
  const [row, at] = seenExercise === exercises.current ? [sets, seenSet] : [exercises, seenExercise];
  const seen = row.pages[at];
  if (!seen) return null;
  const { page, pills } = seen;
  // `place` puts pages in order across both rows: set 3 of station 2 is 2003, and station 2 seen
  // in the exercises row is 2000. `SlidingWords` compares it with the last one to choose the side
  // a new word comes from. The order holds while a station has fewer than 1000 sets.
  const shared = {
    covered,
    page,
    browsing: at !== row.current,
    place: 1000 * page.station + (row === sets ? at : 0),
    exercises,
    sets,
    onPress(press: PillPress, page: StagePage) {
      // A row whose `pages` ref is empty has nothing to ask and counts as standing.
      const stands = ({ current, motion }: FootRow) => motion.pages.current?.standAt(current) ?? true;
      if ([exercises, sets].every(stands)) onPress(press, page);
    },
  };
  return (
    <View testID="focus-set-action-row" className="h-15 flex-row gap-2.5 px-4">
      <PillButton {...shared} name="primary" pill={pills.primary} />
      <PillButton {...shared} name="second" pill={pills.second} />
    </View>
  );
}

/**
 * The second button has a fixed width, and the primary one takes what is left of the row.
 */
const LOOKS = {
  primary: { dip: 0.025, face: 'flex-1 bg-session-fg' },
  second: { dip: 0.04, face: 'w-23 border border-session-hair/12 bg-session-bg' },
};

interface PillButtonProps extends SetFootProps {
  name: keyof Pills;
  pill: Pill;
  page: StagePage;
  browsing: boolean;
  place: number;
}

function PillButton({
  covered,
  name,
  pill,
  page,
  browsing,
  place,
  exercises,
  sets,
  onPress,
}: PillButtonProps) {
  const { word, label = word, hint, press } = pill;
  const { dip, face } = LOOKS[name];
  // A new key means new words, and presses meant for the old ones must not reach them: `false
  // 0/working/1 log` turns into `false 0/working/1 start` when a rest begins. The page is in it
  // because neighbours may share a word.
  const once = useSinglePress(`${covered} ${pageKey(page)} ${word}`, browsing);
  // The words of this one button on all pages of a row, such as update, log, log. `SlidingWords`
  // needs the neighbours too, to move them along with the finger.
  const stripOf = ({ pages, motion }: FootRow) => ({
    words: pages.map(({ pills }) => pills[name].word),
    motion,
  });
  return (
    <SinkingPressable
      testID={`focus-set-${name}`}
      role="button"
      aria-label={label}
      accessibilityHint={hint}
      disabled={press === null}
      dip={dip}
      className={cn('select-none overflow-hidden rounded-session-cta', face)}
      onPress={press ? once(() => onPress(press, page), { counts: press === 'addRest' }) : undefined}
    >
      <View className={cn('flex-1', press === null && 'opacity-40')}>
        <SlidingWords
          word={word}
          place={place}
          strips={[stripOf(exercises), stripOf(sets)]}
          Word={name === 'primary' ? PrimaryWord : SecondWord}
        />
      </View>
    </SinkingPressable>
  );
}

const FIT = {
  numberOfLines: 1,
  adjustsFontSizeToFit: true,
  minimumFontScale: 0.72,
  maxFontSizeMultiplier: HERO_MAX_FONT_SCALE,
};

// They measure themselves to fit: once is enough.
const PrimaryWord = memo(({ word }: { word: string }) => (
  <View className="max-w-full flex-row items-center gap-2 px-5">
    <Text {...FIT} className="shrink font-sans-bold text-button-cta text-session-bg">
      {word}
    </Text>
    {isLogWord(word) && <Icon as={CheckIcon} preset="navigation" weight="bold" className="text-session-bg" />}
  </View>
));

/**
 * Made once out here, as is `PrimaryWord`: a component created during a render would be a new type
 * each time, and React would mount every word afresh.
 */
const SecondWord = memo(({ word }: { word: string }) => (
  <Text {...FIT} className="max-w-full px-2 text-center font-sans-semibold text-body text-session-fg">
    {word}
  </Text>
));
