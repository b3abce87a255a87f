/*
 * Turns a refusal into the first message for the coach. causeOf picks one main cause, and
 * programRefusalDraft adds short sentences for failed checks which that cause does not cover.
 */
import type { ProgramRefusalReason } from '@/contracts/training/generation';
import { isScreeningCheck } from '@/contracts/training/limits';
import { onlyTimeAndVolume, TOO_LONG } from '@/domain/program/programCopy';
import { t } from '@/session/i18n/t';

/** Refusals that another wish, or a word with the coach, can turn. */
export const PROGRAM_REFUSAL_REASONS_FOR_UMO: readonly ProgramRefusalReason[] = [
  'validation_failed',
  'regeneration_exhausted',
  'no_eligible_template',
  'sessions_per_week_unsupported',
];

const BODY_LIMITS = 'safety_constraints';

/**
 * The first match wins, and failed checks go before the reason. 'sessions_per_week_unsupported'
 * with nothing but 'session_duration' failed is therefore told as a matter of time, as the test
 * expects.
 */
function causeOf(reason: ProgramRefusalReason, failedChecks: readonly string[]) {
  if (failedChecks.includes(BODY_LIMITS)) return 'bodyLimits';
  if (failedChecks.some(isScreeningCheck)) return 'safety';
  if (onlyTimeAndVolume(failedChecks)) return 'timeAndVolume';
  if (reason === 'sessions_per_week_unsupported') return 'sessionsPerWeek';
  if (reason === 'no_eligible_template') return 'noTemplate';
  return 'checks';
}

/** What the trainee may send to the coach about a refusal. */
export function programRefusalDraft(
  reason: ProgramRefusalReason,
  failedChecks: readonly string[] = [],
): string {
  const cause = causeOf(reason, failedChecks);
  const told =
    cause === 'bodyLimits'
      ? (check: string) => check === BODY_LIMITS
      : cause === 'safety'
        ? isScreeningCheck
        : () => true;
  // What the main cause leaves unsaid. For 'safety_constraints', 'equipment_fit' and
  // 'session_duration' the cause is bodyLimits, so the last two stay here and add one sentence
  // each. Causes other than bodyLimits and safety count as telling everything, which leaves this
  // empty.
  const untold = failedChecks.filter((check) => !told(check));
  const parts = [
    t(`training:programRecovery.askUmoCause.${cause}`),
    ...(untold.includes(TOO_LONG) ? [t('training:programRecovery.askUmoAlso.time')] : []),
    ...(untold.some((check) => check !== TOO_LONG) ? [t('training:programRecovery.askUmoAlso.other')] : []),
  ];
  return t('training:programRecovery.askUmoDraft', { cause: parts.join(' ') });
}
