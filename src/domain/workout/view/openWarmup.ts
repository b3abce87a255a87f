import type { SessionRow } from '../sets/sessionRow';
import type { SessionScreenView } from './screenView';
import { openWarmupRow, type SessionWarmup } from './sessionPrep';

export interface OpenWarmup {
  /** The slot that it is logged under. */
  slotId: string;
  warmup: SessionWarmup;
  row: SessionRow;
}

/** The set of the workout's own warm-up that is still to be done; null once it is over. */
export function openWarmupOf({ view }: { view: SessionScreenView | null }): OpenWarmup | null {
  const exercises = view?.sections.flatMap((section) => section.exercises) ?? [];
  const leader = exercises.find(({ sessionWarmup }) => sessionWarmup !== null);
  const row = openWarmupRow(leader?.sessionWarmup ?? null);
  return leader?.sessionWarmup && row ? { slotId: leader.id, warmup: leader.sessionWarmup, row } : null;
}
