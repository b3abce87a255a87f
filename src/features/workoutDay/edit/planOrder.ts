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

/** The exercises that the programme itself holds, in the order in which they are done. */
export const workingRowsOf = (sections: Sections): WorkoutPlanRow[] =>
  sections.flatMap(({ rows }) => rows).filter(({ prepKind, pending }) => prepKind === null && !pending);
