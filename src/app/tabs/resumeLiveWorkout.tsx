import { usePathname, useRouter } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useTraining } from '@/domain/program/useTraining';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { launchLink } from '@/platform/launchLink';
import { type LaunchIntent, launchIntentFromUrl, resumeLiveWorkout } from './resumeDecision';

/** Where an ordinary launch leads. */
const FIRST_PAGES = ['/', '/today'];

/**
 * Whoever starts the app in the middle of a workout lands back in it. Decides once; the answers may come late, and
 * whoever has gone somewhere else by then stays there.
 */
export function ResumeLiveWorkout(): null {
  const router = useRouter();
  const path = usePathname();
  const active = useActiveWorkoutSession();
  const training = useTraining();
  const decided = useRef(false);
  const [intent, setIntent] = useState<LaunchIntent>('pending');
  useEffect(() => {
    launchLink().then(
      (url) => setIntent(launchIntentFromUrl(url)),
      () => setIntent('explicit'),
    );
  }, []);

  const decision = resumeLiveWorkout({
    intent,
    session: active.isPending ? undefined : (active.data?.session ?? null),
    sessions: training.isPending ? undefined : (training.data?.program?.sessions ?? null),
  });
  useEffect(() => {
    if (decided.current || decision === 'wait') return;
    decided.current = true;
    if (decision === null || !FIRST_PAGES.includes(path)) return;
    router.navigate('/training');
    router.push(decision);
  });
  return null;
}
