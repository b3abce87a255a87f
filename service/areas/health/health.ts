/*
 * Takes step counts and workouts from the trainee's phone and tells it which windows of time to
 * count. The phone asks for a window and sends its count with the start of that window; the window
 * is then worked out again to see whether the day has moved on. Syncing and backfilling both store
 * through keepCount, so one rule decides for today and for past days what may replace a count.
 */
import { type DeviceStepsWindow, deviceStepsWindow, deviceStepsWindows } from '@/contracts/health/steps';
import { clock } from '../../clock';
import { todayOf, zoneOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { stepsGoalOf, stepsOf } from './steps';

const { health: procedures, progress } = signedIn;

const written = ({ startsAt, endsAt, localDate }: DeviceStepsWindow) => ({
  startsAt: startsAt.toISOString(),
  endsAt: endsAt.toISOString(),
  localDate,
});

const currentWindow = (trainee: Trainee) => written(deviceStepsWindow(clock.now(), zoneOf(trainee)));

const pastWindows = (trainee: Trainee, days: number) =>
  deviceStepsWindows(clock.now(), zoneOf(trainee), days).map(written);

/** Answers whether the count was stored. What the trainee told stands; a phone's count can only grow. */
function keepCount({ health }: Trainee, day: string, steps: number): boolean {
  const known = health.steps[day];
  // With 4000 from the phone stored, another 4000 is refused and 4100 replaces it.
  if (known && (known.source === 'user' || known.steps >= steps)) return false;
  health.steps[day] = { steps, source: 'device' };
  return true;
}

const stepsWindow = procedures.stepsWindow.handler(({ context: { trainee } }) => currentWindow(trainee));

const syncSteps = procedures.syncSteps.handler(({ input, context: { trainee } }) => {
  const { startsAt, localDate } = currentWindow(trainee);
  // Compared as moments, so two spellings of one time match. A time that can't be parsed gives
  // NaN, which equals nothing and so counts as stale.
  const stale = Date.parse(input.windowStartsAt) !== Date.parse(startsAt);
  if (!stale) keepCount(trainee, localDate, input.steps);
  // Read after storing, so the answer tells what now stands; for a stale count that is today's
  // record, or 0 without one.
  const { steps, source } = stepsOf(trainee, localDate) ?? { steps: 0, source: 'device' as const };
  const superseded = !stale && steps !== input.steps;
  return { stale, day: localDate, steps, source, superseded, goal: stepsGoalOf(trainee) };
});

const stepsBackfillWindows = procedures.stepsBackfillWindows.handler(({ input, context: { trainee } }) => ({
  windows: pastWindows(trainee, input.days),
}));

const backfillSteps = procedures.backfillSteps.handler(({ input, context: { trainee } }) => {
  const past = pastWindows(trainee, Infinity).map(({ localDate }) => localDate);
  const accepted = input.days.filter(({ localDate }) => past.includes(localDate));
  // This filter stores while it counts. A day sent twice is tried twice: 3000 and then 5000 count
  // as two filled.
  const filled = accepted.filter(({ localDate, steps }) => keepCount(trainee, localDate, steps)).length;
  return { filled, kept: accepted.length - filled, refused: input.days.length - accepted.length };
});

const syncWorkouts = procedures.syncWorkouts.handler(({ input, context: { trainee } }) => {
  const stale = input.localDate !== todayOf(trainee);
  // The day's list is replaced, not added to, so the phone has to send all workouts of the day
  // each time.
  if (!stale) trainee.health.workouts[input.localDate] = input.workouts;
  return { stale, stored: stale ? 0 : input.workouts.length };
});

export const health = { stepsWindow, syncSteps, stepsBackfillWindows, backfillSteps, syncWorkouts };

export const setStepsGoal = progress.setStepsGoal.handler(({ input, context: { trainee } }) => {
  // Null takes the trainee's own goal away, and the answer then holds the one that follows from
  // their activity level.
  trainee.health.stepsGoal = input.steps;
  return { targetPerDay: stepsGoalOf(trainee), userSet: input.steps !== null };
});
