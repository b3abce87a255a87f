/*
 * Moves reminders to train when the programme's weekdays change. The days worked out from the
 * training are compared with those noted at the last run; if a reminder is affected, the update is
 * sent first and the new days are noted after it. A failed update thus leaves the old note, and
 * the next return of the app tries again.
 */
import { hashKey } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { Reminders } from '@/contracts/settings/reminders';
import type { Training } from '@/contracts/training/records';
import { nowAndOnAppReturn } from '@/platform/appState';
import { keptState, useKeptState } from '@/session/keptState';
import { heedFailure } from '@/session/sending/tellFailure';
import { asUpdate, withTrainingDays } from './reminderDraft';
import { workoutReminderDays } from './trainingDays';
import { useUpdateReminders } from './useReminders';

/** The programme's days by which the reminders to train were set last. */
const remindedDays = keptState<readonly number[] | null>('remindedDays', {
  initial: null,
  parse: (stored) => (Array.isArray(stored) ? stored.filter(Number.isInteger) : null),
});

/** Reminders to train that stand on the programme's days go along when those change, on whatever page or phone. */
export function useRemindersFollowTraining(
  reminders: Reminders | undefined,
  training: Training | undefined,
): void {
  const [before, note, isRead] = useKeptState(remindedDays);
  const { mutateAsync: update } = useUpdateReminders();
  const sessionCount = training?.program?.sessions.length ?? 0;
  // As a text it is compared by value in the effect. Without sessions it is empty, and the
  // reminders stay as they are.
  const daysText = workoutReminderDays(sessionCount, training?.preferredTrainingDays ?? []).join();

  useEffect(() => {
    // Until the note is read, before is null like on a first run, and a change of days would be
    // missed.
    if (!isRead || !reminders || !daysText || daysText === before?.join()) return;
    const now = daysText.split(',').map(Number);
    async function follow(stored: Reminders): Promise<void> {
      const days = before && { before, now };
      if (days && hashKey([withTrainingDays(stored, days)]) !== hashKey([asUpdate(stored)])) {
        // The days are applied to what the service holds by then, not to the list seen here.
        await update((latest) => withTrainingDays(latest, days));
      }
      note(() => now);
    }
    return nowAndOnAppReturn(() => {
      follow(reminders).catch((error: unknown) =>
        heedFailure('reminders', 'follow the training days', error),
      );
    });
  }, [isRead, reminders, daysText, before, update, note]);
}
