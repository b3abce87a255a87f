import { useEffect } from 'react';
import { followUntold } from '@/session/sending/refusals';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';

/** Tells what was refused after the trainee had left the screen where they did it. */
export function UntoldRefusals(): null {
  const { sessionGeneration } = useSession();
  // biome-ignore lint/correctness/useExhaustiveDependencies(sessionGeneration): nothing of one trainee reaches the next.
  useEffect(
    () => followUntold(({ text, action }) => showToast(text, { tone: 'failure', action })),
    [sessionGeneration],
  );
  return null;
}
