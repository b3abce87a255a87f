/*
 * Draws a rest as a pressable countdown ring beside the name and figures of what follows. RestSlot
 * gets those texts from restSide and hands the same rest on to RestRing, which reads the seconds
 * and picks word, hint and colour by the phase. A press goes out through onToggle; nothing here
 * keeps the state of the rest.
 */
import { View } from 'react-native';
import { SESSION_REST_COPY } from '@/domain/words/sessionCopy';
import { isolateLtr, mmss } from '@/session/format';
import { t } from '@/session/i18n/t';
import type { LiveRest } from '@/session/shell/rest';
import { useRestSeconds } from '@/session/shell/restTimer';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { CountdownRing } from '../clock/countdownRing';
import { type RestSideInput, restSide } from './restSide';

/**
 * WORD_WIDTH depends on these two numbers, so they change together: 132 less a stroke of 8 on each
 * side is 116 across the middle, and the word stands below the middle, where a circle is narrower.
 */
const RING = { size: 132, stroke: 8 };
/** The state's word ends before the ring's inner edge. */
const WORD_WIDTH = 92;
/** How far a text may shrink to stay on its line. */
const FIT = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.72 };

interface RestSlotProps extends RestSideInput {
  /**
   * Wider than in RestSideInput, where the context is enough: the ring also needs the phase and
   * the target.
   */
  rest: LiveRest;
  onToggle: () => void;
}

/** A rest, where the next set waits: how long it still lasts, and what comes then. */
export function RestSlot({ onToggle, ...side }: RestSlotProps) {
  // Null figures leave out their whole line. Otherwise the eye gets "62.5 × 8" while a screen
  // reader gets the spoken text, which has the units.
  const { upNext, figures, spoken } = restSide(side);
  return (
    <View testID="focus-rest-slot" className="flex-1 flex-row items-center justify-center gap-4.5">
      <RestRing rest={side.rest} onToggle={onToggle} />
      <View testID="focus-rest-next" className="shrink gap-2">
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
          className="font-sans-bold text-focus-label text-session-fg/60"
        >
          {SESSION_REST_COPY.restUpNext}
        </Text>
        <Text
          {...FIT}
          // The name of an exercise.
          numberOfLines={2}
          maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
          className="font-sans-bold text-focus-next text-session-fg"
        >
          {upNext}
        </Text>
        {figures !== null && (
          <View {...READ_AS_ONE} aria-label={spoken}>
            <NumericText
              {...FIT}
              maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
              className="font-sans-semibold text-focus-meta text-session-fg/68"
            >
              {figures}
            </NumericText>
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * Looked up by the phase of the rest, so each phase needs an entry. The last one has no hint
 * because the ring can't be pressed by then.
 */
const STATES = {
  running: { word: t('training:program.rhythmRestLabel'), hint: SESSION_REST_COPY.restPause },
  paused: { word: SESSION_REST_COPY.restPaused, hint: SESSION_REST_COPY.restResume },
  done: { word: SESSION_REST_COPY.restFinished, hint: undefined },
};

function RestRing({ rest, onToggle }: { rest: LiveRest; onToggle: () => void }) {
  const seconds = useRestSeconds(rest);
  const isDone = rest.phase === 'done';
  const { word, hint } = STATES[rest.phase];
  // The touch is felt at once, while word and colour change only when a rest with another phase
  // comes in.
  const toggle = () => {
    impactLight();
    onToggle();
  };
  // The ring is full when the rest is done, and also when the target is 0 or less, which keeps the
  // division from running on zero. Otherwise it shows the share that is left: 45 of 90 seconds
  // give 0.5.
  return (
    <Pressable
      testID="focus-rest-ring"
      role="button"
      aria-label={`${word}, ${mmss(seconds)}`}
      accessibilityHint={hint}
      disabled={isDone}
      className="rounded-full active:opacity-80"
      onPress={toggle}
    >
      <CountdownRing
        {...RING}
        left={isDone || rest.target <= 0 ? 1 : seconds / rest.target}
        tone={isDone ? 'ink' : 'brand'}
      >
        <BidiText maxFontSizeMultiplier={1} className="font-sans-bold text-focus-clock text-session-fg">
          {isolateLtr(mmss(seconds))}
        </BidiText>
        <Text
          {...FIT}
          maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
          className="-mt-1 text-center font-sans-bold text-focus-caption text-session-fg/60"
          style={{ maxWidth: WORD_WIDTH }}
        >
          {word}
        </Text>
      </CountdownRing>
    </Pressable>
  );
}
