import { FOCUS_PAIR_COPY } from '@/domain/words/focusCopy';
import { t } from '@/session/i18n/t';
import type { FocusMember } from './station';

type Trained = Pick<FocusMember, 'muscle' | 'rows'>;

/** "חזה וגב"; null when nothing is known of either exercise. */
export function pairGroups(members: readonly Trained[]): string | null {
  // A walk names its minutes there.
  const trained = members.filter(({ rows }) => !rows[0]?.cardio);
  const [list, last] = new Set(trained.flatMap(({ muscle }) => muscle ?? []));
  if (list === undefined) return null;
  return last === undefined ? list : t('app:muscleFamilies.join', { list, last });
}

export function pairTitle(members: readonly Trained[]): string {
  const groups = pairGroups(members);
  return groups === null ? FOCUS_PAIR_COPY.word : FOCUS_PAIR_COPY.titleOf(groups);
}
