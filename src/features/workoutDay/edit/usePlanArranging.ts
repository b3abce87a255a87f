/*
 * Keeps a trial order of the sections in local state, beside the ones passed in. Once a trial
 * starts, moves rewrite only the trial's sections, and ending it shows the passed ones again.
 */
import { useState } from 'react';
import { addressOf, type WorkoutPlanSection } from '@/domain/program/workoutPlan';
import { withGroupMoved, withRowMoved } from './planOrder';

type Sections = readonly WorkoutPlanSection[];

const orderOf = (sections: Sections): string => sections.flatMap(({ rows }) => rows.map(addressOf)).join();

type Arranging = 'rows' | 'groups';

/** The order that the trainee is trying out. It is theirs alone until they are done. */
export function usePlanArranging(sections: Sections) {
  const [trial, setTrial] = useState<{ mode: Arranging; sections: Sections } | null>(null);
  // Without a trial `now` is null and stays null, so a move before `start` does nothing.
  const change = (next: (sections: Sections) => Sections) =>
    setTrial((now) => now && { ...now, sections: next(now.sections) });
  return {
    /** null while the list is only read. */
    mode: trial?.mode ?? null,
    sections: trial?.sections ?? sections,
    isMoved: trial !== null && orderOf(trial.sections) !== orderOf(sections),
    // Changing mode during a trial keeps the order reached so far.
    start: (mode: Arranging) => setTrial((now) => ({ mode, sections: now?.sections ?? sections })),
    end: () => setTrial(null),
    moveRow: (key: string, from: number, to: number) => change((now) => withRowMoved(now, key, from, to)),
    moveGroup: (from: number, to: number) => change((now) => withGroupMoved(now, from, to)),
  };
}

export type PlanArranging = ReturnType<typeof usePlanArranging>;
