/*
 * Shows one unfinished workout with buttons to resume, save or discard it, and nothing when there
 * is none. The workout and the actions on it come from the caller's hook, while resuming has a
 * hook of its own here. A notice worked out from the pending record and the history decides which
 * warning precedes discarding, and discarding waits for a confirmation.
 */
import { ClockCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ClockCounterClockwise';
import { View } from 'react-native';
import type { TrainingHistory } from '@/contracts/training/records';
import { leftOpenNotice, type ResetEffect } from '@/domain/today/leftOpenNotice';
import { PROGRAM_WEEKDAY_NAMES } from '@/domain/words/weekdays';
import { type useLeftOpenWorkout, useResumePartial } from '@/domain/workout/leftOpen/useLeftOpenWorkout';
import { SESSION_RECAP_COPY } from '@/domain/workout/recap/recapCopy';
import { t } from '@/session/i18n/t';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { cardClassName } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';

/**
 * Maps each effect a reset can have to the text that warns of it. `satisfies` makes a new effect
 * without a text a type error, while `as const` keeps the exact keys for `t`.
 */
const RESET_BODIES = {
  plain: 'today:leftOpen.resetBody',
  kept: 'today:leftOpen.resetBodyKept',
  again: 'today:leftOpen.resetBodyAgain',
} as const satisfies Record<ResetEffect, string>;

interface LeftOpenWorkoutRowProps {
  leftOpen: ReturnType<typeof useLeftOpenWorkout>;
  /**
   * May be absent when the page stops waiting for the training data; the notice is then worked out
   * without it.
   */
  history: TrainingHistory | null | undefined;
}

/** A workout of an earlier day that was never finished: to go on with, to save or to discard. */
export function LeftOpenWorkoutRow({ leftOpen, history }: LeftOpenWorkoutRowProps) {
  const { workout, pending, keep, discard } = leftOpen;
  // Called before the early return, since hooks must run in the same order on every render; hence
  // the optional session id.
  const { resume, resuming } = useResumePartial(workout?.sessionId);
  // Both are needed: the workout gives the id and weekday, the pending record the sets and the
  // place in the plan.
  if (!workout || !pending) return null;
  const { sessionId, weekday } = workout;
  const { workingSets, resetEffect } = leftOpenNotice(pending, history);
  // Null hides the resume button. It is compared with null below because 0 is a valid index that a
  // truthiness check would drop.
  const index = pending.planSessionIndex;
  // Looks at logged sets as well as working sets: with 0 working sets and one exercise holding a
  // single set, the text still says that something is saved.
  const hasSets = workingSets > 0 || pending.exercises.some(({ sets }) => sets.length > 0);

  const askToDiscard = async () => {
    const isSure = await askToConfirm({
      title: SESSION_RECAP_COPY.resetTitle,
      body: t(RESET_BODIES[resetEffect]),
      confirm: SESSION_RECAP_COPY.resetConfirm,
    });
    // A declined question leaves the workout as it was.
    if (isSure) discard(sessionId);
  };
  return (
    <View testID="today-left-open-workout" className={cardClassName('default', 'gap-3 p-4')}>
      <View className="flex-row items-start gap-3">
        <Icon as={ClockCounterClockwiseIcon} preset="utility" className="mt-0.5 text-brand" />
        <View className="min-w-0 flex-1 gap-0.5">
          <Text className="font-sans-bold">
            {t('today:leftOpen.title', { day: PROGRAM_WEEKDAY_NAMES[weekday] })}
          </Text>
          <Text className="text-muted-foreground text-sm">
            {t(hasSets ? 'today:leftOpen.bodySaved' : 'today:leftOpen.bodyEmpty')}
          </Text>
        </View>
      </View>
      <View className="flex-row flex-wrap gap-2">
        {index !== null && (
          <Button
            size="compact"
            variant="ink"
            testID="today-left-open-resume"
            loading={resuming}
            inert={resuming}
            onPress={() => resume(index)}
          >
            {t('today:invitation.continue')}
          </Button>
        )}
        <Button
          size="compact"
          variant="secondary"
          testID="today-left-open-keep"
          inert={resuming}
          onPress={() => keep(sessionId)}
        >
          {t('common:actions.save')}
        </Button>
        <Button
          size="compact"
          variant="muted"
          testID="today-left-open-discard"
          inert={resuming}
          onPress={askToDiscard}
        >
          {SESSION_RECAP_COPY.resetConfirm}
        </Button>
      </View>
    </View>
  );
}
