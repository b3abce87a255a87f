/*
 * Joins the left-open workout with the trainee's answers to it. Keeping or discarding hides the
 * workout at once and holds the request back while the toast offers an undo; resuming goes out
 * directly.
 */
import { useEffect } from 'react';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { leftOpenAnswer } from './leftOpenAnswer';
import { lobbyLeftOpen } from './leftOpenView';
import { useLeftOpenWorkout, useResumePartial } from './useLeftOpenWorkout';

/** The workout that was left open, and what the trainee does with it, with a way back from each answer. */
export function useLeftOpenChoice(program: WorkoutProgram | null, today: LocalDate, timeZone: string) {
  const { workout, pending, keep, discard } = useLeftOpenWorkout(timeZone);
  const { resume, resuming } = useResumePartial(workout?.sessionId);
  const answer = useSessionObject(leftOpenAnswer);
  // The cleanup sends a held answer as soon as the page unmounts, without waiting for the toast to
  // end.
  useEffect(() => answer.leave, [answer]);
  const leftOpen = lobbyLeftOpen(workout, pending, program, today, timeZone);

  const settle = (message: string, request: (sessionId: string) => Promise<unknown>) => {
    // Once an answer is held, leftOpen becomes null, so a second press finds nothing to settle.
    if (!leftOpen) return;
    const { sessionId } = leftOpen;
    // If the request fails, clearing the settled id brings the workout back into view.
    const undo = answer.hold(sessionId, () => request(sessionId).catch(() => answer.settledId.set(null)));
    showToast(message, { action: { label: t('common:actions.cancel'), run: undo } });
  };
  return {
    leftOpen,
    resuming,
    keep: () => settle(t('pages:workouts.lobby.keptToast', { day: leftOpen?.day }), keep),
    discard: () => settle(t('pages:workouts.lobby.discardedToast'), discard),
    resume: () => resume(leftOpen?.index ?? null),
  };
}
