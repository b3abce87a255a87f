/*
 * Checks that no walk is lost when the account becomes known while a walk is being put on the
 * device. The store lets nothing be written, so both walks must end up in the two device records
 * together.
 */
import { appHealth } from '@/platform/health.web';
import { accountScope } from '@/session/accountScope';
import { deviceRecord } from '@/session/deviceRecords';
import { moment, pass } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import { finishWalkToHealth } from './finishWalkToHealth';

jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));
const at = (m: number) => new Date(Date.now() - m * 60_000);
test.each([0, 1, 2, 3, 4, 6, 8])('account comes while a walk is kept (%i)', async (ticks) => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  Object.assign(appHealth, { isInstalled: true, sessions: [], amounts: [], granted: [] });
  await openApp(traineeWith('joined'));
  const account = accountScope.get();
  await finishWalkToHealth(at(300), at(270), 'run');
  accountScope.set(null);
  const second = finishWalkToHealth(at(100), at(70), 'run');
  // Each turn lets the keeping get a little further, so the account comes back at a different step
  // of it in each case.
  for (let i = 0; i < ticks; i += 1) await Promise.resolve();
  accountScope.set(account);
  await second;
  await pass(20_000);
  await moment();
  const stored = [await deviceRecord('walksToSave').read(), await deviceRecord('earlyWalks').read()].flatMap(
    (x) => x ?? [],
  );
  expect(stored).toHaveLength(2);
});
