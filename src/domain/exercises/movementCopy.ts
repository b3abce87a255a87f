import { copyTable } from '@/domain/words/copyTable';
import { joinHebrew } from '@/domain/words/joinHebrew';
import { t } from '@/session/i18n/t';
import { muscleGroupLabelFor } from './muscles';

export const MOVEMENT_COPY = copyTable({
  /** The hint of every control that opens the movement sheet. */
  openMovement: 'training:movement.openMovement',
  howTo: 'training:session.howTo',
  hideHowTo: 'training:movement.hideHowTo',
  scrub: 'training:movement.scrub',
  pausePlay: 'training:movement.pausePlay',
  loading: 'training:movement.loading',
  modelLabel: (name: string) => t('training:movement.modelLabel', { name }),
});

const labelsOf = (muscles: readonly string[]): string[] =>
  muscles.flatMap((muscle) => muscleGroupLabelFor(muscle) ?? []);

/** The muscles of an exercise in one line: the main ones, then those that help. */
export function muscleLine(primary: readonly string[], secondary: readonly string[]): string | null {
  const main = labelsOf(primary).join(' · ');
  const helping = joinHebrew(labelsOf(secondary));
  // A walk has only those that help.
  if (!main || !helping) return main || helping || null;
  return [main, t('training:movement.also', { muscles: helping })].join(' · ');
}
