import { signedIn } from '../procedures';
import { foodPreferences } from './foodPreferences';
import { passStep } from './intake/intakeSteps';

const { profile: procedures } = signedIn;

// Pictures aren't kept here yet.
const avatarUploadStart = procedures.avatarUploadStart.handler(({ errors }) => {
  throw errors.AVATAR_STORAGE_UNAVAILABLE();
});
const avatarUploadConfirm = procedures.avatarUploadConfirm.handler(({ errors }) => {
  throw errors.AVATAR_STORAGE_UNAVAILABLE();
});

const save = procedures.save.handler(({ input, context: { trainee }, errors }) => {
  if (!passStep(trainee, 'b02')) throw errors.KYC_STEP_OUT_OF_ORDER();
  const { displayName, sex, gender } = input;
  Object.assign(trainee.account, {
    displayName,
    sex,
    addressGender: gender ?? trainee.account.addressGender,
  });
  return { ok: true as const };
});

export const profile = { ...foodPreferences, save, avatarUploadStart, avatarUploadConfirm };
