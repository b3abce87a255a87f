import { storedText } from '@/domain/words/storedText';
import { errorCode, errorData } from '@/session/failures';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';

/** The code under which a change fails that the service's checks turned down. */
export const PLAN_EDIT_REJECTED = 'PLAN_EDIT_REJECTED';

const REASONS: Record<string, TextKey | undefined> = {
  session_would_be_empty: 'training:planEdit.sessionWouldBeEmpty',
  movement_already_in_session: 'training:planEdit.alreadyInSession',
  order_incomplete: 'training:planEdit.planChanged',
  order_moves_preparation: 'training:planEdit.planChanged',
};

const CODES: Record<string, TextKey | undefined> = {
  REBUILD_BLOCKED_BY_SESSION: 'training:planEdit.blockedBySession',
  PLAN_ALREADY_ACTIVE: 'training:planEdit.planChanged',
  NO_ACTIVE_PLAN: 'training:planEdit.noActivePlan',
  PLAN_EDIT_SCOPE_UNSUPPORTED: 'training:planEdit.todayOnlyUnavailable',
};

/** Why a change of the programme wasn't saved, and what can be done instead. */
export function planEditRefusal(error: unknown): string {
  const code = errorCode(error) ?? '';
  const { field, reason, failedChecks } = errorData(error);
  if (code === PLAN_EDIT_REJECTED) {
    // Only what a programme must not be; what merely speaks against it would confuse.
    const checks = Array.isArray(failedChecks) ? failedChecks : [];
    const why = checks.flatMap((check) => storedText(`training:planEdit.check.${check}`) ?? []);
    return [t('training:planEdit.rejected'), ...why].join(' ');
  }
  if (code === 'PLAN_EDIT_TARGET_INVALID') {
    const key = REASONS[String(reason)];
    if (key) return t(key);
    return field === 'movement'
      ? t('training:planEdit.movementUnavailable')
      : t('training:planEdit.staleTarget');
  }
  return t(CODES[code] ?? 'training:planEdit.unknownFailure');
}

/** What the service remarks on a change that it has saved; null for nothing. */
export const planEditAdvice = (advisories: readonly string[]): string | null =>
  advisories.flatMap((code) => storedText(`training:planEdit.advice.${code}`) ?? []).join(' ') || null;
