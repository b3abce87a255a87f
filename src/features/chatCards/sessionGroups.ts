/*
 * Splits the exercises of a session into the sections that its card shows. keyOf gives each
 * exercise the key of a part, the exercises are gathered by key, and each group then gets its
 * heading, its muscle and its rows. An empty list gives no sections.
 */
import type { AttachedWorkout } from '@/contracts/chat/messages';
import { setsByRepsLabel } from '@/domain/words/durations';
import { MUSCLE_FAMILY_LABELS, muscleFamilyOf, partGlyphOf } from '@/domain/words/muscleFamilies';
import { t } from '@/session/i18n/t';

type Exercise = Extract<AttachedWorkout, { kind: 'session' }>['exercises'][number];

interface SessionCardGroup {
  /**
   * One of preparation, other or a muscle family; unique in the result, so it can serve as the
   * React key.
   */
  key: string;
  name: string;
  icon: 'warm' | 'muscle' | 'finish';
  /** The muscle that is drawn for it. */
  muscle: string | null;
  rows: { name: string; meta: string }[];
}

const keyOf = (exercise: Exercise): string => {
  const { setKind } = exercise;
  // The kind of set is asked first: anything but null or working is preparation, whatever muscle
  // it trains. An exercise without a family goes to other.
  return setKind === null || setKind === 'working' ? (muscleFamilyOf(exercise) ?? 'other') : 'preparation';
};

function headOf(key: string): Pick<SessionCardGroup, 'name' | 'icon'> {
  if (key === 'preparation') return { name: t('app:workout.preparationTitle'), icon: 'warm' };
  if (key === 'other') return { name: t('app:workout.otherTitle'), icon: 'muscle' };
  if (key === 'core') return { name: t('app:workout.finishTitle'), icon: 'finish' };
  // The cast holds because a key that gets this far came from muscleFamilyOf. A new key of another
  // origin needs its own line above, or the name would be undefined.
  return { name: MUSCLE_FAMILY_LABELS[key as keyof typeof MUSCLE_FAMILY_LABELS], icon: 'muscle' };
}

/** The warm-up comes first and the core last, whatever the order of the exercises. */
const PLACES: Record<string, number | undefined> = { preparation: -1, other: 1, core: 2 };

/** A session in the parts in which it is trained. */
export function sessionGroups(exercises: readonly Exercise[]): SessionCardGroup[] {
  // A Map keeps the order in which keys were first added, so the muscle families follow the
  // session.
  const groups = new Map<string, Exercise[]>();
  for (const exercise of exercises) {
    const key = keyOf(exercise);
    groups.set(key, [...(groups.get(key) ?? []), exercise]);
  }
  // The sort is stable and a family without a place counts as 0, so families keep their order
  // among themselves. Keys met as core, other, chest, back, preparation have the places 2, 1, 0,
  // 0, -1 and come out as preparation, chest, back, other, core.
  return [...groups]
    .map(([key, group]) => ({
      key,
      ...headOf(key),
      muscle: partGlyphOf(key, group),
      rows: group.map((exercise) => ({
        name: exercise.name,
        meta: setsByRepsLabel(exercise) ?? exercise.prescription,
      })),
    }))
    .sort((one, other) => (PLACES[one.key] ?? 0) - (PLACES[other.key] ?? 0));
}
