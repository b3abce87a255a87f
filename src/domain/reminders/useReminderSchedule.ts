/*
 * Collects the reminders, the day's meals, the training, the morning brief's switch and the last
 * weigh-in, and hands them to layReminders. A pass runs when one of these changes and whenever the
 * app comes back; what it laid goes into the coverage report. While the account is held for
 * safety, everything laid is cleared instead.
 */
import { useEffect, useMemo } from 'react';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { useNutritionDay } from '@/domain/meals/useNutritionDay';
import { notificationsAllowed } from '@/domain/notifications/notificationPermission';
import { useCoachingNotifications } from '@/domain/notifications/useCoachingNotifications';
import { useTraining } from '@/domain/program/useTraining';
import { useTrainingNow } from '@/domain/today/trainingNow';
import { nowAndOnAppReturn } from '@/platform/appState';
import { useSharedState } from '@/platform/sharedState';
import { type LocalDate, logicalTodayLocalDate, shiftLocalDate } from '@/session/days/dates';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSession } from '@/session/useSession';
import { coverageOf, createCoverageReport } from './coverageReport';
import { dayTrainingOf } from './dayTraining';
import { layReminders } from './layReminders';
import { localReminders } from './localReminders';
import { useMealTimes } from './useMealTimes';
import { useReminders } from './useReminders';
import { useRemindersFollowTraining } from './useRemindersFollowTraining';

/** The day on which the trainee last weighed in: what was read yesterday counts from yesterday. */
function lastWeighIn(account: TraineeBootstrap | undefined, readAt: number): LocalDate | null {
  const daysSince = account?.checkins?.weighIn.daysSince ?? null;
  if (!account || daysSince === null) return null;
  const { timezone, dayStartHour } = account;
  // With daysSince 0 read on 3 March this gives 3 March, even if the phone is offline and it is 4
  // March by now.
  return shiftLocalDate(logicalTodayLocalDate(timezone, dayStartHour, new Date(readAt)), -daysSince);
}

/** Keeps what the phone will ring in step with the reminders, the meals and the training. */
export function useReminderSchedule(): void {
  const { api, state, sessionGeneration, isSessionCurrent } = useSession();
  const signedIn = state.status === 'authenticated';
  const { data: reminders, refetch } = useReminders(signedIn);
  const nutrition = useNutritionDay(undefined, signedIn);
  const { data: bootstrap, dataUpdatedAt } = useBootstrap();
  const isAllowed = useSharedState(notificationsAllowed);
  const training = useTraining(undefined, signedIn);
  const coaching = useCoachingNotifications(signedIn);
  useRemindersFollowTraining(reminders, training.data);

  // As texts, so that a reading that brings nothing new plans nothing anew.
  const mealTimes = JSON.stringify(useMealTimes(nutrition.data));
  const todays = useTrainingNow(training.data);
  const trainingText = JSON.stringify(todays ? dayTrainingOf(todays) : null);
  // A query counts as fetched after a failure, too, so reminders are still laid without a
  // connection. Waiting for all three keeps a ring from being laid for a meal that is logged
  // already.
  const isFetched = nutrition.isFetched && training.isFetched && coaching.isFetched;
  const briefOn = coaching.data?.preferences.morning_brief === true;
  // Whether the account is held is known from the bootstrap alone, so nothing is laid or cleared
  // before it is there.
  const isKnown = signedIn && bootstrap !== undefined;
  const isHeld = bootstrap?.safetyHeld === true;
  const dayStartHour = bootstrap?.dayStartHour;
  const weighedOn = lastWeighIn(bootstrap, dataUpdatedAt);

  const coverage = useMemo(() => createCoverageReport(api), [api]);
  // Ends the old report when the client changes or the hook goes away.
  useEffect(() => coverage.end, [coverage]);

  useEffect(() => {
    if (signedIn) return nowAndOnAppReturn(() => void refetch());
  }, [signedIn, refetch]);

  // biome-ignore lint/correctness/useExhaustiveDependencies(isAllowed): nothing could be laid before.
  useEffect(() => {
    if (!isKnown) return;
    // This comes before the check for reminders, so that the rings also go when the reminders or
    // the day couldn't be read.
    if (isHeld) {
      localReminders.clear().then(
        () => coverage.report(null),
        (error: unknown) => console.warn('[reminders] clear failed', error),
      );
      return;
    }
    if (!reminders || !isFetched) return;

    async function pass(settings: NonNullable<typeof reminders>): Promise<void> {
      // Taken anew in each pass, as the same effect may run again hours later when the app
      // returns. Laying and coverage share this one moment.
      const now = new Date();
      const laid = await layReminders({
        settings,
        now,
        loggedAt: JSON.parse(mealTimes).map((time: number) => new Date(time)),
        dayStartHour,
        training: JSON.parse(trainingText),
        briefOn,
        weighedOn,
        // The generation is that of the render. Once another session has begun this turns false,
        // and layReminders can tell that its work is out of date.
        isCurrent: () => isSessionCurrent(sessionGeneration),
      });
      // Without a result there is nothing to report, and the earlier coverage stays.
      if (laid) coverage.report(coverageOf(laid.own, laid.isHeard, now, coverage.accepted()));
    }
    return nowAndOnAppReturn(() => {
      pass(reminders).catch((error: unknown) => {
        console.warn('[reminders] sync failed', error);
        coverage.report(null);
      });
    });
  }, [
    isKnown,
    isHeld,
    reminders,
    isFetched,
    mealTimes,
    trainingText,
    briefOn,
    dayStartHour,
    weighedOn,
    isAllowed,
    coverage,
    sessionGeneration,
    isSessionCurrent,
  ]);
}
