import { act, renderHook } from '@testing-library/react-native';
import { nutritionTodayQuery } from '@/domain/meals/currentNutrition';
import { deviceToday } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { shell } from '@/session/shell/shellState';
import { moment, pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { weigh } from '../../../service/areas/body/body';
import { useProgress } from './useProgress';
import { useProgressWrites } from './useProgressWrites';

const TROUBLE = { kind: 'fail', status: 503, code: 'UNAVAILABLE' } as const;

async function open() {
  const trainee = traineeWith('trained');
  const before = trainee.weighIns.length;
  const app = await openApp(trainee);
  const { result } = await renderHook(() => useProgressWrites(), { wrapper: app.wrapper });
  const logWeight = (valueKg: number) => act(() => result.current.logWeight({ valueKg }));
  const weighed = () => trainee.weighIns.slice(before).map(({ valueKg }) => valueKg);
  return { trainee, app, result, logWeight, weighed };
}

test('a weigh-in that meets only silence is given up within a minute', async () => {
  const { result } = await open();
  spoil({ effect: { kind: 'silence' } });
  const began = Date.now();
  await act(async () => {
    await expect(result.current.logWeight({ valueKg: 68 })).rejects.toThrow();
  });
  expect(Date.now() - began).toBeLessThan(60_000);
});

test('the same weight counts again after another phone’s, and once without it', async () => {
  const { trainee, logWeight, weighed } = await open();
  await logWeight(70);
  await logWeight(70);
  weigh(trainee, 'another-phone', 71);
  await logWeight(70);
  expect(weighed()).toEqual([70, 71, 70]);
});

test('a weight that was put right stands, though the service carries the wrong one out long after', async () => {
  const { result, logWeight, weighed } = await open();
  spoil({ procedure: 'progress.logWeight', effect: { kind: 'delay', ms: 20_000 }, times: 3 });
  await act(() => void result.current.logWeight({ valueKg: 76 }));
  await pass(9000);
  mend();
  await logWeight(67);
  await pass(120_000);
  expect(weighed().at(-1)).toBe(67);
});

test('a weigh-in that the service didn’t take in the evening gives way to that of the next morning', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { app, result, weighed } = await open();
  spoil({ procedure: 'progress.logWeight', effect: TROUBLE });
  await act(() => void result.current.logWeight({ valueKg: 76 }).catch(() => {}));
  await moment();
  await app.kill();
  await pass(18 * 60 * 60 * 1000);
  const { wrapper } = await app.restart();
  const { result: morning } = await renderHook(() => useProgressWrites(), { wrapper });
  await pass(60_000);
  mend();
  spoil({ procedure: 'progress.logWeight', effect: TROUBLE, times: 2 });
  await act(() => morning.current.logWeight({ valueKg: 67 }));
  await pass(60_000);
  expect(weighed()).toEqual([67]);
});

test('a weigh-in that the app was closed over shows and goes out while it stays open, and is the same one when entered again', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { app, result, weighed } = await open();
  spoil({ procedure: 'progress.logWeight', effect: TROUBLE });
  await act(() => void result.current.logWeight({ valueKg: 68 }).catch(() => {}));
  await moment();
  const { wrapper } = await app.restart();
  const { result: anew } = await renderHook(() => ({ ...useProgressWrites(), ...useProgress(30) }), {
    wrapper,
  });
  await pass(20_000);
  expect(anew.current.data?.weight.at(-1)?.value).toBe(68);
  await act(() => anew.current.logWeight({ valueKg: 68 }));
  mend();
  await pass(120_000);
  expect(weighed()).toEqual([68]);
  expect(anew.current.data?.weight.filter(({ value }) => value === 68)).toHaveLength(1);
});

