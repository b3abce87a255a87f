/*
 * Connects the health store under `testEveryFailure`, with steps laid down for two days, and names
 * the counts that the service should hold in the end: today's 4000 and yesterday's 9000.
 */
import { appHealth } from '@/platform/health.web';
import { useSessionObject } from '@/session/sessionObject';
import { testEveryFailure } from '@/testing/everyFailure';
import { healthLink } from './healthLink';

// The same module instance that is imported above, so what `beforeEach` puts into `appHealth` is
// what importers of the platform module see.
jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));

const DAY_MS = 86_400_000;

beforeEach(() => {
  const at = (daysBack: number) => new Date(Date.now() - daysBack * DAY_MS - 60_000).toISOString();
  const amounts = [4000, 9000].map((value, daysBack) => ({
    what: 'Steps' as const,
    at: at(daysBack),
    value,
  }));
  Object.assign(appHealth, { isInstalled: true, refuses: false, sessions: [], amounts, granted: [] });
});

testEveryFailure('the steps of the phone', {
  seeds: ['joined'],
  useHands: () => useSessionObject(healthLink),
  async press(link) {
    await link.connect();
    return link.state.get().lastSyncCommitted === true;
  },
  held: ({ health }) =>
    Object.values(health.steps)
      .map(({ steps }) => steps)
      .filter(Boolean),
  done: [4000, 9000],
  // The page sends them each minute.
  isForgotten: true,
});
