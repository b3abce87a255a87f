import { useNavigation } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import type { LoggedMealView } from '@/domain/meals/day/loggedMealView';
import { ratingSkips, skipRating } from '@/domain/meals/ratingSkips';
import { useKeptState } from '@/session/keptState';
import { shell } from '@/session/shell/shellState';
import { clearToast } from '@/session/shell/toasts';

const RATE_AFTER_MS = 20 * 60 * 1000;
const STOP_ASKING_AFTER_MS = 36 * 60 * 60 * 1000;
/** The sheet goes first. */
const LEAVE_DELAY_MS = 350;

/** A meal is asked about once it is eaten, and while it is still remembered. */
export function shouldAskMealRating({
  rated,
  occurredAt,
  skipped,
  now,
}: {
  rated: boolean;
  occurredAt: string;
  skipped: boolean;
  now: number;
}): boolean {
  const age = now - Date.parse(occurredAt);
  return !rated && !skipped && age >= RATE_AFTER_MS && age <= STOP_ASKING_AFTER_MS;
}

/** Asks how a meal was when the trainee leaves its page, unless that was told or declined, and on demand. */
export function useMealRatingGate(meal: LoggedMealView | undefined, leave: () => void) {
  const navigation = useNavigation();
  const [declined] = useKeptState(ratingSkips);
  const [phase, setPhase] = useState<'leaving' | 'staying' | null>(null);
  /** What was said then may still be on its way to the meal. */
  const [wasAsked, setWasAsked] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return {
    open: phase !== null,
    rate(): void {
      clearToast();
      setPhase('staying');
    },
    back(): void {
      const asks =
        meal !== undefined &&
        !wasAsked &&
        // What can still be taken back stands where the answers would: the meal is asked about the next time.
        shell.get().toastAction === null &&
        shouldAskMealRating({
          rated: Boolean(meal.aftermath?.rating),
          occurredAt: meal.occurredAt,
          skipped: declined.includes(meal.id),
          now: Date.now(),
        });
      if (asks) {
        clearToast();
        setPhase('leaving');
      } else leave();
    },
    close(rated: boolean): void {
      if (meal && !rated) skipRating(meal.id);
      setPhase(null);
      setWasAsked(true);
      if (phase !== 'leaving') return;
      // The system's own way back may have been quicker.
      timer.current = setTimeout(() => navigation.isFocused() && leave(), LEAVE_DELAY_MS);
    },
  };
}