test.each([
  ['had arrived', { kind: 'loseAnswer' } as const, [68]],
  ['arrives long after', { kind: 'delay', ms: 60_000 } as const, []],
])(
  'a weigh-in told as failed that %s stands once when it is entered again after a restart',
  async (_, effect, there) => {
    jest.spyOn(console, 'warn').mockImplementation();
    const { app, result, weighed } = await open();
    spoil({ procedure: 'progress.logWeight', effect });
    spoil({ procedure: 'progress.summary', effect: { kind: 'drop' } });
    await act(() => expect(result.current.logWeight({ valueKg: 68 })).rejects.toThrow());
    expect(weighed()).toEqual(there);
    mend();
    const { wrapper } = await app.restart();
    const { result: anew } = await renderHook(() => useProgressWrites(), { wrapper });
    await act(() => anew.current.logWeight({ valueKg: 68 }));
    await pass(120_000);
    expect(weighed()).toEqual([68]);
  },
);

test.each([
  ['hears that it is missing', TROUBLE, [], t('app:progress.weight.saveFailed')],
  ['hears nothing if it arrived', { kind: 'loseAnswer' } as const, [68], null],
])('who opens the app days after a weigh-in %s', async (_, effect, there, toast) => {
  const { app, result, weighed } = await open();
  spoil({ procedure: 'progress.logWeight', effect });
  await act(() => void result.current.logWeight({ valueKg: 68 }).catch(() => {}));
  await moment();
  await app.kill();
  mend();
  await pass(9 * 24 * 60 * 60 * 1000);
  const { wrapper } = await app.restart();
  const { result: summary } = await renderHook(() => ({ ...useProgressWrites(), ...useProgress(30) }), {
    wrapper,
  });
  await pass(1000);
  expect([weighed(), shell.get().toast]).toEqual([there, toast]);
  const shown = summary.current.data?.weight.map(({ value }) => value);
  expect(shown?.filter((value) => value === 68)).toEqual(there);
});

test('the sites of a round are sent side by side', async () => {
  const { trainee, result } = await open();
  const before = trainee.measurements.length;
  spoil({ procedure: 'progress.recordMeasurement', effect: { kind: 'delay', ms: 800 } });
  const sites = ['waist', 'hip', 'chest', 'arm', 'thigh', 'neck'] as const;
  await act(() => void result.current.saveRound(sites.map((site) => ({ site, valueCm: 50 }))));
  await pass(1000);
  expect(trainee.measurements.length - before).toBe(sites.length);
});

test('of a measurement and a weigh-in that a lost line stops, nothing stays on any page', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { app, result } = await open();
  const { result: summary } = await renderHook(() => useProgress(30), { wrapper: app.wrapper });
  await pass(1000);
  const before = summary.current.data;
  spoil({ effect: { kind: 'drop' } });
  await act(() => void result.current.saveRound([{ site: 'waist', valueCm: 71 }]));
  await moment();
  await act(() => void result.current.logWeight({ valueKg: 66 }).catch(() => {}));
  expect(summary.current.data?.weight.at(-1)?.value).toBe(66);
  await pass(60_000);
  expect(summary.current.data).toEqual(before);
});

test('a weight that was put right stands, though the app was closed over both and the wrong one arrives last', async () => {
  const { app, result, weighed } = await open();
  spoil({ procedure: 'progress.logWeight', effect: { kind: 'delay', ms: 6000 }, times: 1 });
  await act(() => void result.current.logWeight({ valueKg: 76 }));
  await moment();
  await act(() => void result.current.logWeight({ valueKg: 67 }));
  await moment();
  const again = await app.restart();
  await again.arrive();
  await renderHook(() => useProgressWrites(), { wrapper: again.wrapper });
  await pass(120_000);
  expect(weighed()).toEqual([67, 76, 67]);
});

test('today tells a new steps goal before it has arrived', async () => {
  const { app, result } = await open();
  const { api } = app.session();
  await app.queryClient.fetchQuery(nutritionTodayQuery(api, deviceToday('Asia/Jerusalem')));
  spoil({ procedure: 'progress.setStepsGoal', effect: { kind: 'delay', ms: 3000 } });
  await act(() => void result.current.setStepsGoal({ steps: 12_500 }));
  const [[, day] = []] = app.queryClient.getQueriesData({ queryKey: queryKeys.nutritionTodayRoot });
  expect(day).toMatchObject({ steps: { goal: 12_500 } });
});
