/*
 * Lets the simulated walk run on real timers and checks that it stops with the walk and gives
 * plausible figures.
 */
import { endWalk, restoreWalkFlow, startWalk } from '@/domain/walks/walkFlow';

const mockUpdates: object[] = [];
jest.mock('@/platform/deviceKind', () => ({ isEmulator: true }));
jest.mock('@/platform/nativeModule', () => ({
  nativeModule: () => ({
    isSupported: () => true,
    startWalk: async () => {},
    updateWalk: async (payload: object) => mockUpdates.push(payload),
    endWalk: async () => {},
  }),
}));

test('on an emulator of those who build the app, a walk has the figures of somebody who walks', async () => {
  process.env.EXPO_PUBLIC_IS_DEV = '1';
  // The flag is read while the module loads, so it has to be set before this line and may go right
  // after it.
  const { armWalkLiveActivity } = jest.requireActual<typeof import('./walkCard')>('./walkCard');
  delete process.env.EXPO_PUBLIC_IS_DEV;
  const stop = armWalkLiveActivity();
  await restoreWalkFlow(null);
  startWalk(null, new Date(Date.now() - 12 * 60_000));
  // Seven seconds hold two updates, one at once and one after five seconds. The second wait shows
  // that none follows the end.
  await new Promise((later) => setTimeout(later, 7000));
  endWalk();
  await new Promise((later) => setTimeout(later, 7000));
  stop();
  expect(mockUpdates).toHaveLength(2);
  const [payload] = mockUpdates;
  // Twelve minutes for one kilometre make the pace of 12:00.
  expect(payload).toMatchObject({ km: 1, steps: 1200, kcal: 54, paceLabel: '12:00' });
  const { trace } = payload as { trace: number[] };
  expect(trace).toHaveLength(13);
  expect(trace.every((pace) => pace >= 0 && pace <= 1)).toBe(true);
});
