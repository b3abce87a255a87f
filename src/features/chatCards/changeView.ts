/*
 * Turns a proposal into the words and figures that its card shows, without drawing anything. A
 * proposal with details of today's session gets a title by unit, a figure and perhaps a note; one
 * without them is told through its before and after sentences. The label and both approval texts
 * are chosen first and shared by the two paths.
 */
import type { WorkoutProposalCard } from '@/contracts/chat/messages';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { t } from '@/session/i18n/t';

interface ChangeView {
  label: string;
  title: string;
  /** How much is left of the session. */
  figure: { value: string; unit: string } | null;
  /** How much it was. */
  was: { value: string; counts: 'minutes' | 'sets' } | null;
  /**
   * Set only when there are no details of today; with them, the earlier amount goes into was
   * instead.
   */
  beforeLine: string | null;
  note: string | null;
  approve: string;
  /** Once it is approved. */
  applied: string;
}

/**
 * Each pair is read by position: first the title that takes a session name, then the one for a
 * session without a name.
 */
const TITLES = {
  minutes: ['app:chatCards.change.titleShort', 'app:chatCards.change.titleShortGeneric'],
  sets: ['app:chatCards.change.titleLight', 'app:chatCards.change.titleLightGeneric'],
} as const;

/** What a proposal says of itself. */
export function changeView({ today, scope, beforeHe, afterHe }: WorkoutProposalCard): ChangeView {
  // A proposal may be for today only and still carry no session details. It then gets today's
  // label and buttons but the before and after sentences below.
  const isToday = today !== null || scope === 'today_only';
  const words = {
    label: t(isToday ? 'app:chatCards.change.labelToday' : 'app:chatCards.change.labelPlan'),
    approve: t(isToday ? 'app:chatCards.change.approveToday' : 'app:chatCards.change.approve'),
    applied: t(isToday ? 'app:chatCards.change.appliedToday' : 'app:chatCards.change.applied'),
  };
  if (!today) {
    const beforeLine = t('app:chatCards.change.was', { before: beforeHe });
    return { ...words, title: afterHe, figure: null, was: null, beforeLine, note: null };
  }
  const { unit, sessionName, after, before, requestedMinutes, oneSetLessEach } = today;
  const [named, generic] = TITLES[unit];
  // Tells the trainee when the session is still longer than was asked: 20 requested against 30
  // left gives a note with 20, while 30 against 30 gives none. Sets are never compared with
  // requested minutes.
  const isUnmet = unit === 'minutes' && requestedMinutes !== null && requestedMinutes < after;
  const unmet = isUnmet ? t('app:chatCards.change.unmet', { n: requestedMinutes }) : null;
  return {
    ...words,
    title: sessionName === null ? t(generic) : t(named, { name: sessionName }),
    figure: {
      value: String(after),
      unit: unit === 'minutes' ? SESSION_COPY.minutesUnit : t('common:labels.sets'),
    },
    was: before === null ? null : { value: String(before), counts: unit },
    beforeLine: null,
    note: unit === 'sets' && oneSetLessEach ? t('app:chatCards.change.oneSetLess') : unmet,
  };
}
