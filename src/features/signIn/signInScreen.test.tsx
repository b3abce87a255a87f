/*
 * Renders the whole screen around a fake trainee who is not signed in, and works it as a person
 * would, by its fields and buttons. The fake's `requestCode` and `verifyCode` show what was sent,
 * and the mocked router shows where the screen leads.
 */
import { act, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { FakePhone } from '@/testing/fakePhone';
import { fakeTrainee } from '@/testing/fakeTrainee';
import { SignInScreen } from './signInScreen';

const mockRouter = { replace: jest.fn(), back: jest.fn(), canGoBack: () => true };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter, useIsFocused: () => true }));
afterEach(() => jest.clearAllMocks());

/**
 * `kycStep` is what the account reports once it loads, and it decides where sign-in leads: b03
 * goes to step 07 of the onboarding.
 */
async function open(kycStep: string) {
  const trainee = fakeTrainee({ bootstrap: async () => ({ kycStep }) }, 'anonymous');
  const Trainee = trainee.wrapper;
  await render(
    <FakePhone>
      <Trainee>
        <SignInScreen />
      </Trainee>
    </FakePhone>,
  );
  return trainee;
}
const press = (id: string) => userEvent.press(screen.getByTestId(id));
async function typePhone(number: string) {
  // Empties the field first, so that a second number replaces the first and is not added to it.
  await userEvent.clear(screen.getByTestId('phone-number'));
  await userEvent.type(screen.getByTestId('phone-number'), number);
}

test('an open interview goes on where it stopped', async () => {
  const { requestCode, verifyCode } = await open('b03');
  // One digit short, so the press must send nothing.
  await typePhone('050234567');
  await press('sign-in-primary');
  expect(requestCode).not.toHaveBeenCalled();
  await typePhone('0502345678');
  await press('sign-in-primary');
  // The national 0 gives way to the country's code: 0502345678 goes out as +972502345678.
  expect(requestCode).toHaveBeenCalledWith('+972502345678');
  // The sixth digit sends the code by itself, with no press of the button in between.
  await userEvent.type(await screen.findByTestId('onboarding-otp'), '123456');
  expect(verifyCode).toHaveBeenCalledWith('+972502345678', '123456');
  await waitFor(() =>
    expect(mockRouter.replace).toHaveBeenCalledWith({ pathname: '/onboarding', params: { step: '07' } }),
  );
});

test('the number stays as it is while its code is on the way, and is still there on the way back', async () => {
  const { requestCode } = await open('complete');
  // Does nothing until `requestCode` is called, which puts the promise's resolver in its place.
  // The test thus decides when the request is answered.
  let sent = () => {};
  requestCode.mockImplementation(() => new Promise<void>((resolve) => (sent = resolve)));
  await typePhone('0502345678');
  await press('sign-in-primary');
  // Typed while the request is still open, so this digit must not get into the number.
  await userEvent.type(screen.getByTestId('phone-number'), '9');
  expect(screen.getByTestId('phone-number').props.value).toBe('050-234-5678');
  await act(() => sent());
  await screen.findByTestId('onboarding-otp');
  await userEvent.press(screen.getByLabelText('חזרה'));
  expect((await screen.findByTestId('phone-number')).props.value).toBe('050-234-5678');
  // The first way back leads from the code to the number, within the screen. Only the second one
  // leaves it through the router.
  expect(mockRouter.back).not.toHaveBeenCalled();
  await userEvent.press(screen.getByLabelText('חזרה'));
  expect(mockRouter.back).toHaveBeenCalledTimes(1);
});
