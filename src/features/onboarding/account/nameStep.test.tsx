/*
 * Plays sequences of presses on the name step and checks which form of address the host ends up
 * with. The host keeps the sex and the address in state, as a real parent would, and copies the
 * address to a module variable at each render.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';
import type { TraineeSex } from '@/contracts/account/profile';
import type { AddressChoice } from '@/domain/intake/addressChoice';
import { NameGenderStep } from './nameStep';

let chosen: AddressChoice | null;

function Name() {
  const [sex, setSex] = useState<TraineeSex | null>(null);
  const [address, setAddress] = useState<AddressChoice | null>(null);
  chosen = address;
  return (
    <NameGenderStep
      name=""
      onNameChange={() => {}}
      sex={sex}
      onSexChange={setSex}
      address={address}
      onAddressChange={setAddress}
    />
  );
}

/**
 * Not a label but a mark in the lists of presses: this control is found by its test id, because
 * its text changes with the panel.
 */
const REVEAL = 'reveal';

test.each<[string, string[], AddressChoice]>([
  ['follows the sex', ['אישה', 'גבר'], 'male'],
  ['stays as chosen when the sex changes', ['גבר', REVEAL, 'נקבה', 'אישה'], 'female'],
  ['follows again once it agrees with the sex', ['גבר', REVEAL, 'נקבה', 'אישה', 'גבר'], 'male'],
  ['follows the first choice of a sex', [REVEAL, 'נקבה', 'גבר'], 'male'],
  ['goes back to the usual one with the panel', ['גבר', REVEAL, 'נקבה', REVEAL], 'male'],
])('the form of address %s', async (_, presses, address) => {
  await render(<Name />);
  for (const name of presses) {
    const control =
      name === REVEAL
        ? screen.getByTestId('onboarding-address-reveal')
        : screen.getByRole('button', { name });
    // Awaited one by one, since each press depends on the state that the last one left.
    await userEvent.press(control);
  }
  expect(chosen).toBe(address);
});
