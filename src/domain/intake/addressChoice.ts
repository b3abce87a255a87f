import type { CopyAddress } from '@/session/i18n/address';

/** The form of address as the name step offers it. */
export type AddressChoice = 'male' | 'female';

export const addressGenderToken = (address: AddressChoice): CopyAddress =>
  address === 'male' ? 'masculine' : 'feminine';

export function addressChoice(address: CopyAddress | null | undefined): AddressChoice | null {
  if (address === 'masculine') return 'male';
  return address === 'feminine' ? 'female' : null;
}
