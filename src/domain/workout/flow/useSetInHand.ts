import { useLayoutEffect, useRef } from 'react';
import type { FocusCursor } from '../focus/cursor';
import { type FocusTrack, isBanked } from '../focus/station';
import type { SessionLogging } from './useSessionLogging';

/** Whoever has seen a set for so long may have begun it. */
const SEEN_MS = 2000;

/**
 * What was done last time may come late, and gives other values to the sets that are still to be done. The one that the
 * trainee stands at keeps what it showed. `covered` while something else is to be done first.
 */
export function useSetInHand(
  track: FocusTrack,
  { station, lane, round }: FocusCursor,
  logging: Pick<SessionLogging, 'setDraft'>,
  covered: boolean,
): void {
  const members = track[station]?.members ?? [];
  const step = lane === 'prep' ? track[station]?.prep[round] : undefined;
  const rows = members
    .flatMap((member, index) => {
      if (lane === 'working') return member.rows[round] ?? [];
      return (index === step?.member && member.prepRows[step.row]) || [];
    })
    .filter((row) => !isBanked(row));
  const name = covered ? '' : [...members.map((member) => member.name), ...rows.map(({ key }) => key)].join();
  const known = members.map((member) => member.rows.some(({ source }) => source === 'lastTime'));

  const latest = useRef({ name: '', rows, known, since: 0 });
  useLayoutEffect(() => {
    const before = latest.current;
    const since = name === before.name ? before.since : Date.now();
    latest.current = { name, rows, known, since };
    const isNews = known.some((isKnown, index) => isKnown && !before.known[index]);
    if (covered || !isNews || Date.now() - since < SEEN_MS) return;
    rows.forEach((row, index) => {
      const reps = before.rows[index]?.reps ?? row.reps;
      const loadKg = before.rows[index]?.loadKg ?? row.loadKg;
      if (reps !== row.reps || loadKg !== row.loadKg) logging.setDraft(row, { reps, loadKg });
    });
  });
}
