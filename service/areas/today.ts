import { logicalDay } from '@/contracts/shared/logicalDay';
import type { NextAction, TodayProjection } from '@/contracts/today/today';
import { clock } from '../clock';
import { nutritionTargets } from '../coaching/nutritionTargets';
import { daysBetween, todayOf } from '../days';
import { signedIn } from '../procedures';
import type { Trainee } from '../trainee';
import { mealsOfDay, totalsOfDay } from './nutrition/ledger';
import { trainingOfDay } from './training/trainingWeek';

type Candidate = TodayProjection['trace']['candidates'][number];

const setsOfDay = ({ workouts }: Trainee, localDate: string) =>
  workouts
    .filter((workout) => workout.localDate === localDate)
    .reduce((sum, { session }) => sum + session.workingSetCount, 0);

function nextActionOf(trainee: Trainee, localDate: string): Exclude<NextAction, { kind: 'unknown' }> {
  const training = trainingOfDay(trainee, localDate);
  if (!trainee.training.plan) return { kind: 'review_plan', reason: 'training_not_configured' };
  if (training.state === 'planned') {
    return { kind: 'do_workout', setsCompletedToday: setsOfDay(trainee, localDate), hasActiveProgram: true };
  }
  const targets = nutritionTargets(trainee.answers, trainee.account.sex);
  return {
    kind: 'report_meal',
    mealsLoggedToday: mealsOfDay(trainee, localDate).length,
    targetsKnown: targets !== null,
    remainingKcal: targets && targets.kcal - totalsOfDay(trainee, localDate).kcal,
  };
}

export const today = {
  current: signedIn.today.current.handler(({ input, context: { trainee } }) => {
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

export const water = {
  current: signedIn.water.current.handler(({ context: { trainee } }) => ({
    localDate: todayOf(trainee),
    totalMl: 0,
    targetMl: nutritionTargets(trainee.answers, trainee.account.sex)?.waterMl ?? null,
    entries: [],
  })),
};

const QUOTES = [
  'לא צריך יום מושלם. צריך עוד יום אחד.',
  'הצעד הקטן של היום שווה יותר מהתוכנית הגדולה של מחר.',
  'גם אימון קצר הוא אימון שלם.',
  'כוח נבנה בימים הרגילים.',
  'מנוחה טובה היא חלק מהתוכנית, לא הפסקה ממנה.',
  'התמדה היא פשוט לחזור, שוב ושוב.',
  'מתחילים ממה שיש, וממשיכים משם.',
];

export const dailyMotivation = signedIn.dailyMotivation.handler(({ context: { trainee } }) => {
  const day = logicalDay(clock.now(), { timeZone: trainee.account.timezone, dayStartHour: 0 });
  return {
    status: 'ready' as const,
    quote: QUOTES[daysBetween('2024-01-01', day.dayKey) % QUOTES.length] ?? '',
    localDate: day.dayKey,
    expiresAt: day.end.toISOString(),
    coachingEligible: true,
  };
});
