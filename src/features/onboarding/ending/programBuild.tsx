/*
 * Covers the onboarding flow while the programme is built, then reveals what it was built from and
 * hands control back. The phase of the build decides what ProgramWaitTakeover is given; during the
 * reveal, ProgramBuild counts the lines up on a timer and calls finish at the end. A tap or
 * reduced motion cuts the count short, but the end is reached by the same effect.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { ProgramWaitTakeover } from '@/features/program/wait/programWaitTakeover';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Pressable } from '@/ui/kit/press/pressable';
import { Spinner } from '@/ui/kit/spinner';
import { Text } from '@/ui/kit/text/text';
import { useFade } from '@/ui/scene/useFade';
import type { RationaleStep } from './rationaleSteps';
import type { useProgramBuild } from './useProgramBuild';

const LINE_EVERY_MS = 700;
const FADE = { duration: 220 };

interface OnboardingProgramBuildProps {
  /**
   * Typed from the hook itself, so the phases and steps used here cannot drift from what it
   * returns.
   */
  build: Pick<ReturnType<typeof useProgramBuild>, 'state' | 'finish'>;
  /** The flow, over which the build rises. */
  children: ReactNode;
}

export function OnboardingProgramBuild({ build: { state, finish }, children }: OnboardingProgramBuildProps) {
  // Each phase other than building counts as ready. ProgramBuild exists only while revealing, so
  // its count begins at 0 with the reveal.
  return (
    <ProgramWaitTakeover
      state={{ kind: state.phase === 'building' ? 'building' : 'ready' }}
      surface="program"
      reveal={
        state.phase === 'revealing'
          ? {
              heading: t('training:programBuild.title'),
              content: <ProgramBuild steps={state.steps} onDone={finish} />,
            }
          : undefined
      }
    >
      {children}
    </ProgramWaitTakeover>
  );
}

interface ProgramBuildProps {
  steps: readonly RationaleStep[];
  onDone: () => void;
}

/** What the programme was built from, line by line, and then on. A tap goes on at once. */
function ProgramBuild({ steps, onDone }: ProgramBuildProps) {
  const still = useReducedMotionPref();
  // Counts the visible lines and runs one past the last, which gives that line its full time too.
  // With three steps the third appears after 2100 ms, and the reveal is over at 2800, when the
  // count is 4.
  const [shown, setShown] = useState(0);
  // Calls the latest onDone without being a dependency, so a new callback from the parent does not
  // restart the timer.
  const end = useEffectEvent(onDone);
  const isOver = still || shown > steps.length;
  useEffect(() => {
    if (isOver) return end();
    // One timeout per line: the new count renders, and the effect sets the next. The cleanup drops
    // the waiting one after a tap or on unmount, so it cannot set the count back.
    const next = setTimeout(() => setShown(shown + 1), LINE_EVERY_MS);
    return () => clearTimeout(next);
  }, [isOver, shown]);

  // Stands below the hooks, so the effect still calls onDone although nothing is drawn.
  if (still) return null;
  // A tap sets the count to its end value. A second tap sets the same number, which changes
  // nothing, so the effect does not call onDone again.
  return (
    <Pressable
      analyticsId="program-build-skip"
      role="button"
      aria-label={t('training:programBuild.a11ySkip')}
      className="w-full flex-1 items-center gap-8 active:opacity-60"
      onPress={() => setShown(steps.length + 1)}
    >
      <View className="w-full max-w-onboarding-copy gap-4">
        {steps.map(({ key, label }, index) => (
          <StepLine key={key} label={label} shown={index < shown} />
        ))}
      </View>
      {isOver ? (
        <Spinner />
      ) : (
        // On a small phone it lies over the trees.
        <Text className="rounded-full bg-background/70 px-3 py-1 text-center text-foreground text-sm">
          {t('training:programBuild.skip')}
        </Text>
      )}
    </Pressable>
  );
}

/**
 * Lines are laid out from the start and only fade in, so those already visible do not shift.
 */
function StepLine({ label, shown }: { label: string; shown: boolean }) {
  const fade = useFade(shown, FADE);
  return (
    <AnimatedView {...(!shown && DECORATIVE)} className="flex-row items-center gap-3" style={fade}>
      <View className="size-6 items-center justify-center rounded-full bg-brand">
        <Icon as={CheckIcon} preset="status" weight="bold" className="text-brand-foreground" />
      </View>
      <Text className="min-w-0 flex-1">{label}</Text>
    </AnimatedView>
  );
}
