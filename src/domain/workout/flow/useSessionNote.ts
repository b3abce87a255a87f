/*
 * Holds the note that is being written and sends it to the service. What is shown is the trainee's
 * own input, else what was said before, else an empty note. A new reason is saved at once, while
 * text waits until it is settled and is then sent only if it differs from the last one sent. Saves
 * may overlap, so each takes a number and only the latest may change the state shown.
 */
import { useRef, useState } from 'react';
import { useIsShown } from '@/platform/useIsShown';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { showToast } from '@/session/shell/toasts';
import { useWorkoutSessionWrites } from '../cache/useWorkoutSessionWrites';
import { type SessionNote, useAfterword } from './afterword';

const EMPTY: SessionNote = { option: null, exerciseId: null, freeText: '' };

/**
 * Leaves out the text, so that typing alone doesn't send a save with each letter.
 */
const isSameReason = (one: SessionNote, other: SessionNote): boolean =>
  one.option === other.option && one.exerciseId === other.exerciseId;

export interface SessionNoteHandle {
  value: SessionNote;
  /** A reason is saved at once, words only once they are settled. */
  onChange: (next: SessionNote) => void;
  /** The trainee has left the text, or the screen. */
  onFreeTextSettled: () => void;
  saveState: 'idle' | 'saving' | 'failed';
  onRetry: () => void;
}

/** The note on a workout, saved while it is written. Without a connection it waits on the device. */
export function useSessionNote(sessionId: string | null): SessionNoteHandle {
  const writes = useWorkoutSessionWrites();
  const { said, say } = useAfterword(sessionId);
  // Null until the first change, so that a note known from before can still appear. After that the
  // input wins.
  const [written, setWritten] = useState<SessionNote | null>(null);
  const value = written ?? said?.note ?? EMPTY;
  const [saveState, setSaveState] = useState<SessionNoteHandle['saveState']>('idle');
  /** As it was last sent. */
  const sent = useRef(EMPTY);
  const saves = useRef(0);
  const isShown = useIsShown();

  const save = async (note: SessionNote): Promise<void> => {
    if (!sessionId) return;
    // Set before the answer comes, so that settling the text during a save doesn't send the same
    // note twice.
    sent.current = note;
    say({ note });
    saves.current += 1;
    const turn = saves.current;
    setSaveState('saving');
    const { option, exerciseId: sessionExerciseId, freeText: text } = note;
    try {
      await writes.saveNote({ sessionId, option, sessionExerciseId, text });
      // If save 1 is answered while save 2 is under way, 1 !== 2 and the state stays `saving`.
      if (turn === saves.current) setSaveState('idle');
    } catch (error) {
      // The failure is heeded first, also for an outdated save. Only the showing is left to the
      // latest one.
      if (!heedFailure('workout-session', 'save note', error) || turn !== saves.current) return;
      setSaveState('failed');
      // On the screen itself `saveState` tells of the failure; the toast is for a trainee who has
      // left it.
      if (isShown()) return;
      showToast(t('training:session.summaryNotes.saveFailed'), {
        tone: 'failure',
        action: { label: t('common:actions.retry'), run: () => save(note) },
      });
    }
  };

  return {
    value,
    onChange(next) {
      setWritten(next);
      if (!isSameReason(next, value)) save(next);
    },
    onFreeTextSettled() {
      // Spaces at the ends don't count: 'tired ' after 'tired' isn't sent again. After a failure
      // even an unchanged note is.
      const isSent =
        saveState !== 'failed' &&
        isSameReason(value, sent.current) &&
        value.freeText.trim() === sent.current.freeText.trim();
      if (!isSent) save(value);
    },
    saveState,
    onRetry: () => save(sent.current),
  };
}
