/*
 * Keeps one shared choice of which check-in to show as due, and turns that choice into made-up
 * check-in data. The override answers null while nothing is chosen or outside the development
 * environment, so that a caller can fall back on the service's own answer.
 */
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { isDevEnvironment } from '@/session/isDevEnvironment';

type Checkins = NonNullable<TraineeBootstrap['checkins']>;
export type CheckinPreview = keyof Checkins | null;

const preview = createSharedState<CheckinPreview>(null);

export const setDevCheckinPreview = preview.set;
export const useDevCheckinPreview = (): CheckinPreview => useSharedState(preview);

const NOT_DUE = { due: false, daysSince: 0 };

/** Stands in for what the service says of the check-ins; null when it is to be believed. */
export function useDevCheckinOverride(): Checkins | null {
  // Read before the environment is asked, so that the hook runs on each render whatever is
  // returned.
  const shown = useDevCheckinPreview();
  if (shown === null || !isDevEnvironment()) return null;
  return shown === 'weighIn'
    ? { weighIn: { due: true, daysSince: 11 }, measurements: NOT_DUE }
    : { weighIn: NOT_DUE, measurements: { due: true, daysSince: 34 } };
}
