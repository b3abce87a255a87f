import type { TraineeAddressGender, TraineeSex } from '@/contracts/account/profile';

/** How Hebrew texts address the trainee. */
export type CopyAddress = TraineeAddressGender;
export type AddressSuffix = 'Masculine' | 'Feminine' | 'Neutral';

const SUFFIXES: Record<CopyAddress, AddressSuffix> = {
  masculine: 'Masculine',
  feminine: 'Feminine',
  neutral: 'Neutral',
};

/** The form the trainee chose, else the one of their sex. */
export const resolveCopyAddress = (
  addressGender: CopyAddress | null | undefined,
  sex: TraineeSex | null | undefined,
): CopyAddress => addressGender ?? (sex === 'f' ? 'feminine' : 'masculine');

/** What ends the key of a text that addresses the trainee. */
export const addressSuffix = (
  addressGender: CopyAddress | null | undefined,
  sex?: TraineeSex | null,
): AddressSuffix => SUFFIXES[resolveCopyAddress(addressGender, sex)];

export const profileCopyAddress = (
  profile: { addressGender: CopyAddress | null; sex: TraineeSex | null } | null | undefined,
): CopyAddress => resolveCopyAddress(profile?.addressGender, profile?.sex);
