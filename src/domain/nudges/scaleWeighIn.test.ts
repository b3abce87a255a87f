import { act, renderHook, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { persistHealthConsent } from '@/domain/walks/healthConsent';
import { appHealth } from '@/platform/health.web';
import { notifications } from '@/platform/notifications.web';
import { moment } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useScaleWeighIn } from './useScaleWeighIn';

jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications.web'));

const weight = (kg: number, hoursAgo: number, origin = 'scale') => {
  const time = new Date(Date.now() - hoursAgo * 3_600_000).toISOString();
  return { id: `weight of ${kg} at ${time}`, time, kg, origin };
};

async function openPhone(...weights: ReturnType<typeof weight>[]) {
  const granted = [{ accessType: 'read', recordType: 'Weight' } as const];
  Object.assign(appHealth, { isInstalled: true, granted, weights });
  await notifications.requestAccess();
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  await persistHealthConsent(true);
  const before = trainee.weighIns.length;
  const open = async () => {
    await renderHook(useScaleWeighIn, { wrapper: (await app.restart()).wrapper });
  };
  await open();
  return { open, there: () => trainee.weighIns.slice(before).map(({ valueKg }) => valueKg) };
}

const returnToApp = () =>
  act(() => {
    for (const [event, listener] of jest.mocked(AppState.addEventListener).mock.calls) {
      if (event === 'change') listener('active');
    }
  });
const shown = async () => (await notifications.shown()).map(({ data }) => data.tap);

beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  jest.spyOn(AppState, 'addEventListener');
});
afterEach(() => notifications.dismiss('coaching-scale-weigh-in'));

test('the newest weight that can be one is told once, whatever the line does', async () => {
  spoil({ procedure: 'progress.logHealthWeight', effect: { kind: 'loseAnswer' }, times: 1 });
  const { open, there } = await openPhone(
    weight(71, 1, 'app.zorvik.trainee'),
    weight(15, 2),
    weight(80.44, 3),
    weight(79, 4),
    weight(78, 40),
  );
  await waitFor(() => expect(there()).toEqual([80.4]));
  await returnToApp();
  await moment();
  await open();
  await moment();
  expect(there()).toEqual([80.4]);
});

test('it is announced, and leads to the progress', async () => {
  await openPhone(weight(80, 1));
  await waitFor(async () => expect(await shown()).toEqual(['/progress']));
});

test('a weight that the service won’t take isn’t sent again', async () => {
  spoil({
    procedure: 'progress.logHealthWeight',
    effect: { kind: 'fail', status: 423, code: 'SAFETY_HOLD' },
  });
  const { there } = await openPhone(weight(80, 1));
  await moment();
  mend();
  await returnToApp();
  await moment();
  expect(there()).toEqual([]);
  expect(await shown()).toEqual([]);
});
