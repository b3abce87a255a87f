import { useState } from 'react';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { TraineeSex } from '@/contracts/account/profile';
import { type AddressChoice, addressChoice, addressGenderToken } from '@/domain/intake/addressChoice';
import { cutText } from '@/session/cutText';
import { resolveCopyAddress } from '@/session/i18n/address';

/** As many characters as the service keeps of a name. */
const NAME_MAX_LENGTH = 80;

/** Who the trainee is and has agreed to. What was answered on an earlier visit stands until it is changed. */
export function useOnboardingIdentity(account: TraineeBootstrap | undefined) {
  const [consent, setConsent] = useState<Partial<TraineeBootstrap['consent']>>({});
  const { ackAge = false, ackBoundary = false, whatsappOptIn = false } = { ...account?.consent, ...consent };
  const [typedName, setName] = useState<string | null>(null);
  const [chosenSex, setSex] = useState<TraineeSex | null>(null);
  const [chosenAddress, setAddress] = useState<AddressChoice | null>(null);
  const sex = chosenSex ?? account?.sex ?? null;
  const knownAddress = chosenAddress ? addressGenderToken(chosenAddress) : account?.addressGender;

  return {
    ackAge,
    ackBoundary,
    whatsappOptIn,
    answerConsent: (answer: typeof consent) => setConsent((known) => ({ ...known, ...answer })),
    name: typedName ?? account?.displayName ?? '',
    setName: (typed: string) => setName(cutText(typed, NAME_MAX_LENGTH)),
    sex,
    setSex,
    address: chosenAddress ?? addressChoice(account?.addressGender),
    setAddress,
    // Until we know the trainee, texts take no side.
    copyAddress: knownAddress || sex ? resolveCopyAddress(knownAddress, sex) : ('neutral' as const),
    forget() {
      setConsent({});
      setName(null);
      setSex(null);
      setAddress(null);
    },
  };
}
