import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { PrivacyScreen } from './privacyScreen';

jest.mock('expo-router', () => ({ useRouter: () => ({ canGoBack: () => true, back: jest.fn() }) }));

const TRACKING = { procedure: 'progress.setMeasurementTracking' };
const flip = (testID: string, on: boolean) => fireEvent(screen.getByTestId(testID), 'valueChange', on);

async function openPrivacy() {
  const trainee = traineeWith('trained');
  trainee.account.measurementTracking = 'offered';
  const app = await openApp(trainee);
  await render(<PrivacyScreen />, { wrapper: app.wrapper });
  return trainee;
}

test('consent that is taken back stays so, though the first request came late', async () => {
  const { account } = await openPrivacy();
  expect(screen.getByTestId('measurement-tracking-switch')).toHaveProp('on', false);
  spoil({ ...TRACKING, effect: { kind: 'drop' }, times: 1 });
  await flip('measurement-tracking-switch', true);
  await flip('measurement-tracking-switch', false);
  await act(() => new Promise((later) => setTimeout(later, 1500)));
  expect(screen.getByTestId('measurement-tracking-switch')).toHaveProp('on', false);
  await waitFor(() => expect(account.measurementTracking).toBe('declined'));
});

test('a refused change of the consent shows what holds', async () => {
  const { account } = await openPrivacy();
  spoil({ ...TRACKING, effect: { kind: 'fail', status: 500, code: 'INTERNAL' }, times: 1 });
  await flip('measurement-tracking-switch', true);
  await waitFor(() => expect(screen.getByTestId('measurement-tracking-switch')).toHaveProp('on', false));
  expect(account.measurementTracking).toBe('offered');
});
