/*
 * Runs the changes behind the reminder settings: saving and deleting from the sheet, and the
 * switch for all reminders. Each passes through alone, which ignores a change that comes while
 * another is under way. Saving and deleting also pass through settle, which ties the outcome to
 * the editor it began with, so a late answer neither closes nor marks a sheet opened since. Saving
 * settles the notification permission before it stores anything.
 */
import { useEffect, useRef, useState } from 'react';
import type { Reminder } from '@/contracts/settings/reminders';
import type { NotificationPermission } from '@/domain/notifications/useNotificationPermission';
import { changesOf, type ReminderDraft, withEnabled } from '@/domain/reminders/reminderDraft';
import { useUpdateReminders } from '@/domain/reminders/useReminders';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { showToast } from '@/session/shell/toasts';

/** One reminder being edited, from opening the sheet to closing it; null for a new one. */
interface Editor {
  reminder: Reminder | null;
  /**
   * Made once on opening, so a second try after a failure works with the same changes.
   */
  changes: ReturnType<typeof changesOf>;
}

type Problem = 'permission' | 'unavailable' | 'failed';

const tellNotSaved = () => showToast(t('app:settings.reminderSaveFailed'), { tone: 'failure' });

/** Changes of the reminders, one after another: each of them saves the whole list. */
export function useReminderChanges(permission: NotificationPermission) {
  const update = useUpdateReminders();
  const [editor, setEditor] = useState<Editor | null>(null);
  // Carries its editor, so the message goes by itself when the sheet closes or another opens.
  const [problem, setProblem] = useState<{ of: Editor; what: Problem } | null>(null);
  /** What a change is under way for; the switch of all reminders has no editor. */
  const [underWay, setUnderWay] = useState<{ of: Editor | null } | null>(null);
  // A ref beside the state: two presses before the next render would both read the old state, but
  // the second already finds this set.
  const busy = useRef(false);
  // Lets a running change see which editor is open now, as its closure still holds the one it
  // started with. After unmounting it is null, and a failure is told by a toast.
  const shown = useRef<Editor | null>(null);
  useEffect(() => {
    shown.current = editor;
    return () => {
      shown.current = null;
    };
  }, [editor]);

  async function alone(of: Editor | null, work: () => Promise<void>): Promise<void> {
    if (busy.current) return;
    busy.current = true;
    setUnderWay({ of });
    // The work has to catch its own failures: a rejection would skip the next lines, and later
    // changes would be ignored.
    await work();
    busy.current = false;
    setUnderWay(null);
  }

  /** Closes the sheet and says `done`, or tells there what went wrong; another one may be open by then. */
  const settle = (of: Editor, done: string, work: () => Promise<Problem | null>) =>
    alone(of, async () => {
      setProblem(null);
      let what: Problem | null = null;
      try {
        what = await work();
      } catch (error) {
        if (!heedFailure('settings', 'change a reminder', error)) return;
        what = 'failed';
      }
      if (!what) {
        setEditor((open) => (open === of ? null : open));
        showToast(done);
      } else if (shown.current === of) setProblem({ of, what });
      else tellNotSaved();
    });

  return {
    editor,
    problem: problem && problem.of === editor ? problem.what : null,
    isBusy: underWay !== null,
    isSaving: editor !== null && underWay?.of === editor,
    edit: (reminder: Reminder | null) => setEditor({ reminder, changes: changesOf(reminder) }),
    close: () => setEditor(null),

    turn: (on: boolean) =>
      alone(null, async () => {
        // Switching off, or a permission in any other state, goes straight to storing.
        const isAsked = on && permission.state === 'askable';
        try {
          if (isAsked) {
            const answer = await permission.request();
            if (answer !== 'granted') return;
          }
          await update.mutateAsync((stored) => withEnabled(stored, on));
        } catch (error) {
          // The switch stands where it stood.
          if (heedFailure('settings', 'turn reminders on or off', error)) tellNotSaved();
        }
      }),

    async save(draft: ReminderDraft) {
      const of = editor;
      if (!of || permission.state === null) return;
      await settle(of, t('app:settings.reminderSaved'), async () => {
        let state = permission.state;
        // An unavailable state is read anew first, and the answer may then lead to a request:
        // unavailable, askable, granted ends in saving.
        if (state === 'unavailable') state = await permission.refresh();
        if (state === 'askable') state = await permission.request();
        if (state !== 'granted') return state === 'unavailable' ? state : 'permission';
        await update.mutateAsync(of.changes.to(draft));
        return null;
      });
    },

    async remove() {
      const of = editor;
      if (!of?.reminder) return;
      await settle(of, t('app:settings.reminderDeleted'), async () => {
        await update.mutateAsync(of.changes.removed);
        return null;
      });
    },
  };
}
