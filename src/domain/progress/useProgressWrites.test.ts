import { act, renderHook } from '@testing-library/react-native';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { useProgressWrites } from './useProgressWrites';

test('a weigh-in that meets only silence is given up within a minute', async () => {
  const app = await openApp(traineeWith('trained'));
  const { result } = await renderHook(() => useProgressWrites(), { wrapper: app.wrapper });
  spoil({ effect: { kind: 'silence' } });
  const began = Date.now();
  await act(async () => {
    await expect(result.current.logWeight({ valueKg: 68 })).rejects.toThrow();
  });
  expect(Date.now() - began).toBeLessThan(60_000);
});
