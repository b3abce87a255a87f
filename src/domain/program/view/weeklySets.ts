import type { TrainingGroup, WeeklyMuscleSets } from '@/contracts/exercises/muscles';
import { MUSCLE_FAMILY_LABELS } from '@/domain/words/muscleFamilies';
import { t } from '@/session/i18n/t';

/** The week's sets of one muscle group. Shares are of the longest of its bars. */
export interface WeeklySetsRow {
  id: TrainingGroup;
  label: string;
  /** Those done, planned and needed, in words. */
  sets: string;
  /** Why nothing is asked of the group. */
  exemptNote: string | null;
  shares: { done: number; planned: number; minimum: number; high: number };
  accessibilityLabel: string;
}

const EXEMPT = {
  equipment: t('training:programWhy.weeklySets.exemptEquipment'),
  limitation: t('training:programWhy.weeklySets.exemptLimitation'),
};

/** null when there is nothing to show, as in a week whose training days had gone by before the programme was there. */
export const buildWeeklySets = (record: WeeklyMuscleSets | null | undefined): WeeklySetsRow[] | null =>
  record?.groups.some(({ planned, done }) => planned + done > 0) ? record.groups.map(rowOf) : null;

function rowOf({
  group,
  exemption,
  planned,
  done,
  minimum,
  high,
}: WeeklyMuscleSets['groups'][number]): WeeklySetsRow {
  const scale = Math.max(high, planned, done);
  const shareOf = (sets: number) => (scale > 0 ? Math.min(1, sets / scale) : 0);
  const label = MUSCLE_FAMILY_LABELS[group];
  const sets = { count: Math.round(done), planned: Math.round(planned), low: Math.round(minimum) };
  return {
    id: group,
    label,
    sets: t('training:programWhy.weeklySets.row', sets),
    exemptNote: exemption ? EXEMPT[exemption] : null,
    shares: {
      done: shareOf(done),
      planned: shareOf(planned),
      minimum: shareOf(minimum),
      high: shareOf(high),
    },
    accessibilityLabel: t('training:programWhy.weeklySets.rowA11y', { label, ...sets }),
  };
}
