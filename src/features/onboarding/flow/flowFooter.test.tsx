/*
 * Draws the footer with a flow of plain values and checks what a press, an error and a touch lead
 * to. A helper supplies a flow that is ready to go on, and each test overrides just the fields it
 * is about. The two press handlers are shared mocks, so their calls are cleared before each test.
 */
import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Keyboard } from 'react-native';
import { STEP } from '@/domain/intake/steps';
import { actionError, codeFieldError } from '@/features/signIn/errors';
import { FakePhone } from '@/testing/fakePhone';
import { OnboardingFlowFooter } from './flowFooter';

type Flow = ComponentProps<typeof OnboardingFlowFooter>['flow'];
const onPrimaryPress = jest.fn();
const showMissing = jest.fn();
beforeEach(() => jest.clearAllMocks());

const draw = (state: Partial<Flow>) =>
  render(
    <OnboardingFlowFooter
      flow={{
        stepId: STEP.name,
        busy: false,
        primaryDisabled: false,
        primaryLabel: 'ממשיכים',
        onPrimaryPress,
        error: null,
        dismissError: () => {},
        missingChoice: null,
        showMissing,
        ...state,
      }}
    />,
    { wrapper: FakePhone },
  );

test.each([
  ['goes on', {}, 1, 0],
  ['leads to what is missing while disabled', { primaryDisabled: true }, 0, 1],
  ['does nothing while busy', { primaryDisabled: true, busy: true }, 0, 0],
])('a press on the button %s', async (_, state, goneOn, shown) => {
  await draw(state);
  // While the button is blocked, a pressable with the same label lies over it. `getByRole` fails
  // on two matches, so this also checks that only one of them is offered.
  await userEvent.press(screen.getByRole('button', { name: 'ממשיכים' }));
  expect(onPrimaryPress).toHaveBeenCalledTimes(goneOn);
  expect(showMissing).toHaveBeenCalledTimes(shown);
});

test.each([
  ['an error of a field stays with its field', codeFieldError({ code: 'INVALID_OTP' }), 0],
  ['any other stands over the button', actionError('saveFailed'), 1],
])('%s', async (_, error, cards) => {
  await draw({ error });
  // `actionErrorOf` gives nothing for an error of a field, so no card is drawn for it.
  expect(screen.queryAllByTestId('onboarding-error-card')).toHaveLength(cards);
});

test.each([
  ['takes the food in that is being typed', STEP.nutrition, 1],
  ['leaves the keyboard up for the code', STEP.phone, 0],
] as const)('a touch of the button %s', async (_, stepId, times) => {
  // Has to stand before `draw`, because the button picks up `Keyboard.dismiss` while it renders.
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  await draw({ stepId });
  await fireEvent(screen.getByTestId('onboarding-primary-touch'), 'touchStart');
  expect(dismiss).toHaveBeenCalledTimes(times);
  dismiss.mockRestore();
});
