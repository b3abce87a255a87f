import type { FocusTrack } from '@/domain/workout/focus/station';

/** All slots, with one station in another place. The halves of a superset stay together. */
export function movedOrder(track: FocusTrack, from: number, to: number): string[] {
  const stations = track.map(({ members }) => members.map(({ exerciseId }) => exerciseId));
  const [moved] = stations.splice(from, 1);
  if (moved) stations.splice(to, 0, moved);
  return stations.flat();
}
