import { act, renderHook } from '@testing-library/react-native';
import { useJourney } from '@/domain/journey/useJourney';
import { useIdentitySave } from '@/domain/profile/useIdentitySave';
import { useProgress } from '@/domain/progress/useProgress';
import { useProgressWrites } from '@/domain/progress/useProgressWrites';
import { useBootstrap } from '@/session/query/useBootstrap';
import { moment, pass } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';

const useHands = () => ({
  identity: useIdentitySave(),
  body: useProgressWrites(),
  shown: [
    useBootstrap().data?.displayName,
    useProgress(30).data?.weight.at(-1)?.value,
    useJourney().data?.weight?.currentKg,
  ],
});

test('what the app was closed over shows on every page for as long as the service takes nothing', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const app = await openApp(traineeWith('trained'));
  const { result } = await renderHook(useHands, { wrapper: app.wrapper });
  for (const procedure of ['profile.save', 'progress.logWeight'])
    spoil({ procedure, effect: { kind: 'fail', status: 503, code: 'UNAVAILABLE' } });
  await act(() => {
    result.current.identity.saveProfile({ displayName: 'ליאור', sex: 'f' });
    result.current.body.logWeight({ valueKg: 76 }).catch(() => {});
  });
  await moment();
  const { wrapper } = await app.restart();
  const { result: anew } = await renderHook(useHands, { wrapper });
  for (const ms of [500, 20_000, 60_000]) {
    await pass(ms);
    expect(anew.current.shown).toEqual(['ליאור', 76, 76]);
  }
});
