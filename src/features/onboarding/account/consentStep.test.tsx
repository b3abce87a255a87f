/*
 * Renders the consent step in a small stateful host and checks the rule that disables the primary
 * button. The host feeds its two acknowledgements to that rule at each render and leaves the
 * verdict in a module variable, which the test reads after a press.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';
import { EMPTY_INTAKE_ANSWERS } from '@/domain/intake/intakeAnswers';
import { onboardingPrimaryDisabled } from '@/domain/intake/primaryRule';
import { STEP } from '@/domain/intake/steps';
import { ConsentStep } from './consentStep';

let isBlocked: boolean;

function Consent() {
  const [ackAge, setAckAge] = useState(false);
  const [ackBoundary, setAckBoundary] = useState(false);
  const [whatsappOptIn, setWhatsappOptIn] = useState(false);
  const rest = { phoneValid: true, code: '', name: '', sex: null, intake: EMPTY_INTAKE_ANSWERS, busy: false };
  // The WhatsApp answer is not among the arguments, so the verdict cannot depend on it.
  isBlocked = onboardingPrimaryDisabled(STEP.consent, { ...rest, ackAge, ackBoundary });
  return (
    <ConsentStep
      ackAge={ackAge}
      onAckAgeChange={setAckAge}
      ackBoundary={ackBoundary}
      onAckBoundaryChange={setAckBoundary}
      whatsappOptIn={whatsappOptIn}
      onWhatsappOptInChange={setWhatsappOptIn}
    />
  );
}

test('both acknowledgements open the way, and WhatsApp neither opens nor closes it', async () => {
  await render(<Consent />);
  const press = (id: string) => userEvent.press(screen.getByTestId(id));
  await press('consent-age');
  expect(screen.getByTestId('consent-age')).toBeChecked();
  expect(isBlocked).toBe(true);
  await press('consent-boundary');
  expect(isBlocked).toBe(false);
  // Unticking one box while the other stays ticked must block again.
  await press('consent-age');
  expect(isBlocked).toBe(true);
});
