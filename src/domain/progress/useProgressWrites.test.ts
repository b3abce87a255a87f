import { act, renderHook } from '@testing-library/react-native';
import { moment, pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { weigh } from '../../../service/areas/body/body';
import { useProgressWrites } from './useProgressWrites';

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
  const trouble = { kind: 'fail', status: 503, code: 'UNAVAILABLE' } as const;
  spoil({ procedure: 'progress.logWeight', effect: trouble });
  await act(() => void result.current.logWeight({ valueKg: 76 }).catch(() => {}));
  await moment();
  await app.kill();
  await pass(18 * 60 * 60 * 1000);
  const { wrapper } = await app.restart();
  const { result: morning } = await renderHook(() => useProgressWrites(), { wrapper });
  await pass(60_000);
  mend();
  spoil({ procedure: 'progress.logWeight', effect: trouble, times: 3 });
  await act(() => morning.current.logWeight({ valueKg: 67 }));
  await pass(60_000);
  expect(weighed()).toEqual([67]);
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
