import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { WorkoutProgram } from '@/contracts/training/records';
import { onAppStateChange } from '@/platform/appState';
import type { LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { tellFailure } from '@/session/sending/tellFailure';
import { clearToast, showToast, toastLifetimeMs } from '@/session/shell/toasts';
import { lobbyLeftOpen } from './leftOpenView';
import { useLeftOpenWorkout, useResumePartial } from './useLeftOpenWorkout';

/**
 * The workout that was left open, and what the trainee does with it. An answer takes effect on the screen at once and
 * is sent when its undo has gone, at the latest when the trainee leaves.
 */
export function useLeftOpenChoice(program: WorkoutProgram | null, today: LocalDate, timeZone: string) {
  const { workout, pending, keep, discard } = useLeftOpenWorkout(timeZone);
  const { resume, resuming } = useResumePartial(workout?.sessionId);
  const [settledId, setSettledId] = useState<string | null>(null);
  const held = useRef<{ send: () => void; timer: ReturnType<typeof setTimeout> } | null>(null);

  const found = lobbyLeftOpen(workout, pending, program, today, timeZone);
  const leftOpen = found?.sessionId === settledId ? null : found;

  const sendNow = () => {
    const { current } = held;
    held.current = null;
    if (!current) return false;
    clearTimeout(current.timer);
    current.send();
    return true;
  };
  const leave = useEffectEvent(() => {
    if (sendNow()) clearToast();
  });
  useEffect(() => {
    const stopFollowing = onAppStateChange((state) => {
      if (state === 'background') leave();
    });
    return () => {
      stopFollowing();
      leave();
    };
  }, []);

  const settle = (message: string, request: (sessionId: string) => Promise<unknown>) => {
    if (!leftOpen) return;
    const { sessionId } = leftOpen;
    sendNow();
    setSettledId(sessionId);
    const send = () =>
      request(sessionId).catch((error: unknown) => {
        setSettledId(null);
        tellFailure('workout-session', 'settle what was left open', error, t('today:leftOpen.failed'));
      });
    const mine = { send, timer: setTimeout(sendNow, toastLifetimeMs(true)) };
    held.current = mine;
    showToast(message, {
      action: {
        label: t('common:actions.cancel'),
        run() {
          if (held.current !== mine) return;
          clearTimeout(mine.timer);
          held.current = null;
          setSettledId(null);
        },
      },
    });
  };
  return {
    leftOpen,
    resuming,
    keep: () => settle(t('pages:workouts.lobby.keptToast', { day: leftOpen?.day }), keep),
    discard: () => settle(t('pages:workouts.lobby.discardedToast'), discard),
    resume: () => resume(leftOpen?.index ?? null),
  };
}
