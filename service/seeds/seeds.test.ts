/*
 * Signs in as each of the seeded people on seven days in a row and calls the API as the app's tabs
 * would. A call that rejects fails the test, even where its result isn't looked at. The clock has
 * to be set before signing in, because the seeds reckon their days from it.
 */
import { signedInWith } from '../clientForTests';
import { clock } from '../clock';
import { PEOPLE } from './people';

/**
 * Seven days in a row cover each weekday once, so training days and rest days both occur.
 */
const WEEK = ['01', '02', '03', '04', '05', '06', '07'].map((day) => `2026-03-${day}`);

test.each(Object.values(PEOPLE))('whoever $who finds every tab filled, on any day', async ({ pieces }) => {
  for (const day of WEEK) {
    clock.set(new Date(`${day}T06:30:00Z`));
    const { api, trainee } = signedInWith(...pieces);
    const account = await api.bootstrap();
    // Somebody still in the interview has no tabs to fill.
    if (account.kycStep !== 'complete') continue;
    const [training, , lastWeek, { session: live }, { session: leftOpen }] = await Promise.all([
      api.training.current({}),
      api.nutrition.daily({}),
      api.training.current({ localDate: '2026-02-24' }),
      api.workoutSession.active(),
      api.workoutSession.pendingPartial(),
      api.training.offers({}),
      api.training.planFreshness({}),
      api.training.cardioOptions({ trigger: 'choice' }),
      api.progress.summary({ rangeDays: 30 }),
      api.journey.get(),
      api.today.current({}),
      api.kyc.answers.get(),
      api.chat.list(),
      api.water.current({}),
      api.settings(),
    ]);
    // The day is part of the comparison only so that a failure shows on which day it happened.
    expect([day, live !== null, leftOpen !== null, training.program !== null]).toEqual([
      day,
      pieces.includes('runningWorkout'),
      pieces.includes('leftOpenWorkout'),
      !pieces.includes('noProgram'),
    ]);
    const isRegular = pieces.join() === 'trained';
    // The week of 24 February lies within the seeded weeks on each tested day: on 1 March these
    // run from 8 to 28 February, on 7 March from 14 February to 6 March.
    if (isRegular)
      expect(lastWeek.program?.sessions.every((one) => one.completion.state === 'completed')).toBe(true);
    // Day keys sort as text in the order of time. Workouts must be stored from oldest to newest.
    expect(trainee.workouts.map(({ localDate }) => localDate)).toEqual(
      trainee.workouts.map(({ localDate }) => localDate).toSorted(),
    );
  }
});
