/*
 * Handles what signed-in trainees change about themselves: name and sex, avatar, and the pregnancy
 * cap. The handlers write straight to the trainee in the context. An avatar takes two calls: the
 * start reserves a photo key and keeps it on the trainee, and the confirmation turns that key into
 * the avatar once its photo is there.
 */
import { clock } from '../clock';
import { signedIn } from '../procedures';
import { foodPreferences } from './foodPreferences';
import { passStep } from './intake/intakeSteps';
import { hasPhoto, photoUrl, reservePhoto } from './nutrition/photos';
import { pregnancyCapOf } from './nutrition/targets';

const { profile: procedures } = signedIn;

const UPLOAD_MS = 10 * 60 * 1000;

const avatarUploadStart = procedures.avatarUploadStart.handler(({ context: { trainee, origin } }) => {
  const key = reservePhoto();
  // One key is kept per trainee, so a second start replaces the first, and a confirmation then
  // looks for the newer photo only.
  trainee.avatarUpload = key;
  const expiresAt = new Date(clock.now().getTime() + UPLOAD_MS).toISOString();
  return { key, url: photoUrl(origin, key), expiresAt };
});

const avatarUploadConfirm = procedures.avatarUploadConfirm.handler(({ context: { trainee, origin } }) => {
  const { avatarUpload } = trainee;
  if (!avatarUpload || !hasPhoto(avatarUpload)) return { status: 'not_uploaded' as const };
  const url = photoUrl(origin, avatarUpload);
  trainee.account.avatar = { url, updatedAt: clock.now().toISOString() };
  return { status: 'confirmed' as const, avatar: { url, blurhash: null } };
});

const avatarRemove = procedures.avatarRemove.handler(({ context: { trainee } }) => {
  trainee.account.avatar = null;
  return { ok: true as const };
});

const save = procedures.save.handler(({ input, context: { trainee }, errors }) => {
  // A refused step throws before the assignment below, so name and sex stay as they were.
  if (!passStep(trainee, 'b02')) throw errors.KYC_STEP_OUT_OF_ORDER();
  const { displayName, sex, gender } = input;
  Object.assign(trainee.account, {
    displayName,
    sex,
    addressGender: gender ?? trainee.account.addressGender,
  });
  return { ok: true as const };
});

const pregnancyCap = procedures.pregnancyCap.handler(({ context }) => ({
  cap: pregnancyCapOf(context.trainee),
}));

const endPregnancyCap = procedures.endPregnancyCap.handler(({ context: { trainee } }) => {
  // Has to be read before the cap is cleared, or the answer would be false even for a cap that
  // this call ends.
  const ended = pregnancyCapOf(trainee) !== null;
  trainee.pregnancyCap = null;
  return { ended };
});

export const profile = {
  ...foodPreferences,
  save,
  avatarUploadStart,
  avatarUploadConfirm,
  avatarRemove,
  pregnancyCap,
  endPregnancyCap,
};
