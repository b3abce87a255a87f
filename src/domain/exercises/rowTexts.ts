import { copyTable } from '@/domain/words/copyTable';
import { t } from '@/session/i18n/t';
import { equipmentLabel } from './equipment';
import { muscleGroupLabel } from './muscles';
import type { PickCandidate } from './pickCandidate';

const COUNSEL = copyTable({
  equipment_missing: 'training:programBuilder.day.pickEquipmentMissing',
  experience_too_advanced: 'training:programBuilder.day.pickTooAdvanced',
});

/** What stands under an exercise's name. The muscle gives way to its section's head, and to a word of caution. */
export function pickSecondLine(
  { muscles, implement, counsel }: PickCandidate,
  namesMuscle: boolean,
): string | null {
  const [muscle] = muscles;
  const parts = [
    namesMuscle && muscle && !counsel && muscleGroupLabel(muscle),
    implement && equipmentLabel(implement),
    counsel && COUNSEL[counsel],
  ];
  return parts.filter(Boolean).join(' · ') || null;
}

export function pickSelectLabel(name: string, note?: string): string {
  const label = t('training:programBuilder.day.pickSelect', { name });
  return note ? `${label}, ${note}` : label;
}

export const pickOpenHint = (hint: string, note?: string): string => (note ? `${note}. ${hint}` : hint);

/** The part of a name that a search text matches, though it may skip spaces and quote marks; the end is exclusive. */
export function queryMatchRange(name: string, query: string): { start: number; end: number } | null {
  const letters = [...name.matchAll(/[^\s"'״׳]/g)];
  const wanted = query.replace(/[\s"'״׳]/g, '').toLowerCase();
  const at = letters
    .map(([letter]) => letter.toLowerCase())
    .join('')
    .indexOf(wanted);
  const [first, last] = [letters[at], letters[at + wanted.length - 1]];
  return wanted && first && last ? { start: first.index, end: last.index + 1 } : null;
}
