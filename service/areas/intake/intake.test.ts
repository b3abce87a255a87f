/*
 * Follows a trainee who reopens finished questions, answers some out of order and then ends them.
 */
import type { TraineeT02Answers } from '@/contracts/intake/kyc';
import { signedInWith } from '../../clientForTests';

test('who begins the questions anew and leaves them half way can still change every answer, and end them', async () => {
  const { api } = signedInWith('trained');
  const { b03 } = (await api.kyc.answers.get()).answers;
  if (!b03) throw new Error('the body was never told');
  await api.kyc.reopen.start({});
  const t02: TraineeT02Answers = { sessionsPerWeek: 2, preferredDays: ['mon', 'wed'] };
  // The trainee stands at b01, so this later step is accepted only because all was answered once
  // before.
  await api.kyc.answers.save({ step: 't02', answers: t02 });
  await api.profile.save({ displayName: 'רות', sex: 'f' });
  await api.kyc.answers.save({ step: 'b03', answers: { ...b03, weightKg: 66 } });
  expect((await api.kyc.answers.get()).answers.t02).toEqual(t02);
  // The new weight differs from the last weigh-in and therefore counts as one.
  expect((await api.journey.get()).weight?.currentKg).toBe(66);

  expect((await api.bootstrap()).kycStep).toBe('b01');
  // Ends from b01, without passing the steps between.
  expect(await api.kyc.review.complete({})).toEqual({ next: 'complete' });
  expect((await api.bootstrap()).kycStep).toBe('complete');
});
