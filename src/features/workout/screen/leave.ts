import { t } from '@/session/i18n/t';

/** Why the live workout closed by itself. The trainee is told of the last two. */
type LeaveReason = 'never-opened' | 'emptied' | 'plan-rebuilt' | 'closed-elsewhere';

interface Surroundings {
  /** There was something to show. */
  opened: boolean;
  live: boolean;
  /** It no longer belongs to any session of the programme. */
  detached: boolean;
}

export function focusLeaveReason({ opened, live, detached }: Surroundings): LeaveReason {
  if (!opened) return 'never-opened';
  if (!live) return 'closed-elsewhere';
  return detached ? 'plan-rebuilt' : 'emptied';
}

export const noticedLeave = (reason: string | null | undefined): LeaveReason | null =>
  reason === 'closed-elsewhere' || reason === 'plan-rebuilt' ? reason : null;

export function focusLeaveNotice(reason: string | null | undefined): string | null {
  if (reason === 'closed-elsewhere') return t('training:session.focus.leftClosedElsewhere');
  return reason === 'plan-rebuilt' ? t('training:session.focus.leftPlanRebuilt') : null;
}

export const focusLeaveTone = (reason: string | null | undefined): 'caution' | 'info' =>
  reason === 'closed-elsewhere' ? 'caution' : 'info';
