import type { Href } from 'expo-router';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { liveSessionIndex } from '@/domain/program/liveSession';
import type { PlanSession } from '@/domain/program/planSession';
import { sessionHref } from '@/domain/program/workoutLinks';

/** "explicit": the trainee asked for a certain screen. */
export type LaunchIntent = 'pending' | 'default' | 'explicit';

/** Reads out of a link whether it names a screen: "umo://chat" and "https://site.test/today" do, "exp://host:80/--/" doesn't. */
export function launchIntentFromUrl(url: string | null | undefined): LaunchIntent {
  const [address = ''] = (url ?? '').replace(/^[a-z][a-z\d+.-]*:\/\//i, '').split(/[?#]/);
  const [host = ''] = address.split('/');
  // After a scheme of the app's own, the first part of the path stands in the host's place.
  const path = host && !/[.:]/.test(host) ? `/${address}` : address.slice(host.length);
  const asked = path.replace(/^.*?\/--(?=\/)/, '');
  return asked === '' || asked === '/' ? 'default' : 'explicit';
}

interface Launch {
  intent: LaunchIntent;
  /** undefined until the service has answered or failed. */
  session: WorkoutSessionView | null | undefined;
  sessions: readonly PlanSession[] | null | undefined;
}

/** Where an ordinary launch leads while a workout runs; null stays, "wait" can't tell yet. */
export function resumeLiveWorkout({ intent, session, sessions }: Launch): Href | null | 'wait' {
  if (intent === 'explicit') return null;
  if (intent === 'pending' || session === undefined) return 'wait';
  if (session === null) return null;
  if (sessions === undefined) return 'wait';
  return sessions && sessionHref(liveSessionIndex(sessions, session));
}
