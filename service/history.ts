/*
 * Gives a trainee an invented past of workouts, meals and weigh-ins that ends yesterday. The
 * workouts are taken from the sessions of the active plan, so the plan has to be there first;
 * without one, only meals and weigh-ins are added. Every time of day goes through momentOf, which
 * reads the trainee's time zone and day start, so those must be set before as well.
 */
import { randomUUID } from 'node:crypto';
import type { Meal, NullableMacroTotals } from '@/contracts/nutrition/ledger';
import { logicalDayOfKey, shiftDayKey } from '@/contracts/shared/logicalDay';
import { workingSets } from './coaching/weeklySets';
import { daysBetween, daysUpTo, todayOf, zoneOf } from './days';
import type { FinishedWorkout, Trainee } from './trainee';
import { trainingOfDay } from './trainingWeek';

const DAYS = 21;

const MEALS: { name: string; hour: number; totals: NullableMacroTotals }[] = [
  {
    name: 'יוגורט, גרנולה ופירות',
    hour: 8,
    totals: { kcal: 410, proteinG: 28, carbsG: 52, fatG: 10, fiberG: 7 },
  },
  {
    name: 'חזה עוף, אורז וסלט',
    hour: 13,
    totals: { kcal: 620, proteinG: 52, carbsG: 66, fatG: 15, fiberG: 8 },
  },
  {
    name: 'חביתה, לחם מלא וירקות',
    hour: 20,
    totals: { kcal: 480, proteinG: 31, carbsG: 38, fatG: 21, fiberG: 9 },
  },
];

/** Three weeks in which the trainee kept to the programme, up to yesterday. */
export function addHistory(trainee: Trainee): void {
  const today = todayOf(trainee);
  // If today is the 22nd, these are the 1st to the 21st, oldest first.
  const days = daysUpTo(shiftDayKey(today, -1), DAYS);
  const [first = today] = days;
  trainee.account.createdAt = momentOf(trainee, first, 8);
  trainee.account.kycAnsweredAt = trainee.account.createdAt;
  // A plan just activated is dated today; without this, the workouts below would be older than
  // their plan.
  if (trainee.training.plan) trainee.training.plan.builtOn = first;
  // Workouts and meals are appended, so a second call would double them, while the weigh-ins are
  // replaced.
  for (const day of days) {
    const workout = workoutOf(trainee, day);
    if (workout) trainee.workouts.push(workout);
    trainee.meals.push(...MEALS.map((meal) => ({ localDate: day, meal: mealOf(trainee, day, meal) })));
  }
  const weightKg = trainee.answers.b03?.weightKg ?? 70;
  // Every fourth day gets one, 0.1 kg heavier for each day before today: with 72 kg answered, 74.1
  // on the first day (21 days ago) and 72.1 yesterday.
  trainee.weighIns = days
    .filter((_, place) => place % 4 === 0)
    .map((localDate) => ({
      localDate,
      valueKg: Math.round(10 * weightKg + daysBetween(localDate, today)) / 10,
    }));
}

function workoutOf(trainee: Trainee, localDate: string): FinishedWorkout | null {
  const { sessionIndex } = trainingOfDay(trainee, localDate);
  // Index -1 finds nothing, so a day of rest and a missing plan both end in null.
  const session = trainee.training.plan?.program.sessions[sessionIndex ?? -1];
  if (sessionIndex === null || !session) return null;
  const minutes = session.estimatedMinutes ?? 45;
  const startedAt = momentOf(trainee, localDate, 18);
  return {
    id: randomUUID(),
    localDate,
    sessionIndex,
    title: session.shapeName ?? session.title,
    startedAt,
    finalizedAt: new Date(Date.parse(startedAt) + minutes * 60_000).toISOString(),
    minutes,
    sets: workingSets(session.exercises),
    volumeKg: session.exercises.reduce((sum, { prescribed }) => {
      // Counted at the low end of the repetitions: 3 sets of 8 to 12 at 20 kg make 480. Without a
      // prescription or a starting weight an exercise adds 0.
      const { sets = 0, repRange, suggestedStartKg } = prescribed ?? {};
      return sum + sets * (repRange?.min ?? 0) * (suggestedStartKg ?? 0);
    }, 0),
  };
}

const mealOf = (
  trainee: Trainee,
  localDate: string,
  { name, hour, totals }: (typeof MEALS)[number],
): Meal => ({
  id: randomUUID(),
  name,
  occurredAt: momentOf(trainee, localDate, hour),
  source: 'app',
  imageUrl: null,
  totals,
  items: [],
});

/** An hour of the trainee's clock on one of their days. */
function momentOf(trainee: Trainee, localDate: string, hour: number): string {
  // The day starts at dayStartHour, so that is taken off: with a start at 4, hour 8 is four hours
  // in. An hour below dayStartHour would fall before the day.
  const { start } = logicalDayOfKey(localDate, zoneOf(trainee));
  return new Date(start.getTime() + (hour - trainee.account.dayStartHour) * 3_600_000).toISOString();
}
