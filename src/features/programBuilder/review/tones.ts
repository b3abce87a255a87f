import type { VolumeZone } from '@/contracts/training/volumeZones';

export type VolumeTone = 'low' | 'ok' | 'over';

export function toneFor(zone: VolumeZone): VolumeTone {
  if (zone === 'below_minimum' || zone === 'below_target') return 'low';
  return zone === 'beyond_evidence' ? 'over' : 'ok';
}

/** Words, sets that there are, and the outline of sets that are still missing. */
export const TONES: Record<VolumeTone, { text: string; fill: string; missing: string }> = {
  low: { text: 'text-status-warning-foreground', fill: 'bg-warning', missing: 'border-warning/55' },
  ok: { text: 'text-brand', fill: 'bg-brand', missing: 'border-brand/55' },
  over: { text: 'text-info', fill: 'bg-info', missing: 'border-info/55' },
};
