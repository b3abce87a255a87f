import { type PhoneValue, phoneRunsPastComplete } from '@/domain/phone/phoneNumber';
import { errorCode } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { mayStillGoThrough } from '@/session/sending/wasLost';

/** Shown under its field. */
type FieldError = { pattern: 'field'; field: 'phone' | 'code'; message: string };
/** Shown as a card above the primary button. */
export type ActionError = { pattern: 'action'; title: string; body: string };
export type OnboardingError = FieldError | ActionError;

export type FailureKey =
  | 'saveFailed'
  | 'partialSave'
  | 'sendCodeFailed'
  | 'rateLimited'
  | 'accountLoadFailed'
  | 'handoffCheckFailed';

export const actionError = (key: FailureKey): ActionError => ({
  pattern: 'action',
  title: t(`onboarding:failures.${key}.title`),
  body: t(`onboarding:failures.${key}.body`),
});

/** Answers of an earlier step that keep failing to save. */
export const stuckStepError = (stepLabel: string): ActionError => ({
  pattern: 'action',
  title: t('onboarding:failures.stuckStep.title', { step: stepLabel }),
  body: t('onboarding:failures.stuckStep.body'),
});

export const requestCodeFailure = (code: string | null): FailureKey =>
  code === 'RATE_LIMITED' ? 'rateLimited' : 'sendCodeFailed';

/**
 * Only who was refused is to doubt the code, be it for too many tries. One whose answer got lost may be used up: the next
 * try tells.
 */
export function codeFieldError(error: unknown): FieldError {
  const isUnanswered = mayStillGoThrough(error) && errorCode(error) !== 'RATE_LIMITED';
  const message = t(isUnanswered ? 'onboarding:errors.otpUnanswered' : 'onboarding:errors.otpInvalid');
  return { pattern: 'field', field: 'code', message };
}

/** `left` tells that the trainee left the field since its last change: before that an incomplete number is no error. */
export function phoneFieldIssue(phone: PhoneValue, valid: boolean, left: boolean): FieldError | null {
  if (valid || phone.nationalNumber.trim() === '') return null;
  if (phoneRunsPastComplete(phone)) return phoneError(t('onboarding:fields.phoneTooLong'));
  return left ? phoneError(t('onboarding:fields.phoneInvalid')) : null;
}

const phoneError = (message: string): FieldError => ({ pattern: 'field', field: 'phone', message });

export const fieldErrorMessage = (error: OnboardingError | null, field: FieldError['field']) =>
  error?.pattern === 'field' && error.field === field ? error.message : null;

export const actionErrorOf = (error: OnboardingError | null): ActionError | null =>
  error?.pattern === 'action' ? error : null;
