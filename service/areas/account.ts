/*
 * Answers for the trainee's account: how it stands when the app starts, what has been shown once,
 * and how it is erased or begun again. The signed-in handlers take the trainee from the context
 * and change that record in place. The answers to start with are worked out anew on each call,
 * from the interview and the readings.
 */
import { clock } from '../clock';
import { goalOf } from '../coaching/goalOf';
import { open, signedIn } from '../procedures';
import { newTrainee } from '../trainee';
import { eraseTrainee } from '../trainees';
import { checkinsOf } from './body/body';
import { firstExperienceOf } from './intake/intakeSteps';
import { targetsOf } from './nutrition/targets';

export const appStatus = {
  current: open.appStatus.current.handler(() => ({ minimumBuild: 0, blocked: false, message: null })),
};

export const bootstrap = signedIn.bootstrap.handler(({ context: { trainee } }) => ({
  ...trainee.account,
  goal: goalOf(trainee.answers)?.engineGoal ?? null,
  nutritionTargets: targetsOf(trainee),
  checkins: checkinsOf(trainee),
}));

export const firstExperience = {
  claim: signedIn.firstExperience.claim.handler(({ input, context: { trainee } }) => {
    const firstExperience = firstExperienceOf(trainee);
    const claimed = firstExperience[input.beat] === null;
    // The first claim of a beat stamps it. A later one finds the stamp, leaves it as it is and
    // gets claimed: false.
    if (claimed) firstExperience[input.beat] = clock.now().toISOString();
    return { claimed, firstExperience };
  }),
};

export const account = {
  delete: signedIn.account.delete.handler(({ context }) => {
    eraseTrainee(context.trainee);
    return { erased: true as const };
  }),
};

export const dev = {
  resetOnboarding: signedIn.dev.resetOnboarding.handler(({ context: { trainee } }) => {
    // The record is filled anew rather than replaced, so whoever holds it sees the change. The
    // sessions are put back, which keeps the phone signed in.
    Object.assign(trainee, { ...newTrainee(trainee.phone), sessions: trainee.sessions });
    return { ok: true as const };
  }),
};
