/*
 * Covers its parent with a progress view that fades in and out as visible changes, and stays
 * mounted in between. Two hooks drive the words: one counts phrases on a timer and starts over
 * with each step, the other notes when the wait has grown long. Both results go with the mode and
 * step to thinkingPhrase, which picks the line that shimmers under the title. While hidden, the
 * view takes no touches and both timers are stopped.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AmbientWash } from '@/ui/chrome/ambientWash';
import { StaggerIn } from '@/ui/chrome/staggerIn';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { ShimmerText } from '@/ui/kit/text/shimmerText';
import { Text } from '@/ui/kit/text/text';
import { useBrandColor } from '@/ui/kit/theme/useColors';
import { ThinkingGlint } from './thinkingGlint';
import {
  SLOW_WAIT_MS,
  STEP_PHRASE_MS,
  type ThinkingMode,
  thinkingPhrase,
  thinkingTitle,
} from './thinkingPhrases';

/**
 * Used for the box as well as the glint, so the layout keeps its place before the glint is
 * mounted.
 */
const GLINT_SIZE = 150;
const APPEAR = { duration: 380, easing: Easing.out(Easing.quad) };
const LEAVE = { duration: 220, easing: Easing.out(Easing.quad) };

interface MealThinkingScreenProps {
  visible: boolean;
  /** What the trainee said about the meal. */
  sentence: string | null;
  mode?: ThinkingMode;
  /** The step of the work, from 0. */
  at?: number;
}

/** Fills its parent while the coach works on what the trainee said about a meal. */
export function MealThinkingScreen({
  visible,
  sentence,
  mode = 'correcting',
  at = 0,
}: MealThinkingScreenProps) {
  const brand = useBrandColor('umo-green');
  // Starts at 0 even when the screen mounts visible, so the first showing fades in too.
  const presence = useSharedValue(0);
  useEffect(() => {
    presence.set(visible ? withTiming(1, APPEAR) : withTiming(0, LEAVE));
  }, [presence, visible]);
  const style = useAnimatedStyle(() => ({ opacity: presence.get() }));
  // Puts off mounting the glint until the first showing. From then on it stays, so it can fade out
  // with the rest instead of vanishing when visible turns false.
  const [everShown, setEverShown] = useState(visible);
  // Set while rendering, which makes React render again at once; the check on everShown keeps that
  // from looping.
  if (visible && !everShown) setEverShown(true);
  const place = usePhrasePlace(visible, mode, at);
  const isSlow = useIsSlow(visible, mode);
  const phrase = thinkingPhrase(mode, at, place, isSlow);
  return (
    <View
      {...(visible ? {} : DECORATIVE)}
      className="absolute inset-0"
      style={!visible && { pointerEvents: 'none' }}
    >
      <AnimatedView
        accessible
        role="progressbar"
        aria-label={t(thinkingTitle(mode))}
        className="flex-1 overflow-hidden bg-background"
        style={style}
      >
        {visible && <AmbientWash area="nutrition" />}
        <View className="flex-1 items-center justify-center gap-5 px-8">
          <StaggerIn>
            <View style={{ width: GLINT_SIZE, height: GLINT_SIZE }}>
              {everShown && <ThinkingGlint size={GLINT_SIZE} active={visible} />}
            </View>
          </StaggerIn>
          {sentence !== null && (
            <View className="w-full items-end">
              <StaggerIn index={1}>
                <View className="rounded-3xl rounded-ee-sm bg-card px-4 py-3 shadow-floating-pill">
                  <Text variant="bodyStrong" numberOfLines={3}>
                    {sentence}
                  </Text>
                </View>
              </StaggerIn>
            </View>
          )}
          <StaggerIn index={2}>
            <Text variant="title" className="text-center font-sans-bold">
              {t(thinkingTitle(mode))}
            </Text>
          </StaggerIn>
          <ShimmerText color={brand} active={visible} className="text-center font-sans-semibold">
            {t(phrase)}
          </ShimmerText>
        </View>
      </AnimatedView>
    </View>
  );
}

/** Counts on while the screen shows; each step of the work begins anew. */
function usePhrasePlace(visible: boolean, mode: ThinkingMode, at: number): number {
  // One string for all that starts the count anew, such as "true logging 1". It can be compared by
  // value in state and in the effect's dependencies.
  const showing = `${visible} ${mode} ${at}`;
  const [phrases, setPhrases] = useState({ showing, place: 0 });
  // Resetting while rendering, not in an effect, means a new step is never painted with the old
  // step's phrase number.
  if (phrases.showing !== showing) setPhrases({ showing, place: 0 });
  useEffect(() => {
    if (!visible) return;
    // The count is left alone if the state already belongs to another showing, so a late tick
    // can't move a new step past its first phrase.
    const next = () =>
      setPhrases((now) => (now.showing === showing ? { showing, place: now.place + 1 } : now));
    const timer = setInterval(next, STEP_PHRASE_MS);
    return () => clearInterval(timer);
  }, [visible, showing]);
  return phrases.place;
}

/**
 * Turns true once the mode's time has passed in one showing. The step isn't a dependency, so the
 * wait runs on across steps, while a change of mode starts the timer again.
 */
function useIsSlow(visible: boolean, mode: ThinkingMode): boolean {
  const [slow, setSlow] = useState(false);
  useEffect(() => {
    if (!visible) return;
    const timer = setTimeout(() => setSlow(true), SLOW_WAIT_MS[mode]);
    return () => clearTimeout(timer);
  }, [visible, mode]);
  // Hiding clears the mark, so the next showing starts as a fresh wait; checking slow first keeps
  // this from rendering in a loop.
  if (!visible && slow) setSlow(false);
  return slow;
}
