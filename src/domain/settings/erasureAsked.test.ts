/*
 * Checks what a failed erasure leaves on the phone: a lost answer lets the kept record go, a
 * refusal keeps it.
 */
import { deviceRecord } from '@/session/deviceRecords';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { deleteAccount } from './deleteAccount';
import { forgetErasedAccount } from './erasureAsked';

test.each([
  ['goes with the session when its answer got lost', 'loseAnswer' as const, null],
  ['leaves everything when it was refused', 'fail' as const, true],
])('an erasure %s', async (_, kind, left) => {
  const app = await openApp(traineeWith('trained'));
  const record = deviceRecord('healthConsent');
  await record.write(true);
  const effect = kind === 'fail' ? { kind, status: 409, code: 'REFUSED' } : { kind };
  spoil({ procedure: 'account.delete', effect });
  await expect(deleteAccount(app.session())).rejects.toThrow();
  // deleteAccount takes its note back after a refusal but leaves it after a lost answer, and that
  // decides what this call removes.
  await forgetErasedAccount();
  expect(await record.read()).toBe(left);
});
