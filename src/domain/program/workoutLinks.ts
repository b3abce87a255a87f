import type { Href, ImperativeRouter } from 'expo-router';

/** The live workout; `start` begins that session on arrival. A workout outside the programme has only its day. */
export function sessionHref(index: number | null, { start = false }: { start?: boolean } = {}): Href {
  if (index === null) return '/workout';
  const session = String(index);
  return { pathname: '/session', params: start ? { session, start: session } : { session } };
}

interface WorkoutHrefOptions {
  /** The programme was replaced under the workout that was to start. */
  superseded?: boolean;
  /** Why the live workout was left. */
  left?: string;
}

/** A session's day. */
export function workoutHref(
  index: number | null,
  { superseded = false, left }: WorkoutHrefOptions = {},
): Href {
  const query = new URLSearchParams();
  if (index !== null) query.set('session', String(index));
  if (superseded) query.set('superseded', '1');
  if (left) query.set('left', left);
  const text = query.toString();
  return text ? (`/workout?${text}` as Href) : '/workout';
}

export const workoutSummaryHref = (index: number | null): Href =>
  index === null
    ? { pathname: '/workout/summary' }
    : { pathname: '/workout/summary', params: { session: String(index) } };

/** Ends the running workout. The way back from its summary leads neither to it nor to what lay over it. */
export function goToSummary(
  router: Pick<ImperativeRouter, 'canDismiss' | 'dismissAll' | 'push' | 'replace'>,
  index: number | null,
): void {
  const summary = workoutSummaryHref(index);
  if (router.canDismiss()) {
    router.dismissAll();
    router.push(summary);
  } else router.replace(summary);
}

/** A finished workout, by its id. */
export const recapHref = (session: string): Href => ({ pathname: '/workout/recap', params: { session } });
