/*
 * Holds the words of the programme screens and chooses the notice for a refused programme. The
 * constants call t once, when the module loads, and keep the text they got then. For a refusal,
 * the reason picks an entry of a table, and the failed checks may then replace its detail or the
 * whole notice: safety comes first, then time and volume alone, then time among other checks. A
 * reason that has no entry and meets none of these rules ends at the general notice.
 */
import type { ProgramRefusalReason } from '@/contracts/training/generation';
import { isScreeningCheck } from '@/contracts/training/limits';
import { t } from '@/session/i18n/t';

/** What stands in place of a programme, and the way on. */
export interface ProgramNoticeCopy {
  title: string;
  detail: string;
  /** "answer" leads to the answers that are missing. */
  action: { kind: 'retry' | 'answer'; label: string } | null;
}

export const PROGRAM_SCREEN_TITLE = t('training:program.screenTitle');
export const PROGRAM_BACK_LABEL = t('common:actions.back');
export const PROGRAM_RHYTHM_NOTE_DAYS = t('training:program.rhythmNoteDays');
export const PROGRAM_RHYTHM_NOTE_ORDER = t('training:program.rhythmNoteOrder');
export const PROGRAM_RHYTHM_TRAINING_LABEL = t('training:program.rhythmTrainingLabel');
export const PROGRAM_RHYTHM_REST_LABEL = t('training:program.rhythmRestLabel');
export const PROGRAM_NEXT_TODAY = t('training:program.nextToday');
export const PROGRAM_NEXT_TOMORROW = t('training:program.nextTomorrow');
/**
 * The rest day reuses the rhythm's label, which therefore has to be declared above: a const that
 * is read before its declaration throws while the module loads.
 */
export const PROGRAM_WEEK_STATE_LABELS = {
  done: t('pages:workouts.doneDetail'),
  today: t('training:program.weekStateToday'),
  planned: t('training:program.weekStatePlanned'),
  partial: t('pages:workouts.lobby.daySavedMid'),
  missed: t('pages:workouts.lobby.dayMissed'),
  skipped: t('pages:workouts.lobby.daySkipped'),
  before: t('pages:workouts.lobby.dayBefore'),
  rest: PROGRAM_RHYTHM_REST_LABEL,
} as const;
export const PROGRAM_PLAN_SUPERSEDED_NOTICE = t('training:program.planSupersededNotice');
export const PROGRAM_STALE_PLAN_DISMISS_LABEL = t('common:actions.notNow');
export const PROGRAM_RAMP_UP_PREFIX = t('training:program.rampUpPrefix');
export const PROGRAM_EMPTY_SESSION_NOTE = t('training:program.emptySessionNote');

export const PROGRAM_ABSENT_COPY: ProgramNoticeCopy = {
  title: t('training:program.notice.absent.title'),
  detail: t('training:program.notice.absent.detail'),
  action: { kind: 'retry', label: t('training:program.notice.absent.label') },
};

export const PROGRAM_THROTTLED_COPY: ProgramNoticeCopy = {
  title: t('training:program.notice.throttled.title'),
  detail: t('training:program.notice.throttled.detail'),
  action: null,
};

export const PROGRAM_UNAVAILABLE_COPY: ProgramNoticeCopy = {
  title: t('training:program.notice.unavailable.title'),
  detail: t('training:program.notice.unavailable.detail'),
  action: null,
};

export const PROGRAM_OFFLINE_COPY: ProgramNoticeCopy = {
  title: t('training:program.notice.offline.title'),
  detail: t('training:program.notice.offline.detail'),
  action: { kind: 'retry', label: t('common:actions.retry') },
};

/**
 * The spread comes first, so that the title and detail below win over those of the programme. What
 * is left of it is the retry action.
 */
export const WORKOUT_OFFLINE_COPY: ProgramNoticeCopy = {
  ...PROGRAM_OFFLINE_COPY,
  title: t('training:program.notice.offlineWorkout.title'),
  detail: t('training:program.notice.offlineWorkout.detail'),
};

export const PROGRAM_REST_COPY: ProgramNoticeCopy = {
  title: t('training:program.notice.rest.title'),
  detail: t('training:program.notice.rest.detail'),
  action: null,
};

export const PROGRAM_STALE_PLAN_COPY: ProgramNoticeCopy = {
  title: t('training:program.stalePlanTitle'),
  detail: t('training:program.notice.stalePlan.detail'),
  action: { kind: 'retry', label: t('training:program.notice.stalePlan.label') },
};

/**
 * Shares its title with the plain stale notice and differs in the detail and in the label of its
 * action, so both have to be kept in step when the title changes.
 */
export const PROGRAM_STALE_PLAN_BLOCKED_COPY: ProgramNoticeCopy = {
  title: t('training:program.stalePlanTitle'),
  detail: t('training:program.notice.stalePlanBlocked.detail'),
  action: { kind: 'retry', label: t('training:program.notice.stalePlanBlocked.label') },
};

/**
 * The keys are made from the reason, so each reason needs a title and a detail of its own under
 * the refusal notices. The label of an action isn't derived here: the caller passes it in, and a
 * reason given without an action offers no way on.
 */
