/*
 * Checks the measurement tracking switch on the privacy screen when its request is dropped or
 * refused, comparing the switch with the trainee's account.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { pass } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { PrivacyScreen } from './privacyScreen';

jest.mock('expo-router', () => ({ useRouter: () => ({ canGoBack: () => true, back: jest.fn() }) }));

const TRACKING = { procedure: 'progress.setMeasurementTracking' };
/** The whole row, which is read out once. */
const tracking = () => screen.getByRole('switch', { name: /^.?מעקב היקפים/ });

async function openPrivacy() {
  const trainee = traineeWith('trained');
  // The row is drawn only for a value that isn't empty, and 'offered' shows as off because only
  // 'active' is on.
  trainee.account.measurementTracking = 'offered';
  const app = await openApp(trainee);
  await render(<PrivacyScreen />, { wrapper: app.wrapper });
  return trainee;
}

test('consent that is taken back stays so, though the first request came late', async () => {
  const { account } = await openPrivacy();
  expect(tracking()).not.toBeChecked();
  spoil({ ...TRACKING, effect: { kind: 'drop' }, times: 1 });
  await fireEvent.press(tracking());
  await fireEvent.press(tracking());
  // Leaves time for a repeat of the dropped request, which must not switch the consent on after
  // the second press.
  await pass(1500);
  expect(tracking()).not.toBeChecked();
  await waitFor(() => expect(account.measurementTracking).toBe('declined'));
});

test('a refused change of the consent shows what holds', async () => {
  const { account } = await openPrivacy();
  spoil({ ...TRACKING, effect: { kind: 'fail', status: 409, code: 'REFUSED' }, times: 1 });
  await fireEvent.press(tracking());
  await waitFor(() => expect(tracking()).not.toBeChecked());
  // After a refusal the account keeps 'offered'; it doesn't turn into 'declined'.
  expect(account.measurementTracking).toBe('offered');
});
