/*
 * Opens the flow at the summary while the trainee's answers can't be read, and checks that the
 * press on the button reads them again instead of bringing up the page about notifications.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { moment } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { OnboardingFlow } from './onboardingFlow';

jest.mock('expo-router', () => ({
  useRouter: () => ({ replace: () => {}, setParams: () => {} }),
  useIsFocused: () => true,
}));
// With `askable` the page would come up if the press went through the gate, so its absence at the
// end means something.
jest.mock('@/domain/notifications/notificationPermission', () => ({
  notificationPermission: { read: async () => 'askable', request: async () => 'granted' },
  markNotificationPromptSeen: async () => {},
}));

test('answers that could not be read are read again before notifications are asked for', async () => {
  const trainee = traineeWith('noProgram');
  trainee.account.kycStep = 'summary';
  // Only the reading of the answers is refused; the rest of the service goes on answering.
  spoil({ procedure: 'kyc.answers.get', effect: { kind: 'fail', status: 409, code: 'REFUSED' } });
  const { wrapper } = await openApp(trainee);
  await render(<OnboardingFlow step={undefined} holdExit={() => () => {}} />, { wrapper });
  await moment();
  mend();
  await fireEvent.press(screen.getByLabelText('לנסות שוב'));
  await moment();
  await waitFor(() => expect(screen.queryByLabelText('לנסות שוב')).toBeNull());
  expect(screen.queryByTestId('pre-ask-allow')).toBeNull();
});
