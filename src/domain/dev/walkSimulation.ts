import { asKilometres } from '@/domain/walks/healthStore';
import type { WalkTotals } from '@/domain/walks/walkTotals';

// An emulator goes nowhere. Those who build the app see the figures of somebody who walks all the same.

const METRES_A_MINUTE = 5000 / 60;

export function simWalkTotals(start: Date, now: Date): WalkTotals {
  const minutes = Math.max(0, now.getTime() - start.getTime()) / 60_000;
  return {
    steps: Math.round(minutes * 100),
    distanceKm: asKilometres(minutes * METRES_A_MINUTE),
    energyKcal: Math.round(minutes * 4.5),
    heartRateBpm: minutes === 0 ? null : Math.round(105 + 10 * Math.sin(minutes / 2)),
  };
}

const TRACE_POINTS = 13;
const TRACE_STEP_SECONDS = 10;

/** The line of the pace, from 0 to 1; empty in the first minute. */
export function simTraceLine(start: Date, now: Date): number[] {
  const seconds = Math.max(0, now.getTime() - start.getTime()) / 1000;
  if (seconds < 60) return [];
  return Array.from({ length: TRACE_POINTS }, (_, point) => {
    const at = seconds - (TRACE_POINTS - 1 - point) * TRACE_STEP_SECONDS;
    const pace = 0.5 + (0.5 * Math.sin(at / 37) + 0.3 * Math.sin(at / 13)) / 2;
    return Math.min(Math.max(pace, 0), 1);
  });
}
