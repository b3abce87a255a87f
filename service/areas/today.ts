/*
 * Builds the view of one day: what was logged on it and the one thing to do next. `nextActionOf`
 * picks that by a fixed precedence, and the handler repeats its kind in the trace as the sole
 * candidate and the selected one.
 */
import type { NextAction, TodayProjection } from '@/contracts/today/today';
import { todayOf } from '../days';
import { signedIn } from '../procedures';
import type { Trainee } from '../trainee';
import { mealsOfDay, totalsOfDay } from './nutrition/ledger';
import { targetsOf } from './nutrition/targets';
import { trainingOfDay } from './training/trainingWeek';

type Candidate = TodayProjection['trace']['candidates'][number];

const setsOfDay = ({ workouts }: Trainee, localDate: string) =>
  workouts
    .filter((workout) => workout.localDate === localDate)
    .reduce((sum, { session }) => sum + session.workingSetCount, 0);

/**
 * The order is the rule: a safety hold goes before everything, a missing plan before training, and
 * a meal is asked for only when no workout is planned.
 */
function nextActionOf(trainee: Trainee, localDate: string): Exclude<NextAction, { kind: 'unknown' }> {
  if (trainee.account.safetyHeld) return { kind: 'safety_action', reason: 'safety_held' };
  const training = trainingOfDay(trainee, localDate);
  // `trainingOfDay` has already run here, so it must cope with a trainee who has no plan.
  if (!trainee.training.plan) return { kind: 'review_plan', reason: 'training_not_configured' };
  if (training.state === 'planned') {
    return { kind: 'do_workout', setsCompletedToday: setsOfDay(trainee, localDate), hasActiveProgram: true };
  }
  const targets = targetsOf(trainee);
  // `remainingKcal` is null without targets and goes below zero once they are exceeded: 2300 eaten
  // of 2000 gives -300.
  return {
    kind: 'report_meal',
    mealsLoggedToday: mealsOfDay(trainee, localDate).length,
    targetsKnown: targets !== null,
    remainingKcal: targets && targets.kcal - totalsOfDay(trainee, localDate).kcal,
  };
}

export const today = {
  current: signedIn.today.current.handler(({ input, context: { trainee } }) => {
    // A date in the input takes the place of today for the action and for everything under
    // `happened`.
    const localDate = input.localDate ?? todayOf(trainee);
    const nextAction = nextActionOf(trainee, localDate);
    const candidate: Candidate = {
      kind: nextAction.kind,
      priorityClass: 'core_engagement',
      eligible: true,
      filterReason: null,
    };
    const mealsLoggedToday = mealsOfDay(trainee, localDate).length;
    return {
      localDate,
      dayState: mealsLoggedToday ? ('in_progress' as const) : ('not_started' as const),
      nextAction,
      happened: {
        mealsLoggedToday,
        setsCompletedToday: setsOfDay(trainee, localDate),
        weightLoggedToday: trainee.weighIns.some((one) => one.localDate === localDate),
      },
      unknowns: [],
      pendingDecisions: [],
      sources: [],
      trace: {
        policyVersion: '1',
        candidates: [candidate],
        selectedKind: nextAction.kind,
        selectionChanged: null,
      },
    };
  }),
};