const refusal = (
  reason: ProgramRefusalReason,
  action: ProgramNoticeCopy['action'] = null,
): ProgramNoticeCopy => ({
  title: t(`training:program.notice.refusal.${reason}.title`),
  detail: t(`training:program.notice.refusal.${reason}.detail`),
  action,
});

/**
 * The Record type makes a reason without an entry a compile error. The entries are handed out as
 * they are, so whoever wants other words must copy one, as programRefusalCopy does, and never
 * write to it.
 */
export const PROGRAM_REFUSAL_COPY: Record<ProgramRefusalReason, ProgramNoticeCopy> = {
  validation_failed: refusal('validation_failed', {
    kind: 'retry',
    label: t('training:program.notice.refusal.validation_failed.label'),
  }),
  regeneration_exhausted: refusal('regeneration_exhausted', {
    kind: 'retry',
    label: t('training:program.notice.refusal.regeneration_exhausted.label'),
  }),
  no_eligible_template: refusal('no_eligible_template', {
    kind: 'retry',
    label: t('training:program.notice.refusal.no_eligible_template.label'),
  }),
  sessions_per_week_unsupported: refusal('sessions_per_week_unsupported'),
  invalid_request: refusal('invalid_request', {
    kind: 'answer',
    label: t('training:program.notice.refusal.invalid_request.label'),
  }),
  catalogue_unavailable: refusal('catalogue_unavailable'),
};

/** The check of a session's length. */
export const TOO_LONG = 'session_duration';
/**
 * Failed checks arrive as plain strings, so a misspelt code here wouldn't fail to compile; the
 * rules on time and volume would just stop matching.
 */
const TOO_LITTLE_VOLUME = 'group_below_floor';

/** Whether nothing failed but the time of a session and the work that fits into it. */
export const onlyTimeAndVolume = (failedChecks: readonly string[]): boolean =>
  failedChecks.length > 0 && failedChecks.every((code) => code === TOO_LONG || code === TOO_LITTLE_VOLUME);

/**
 * Gives null where no screening check failed, which lets the caller go on to its next rule.
 * Otherwise two questions pick one of four texts: whether the session was too long as well, and
 * whether all attempts were used up. With safety_constraints and session_duration after
 * regeneration_exhausted, it is the text for exhausted, safety and duration together. Further
 * failed checks aren't mentioned.
 */
export function safetyRefusalDetail(failedChecks: readonly string[], exhausted: boolean): string | null {
  if (!failedChecks.some(isScreeningCheck)) return null;
  if (failedChecks.includes(TOO_LONG)) {
    return exhausted
      ? t('training:program.notice.refusal.exhaustedSafetyAndDurationDetail')
      : t('training:program.notice.refusal.safetyAndDurationDetail');
  }
  return exhausted
    ? t('training:program.notice.refusal.exhaustedSafetyDetail')
    : t('training:program.notice.refusal.safetyDetail');
}

/** Words a refusal. A newer service may give reasons and checks that this app doesn't know. */
export function programRefusalCopy(reason: string, failedChecks: readonly string[] = []): ProgramNoticeCopy {
  // Widened on purpose: the reason is any string here, and the undefined in the type forces the
  // code below to deal with one that has no entry.
  const known: Record<string, ProgramNoticeCopy | undefined> = PROGRAM_REFUSAL_COPY;
  const copy = known[reason];
  const safety = safetyRefusalDetail(failedChecks, reason === 'regeneration_exhausted');
  // Must stay ahead of the rules on time, or a safety refusal that is also too long would be told
  // as a matter of time among others. Only the detail changes; the title and the action remain
  // those of the reason. A reason without an entry goes on to the rules below.
  if (copy && safety) return { ...copy, detail: safety };

  // Looks at the checks alone, so it also serves a reason that has no entry. A known reason loses
  // its own title and action: invalid_request with group_below_floor no longer leads to the
  // answers. An empty list doesn't count as time and volume alone.
  if (onlyTimeAndVolume(failedChecks)) {
    const both = failedChecks.includes(TOO_LONG) && failedChecks.includes(TOO_LITTLE_VOLUME);
    return {
      title: t('training:programRecovery.conflictTitle'),
      detail: both
        ? t('training:programRecovery.durationAndVolumeDetail')
        : t('training:programRecovery.conflictDetail'),
      action: null,
    };
  }
  // Time and volume alone have returned above, so some other check failed too, as with
  // session_duration and movement_balance. The title and action of the reason stay.
  if (copy && failedChecks.includes(TOO_LONG)) {
    return { ...copy, detail: t('training:program.notice.refusal.durationAndOtherChecksDetail') };
  }
  // Hands back the shared object itself, also when checks failed that have no words here, such as
  // movement_balance alone.
  return copy ?? PROGRAM_UNAVAILABLE_COPY;
}

/**
 * Only null stands for no rest; any string is put into the caption as it comes.
 */
export const programSupersetCaption = (rest: string | null): string =>
  rest === null
    ? t('training:program.supersetCaptionNoRest')
    : t('training:program.supersetCaption', { rest });
