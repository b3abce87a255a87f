import type { PlanSession } from '@/domain/program/planSession';
import { supersetMembership } from '@/domain/program/week/supersets';
import {
  OTHER_SECTION_KEY,
  type WorkoutPlanRow,
  type WorkoutPlanSection,
} from '@/domain/program/workoutPlan';

type Sections = readonly WorkoutPlanSection[];

/** The warm-up comes first and the finisher last, wherever the others go. */
export const isArrangeable = ({ icon, key }: WorkoutPlanSection): boolean =>
  icon === 'muscle' && key !== OTHER_SECTION_KEY;

const moved = <Item>(items: readonly Item[], from: number, to: number): Item[] =>
  items.toSpliced(from, 1).toSpliced(to, 0, ...items.slice(from, from + 1));

export const withRowMoved = (
  sections: Sections,
  key: string,
  from: number,
  to: number,
): WorkoutPlanSection[] =>
  sections.map((section) =>
    section.key === key
      ? {
          ...section,
          rows: moved(section.rows, from, to).map((row, index) => ({ ...row, ordinal: index + 1 })),
        }
      : section,
  );

/** The places count the groups that can be arranged. */
export function withGroupMoved(sections: Sections, from: number, to: number): WorkoutPlanSection[] {
  const groups = moved(sections.filter(isArrangeable), from, to);
  return sections.map((section) => (isArrangeable(section) ? (groups.shift() ?? section) : section));
}

/** The exercises of a session that are done in turns with the one at the place, and itself, in their order. */
export function supersetsOf({ exercises }: PlanSession): (index: number) => number[] {
  const members = supersetMembership(
    exercises.map(({ prescribed }) => ({ supersetWithNext: prescribed?.supersetWithNext ?? null })),
  );
  return (index) => {
    const member = members[index];
    if (member?.kind === 'leads') return [index, member.partnerIndex];
    return member?.kind === 'follows' ? [member.leadIndex, index] : [index];
  };
}

/**
 * The exercises that the programme itself holds, in the order in which they are shown. That goes by muscle, but the
 * halves of a superset stay together.
 */
export function workingRowsOf(sections: Sections, session: PlanSession): WorkoutPlanRow[] {
  const rows = sections
    .flatMap((section) => section.rows)
    .filter(({ prepKind, pending }) => prepKind === null && !pending);
  const supersetAt = supersetsOf(session);
  const places = new Set(rows.flatMap(({ prescriptionIndex }) => supersetAt(prescriptionIndex)));
  return [...places].flatMap((place) => rows.find((row) => row.prescriptionIndex === place) ?? []);
}
