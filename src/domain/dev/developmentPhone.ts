import { developmentTesterPhone as testerPhoneAt } from '@/contracts/shared/phoneNumbers';
import { formatPhoneInput, INITIAL_PHONE_VALUE, type PhoneValue } from '@/domain/phone/phoneNumber';
import { developmentLoginConfig } from '@/session/developmentLogin';
import { isDevEnvironment } from '@/session/isDevEnvironment';

/** What the phone field begins with: beside the development tools, the phone that signs in without a texted code. */
export function developmentPhoneValue(): PhoneValue {
  const phone = isDevEnvironment() && developmentLoginConfig()?.phones[0];
  if (!phone) return INITIAL_PHONE_VALUE;
  const { country, nationalNumber } = formatPhoneInput(phone, INITIAL_PHONE_VALUE.country);
  return { country, nationalNumber };
}

/** A number that signs in the same way; null in a build without development login. */
export const developmentTesterPhone = (): string | null => developmentLoginConfig() && testerPhoneAt(0);
