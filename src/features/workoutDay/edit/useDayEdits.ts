import { useEffect, useRef } from 'react';
import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import { planLineOf } from '@/domain/program/edit/planChange';
import type { PlanSession } from '@/domain/program/planSession';
import { buildWorkoutPlan, rowNow, type WorkoutPlanRow } from '@/domain/program/workoutPlan';
import type { TodaysChange, TodaysChangesScope } from '@/domain/workout/flow/storedChanges';
import {
  todaysChangesDate,
  updateTodaysChanges,
  useTodaysChanges,
  withChange,
  withoutChange,
} from '@/domain/workout/flow/todaysChanges';
import { usePhoneDay } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';
import { additionOf, changeOfRow, removalOf, swapOf } from './rowChanges';
import { type EditedDay, usePlanSaves } from './usePlanSaves';

/** How long a change holds. */
export type EditSpan = 'today' | 'onwards';

/** What the trainee wants to change of a day. */
export type DayEdit =
  | { kind: 'add'; exercises: readonly ExercisePickCandidate[] }
  | { kind: 'swap'; row: WorkoutPlanRow; exercise: ExercisePickCandidate }
  | { kind: 'remove'; row: WorkoutPlanRow };

/** Changes a session for today, which only this phone knows until the workout starts, or for good. */
export function useDayEdits({
  program,
  session,
  sessionIndex,
  startedAt = null,
}: EditedDay & { startedAt?: string | null }) {
  const phoneDay = usePhoneDay();
  const scope: TodaysChangesScope = {
    planId: program.id,
    sessionTitle: session.title,
    sessionIndex,
    localDate: todaysChangesDate(startedAt, phoneDay),
  };
  const changes = useTodaysChanges(scope);
  const { save, now } = usePlanSaves({ program, session, sessionIndex }, scope, changes);

  // It is offered once the service has refused: the day may be another one by then.
  const latest = useRef<(edit: DayEdit, span: EditSpan) => void>(() => {});
  const forToday = (edit: DayEdit) => () => latest.current(edit, 'today');

  // Every change for good gives the programme another id, also after the page was closed.
  const update = (change: Parameters<typeof updateTodaysChanges>[1]) =>
    updateTodaysChanges({ ...scope, planId: now().planId }, change);
  const add = (change: TodaysChange) => update((others) => withChange(others, change));
  const drop = (change: TodaysChange) => update((others) => withoutChange(others, change));

  function restore(row: WorkoutPlanRow) {
    const change = changeOfRow(changes, row);
    if (change) drop(change);
  }

  function changeToday(edit: DayEdit) {
    switch (edit.kind) {
      case 'add':
        for (const exercise of edit.exercises) add(additionOf(exercise));
        return;
      case 'swap': {
        const before = edit.row.pending && changeOfRow(changes, edit.row);
        if (before) drop(before);
        add(before ? additionOf(edit.exercise) : swapOf(edit.row, edit.exercise));
        return;
      }
      case 'remove':
        if (edit.row.pending) restore(edit.row);
        else add(removalOf(edit.row));
    }
  }

  function changeOnwards(edit: DayEdit) {
    if (edit.kind === 'add') {
      for (const exercise of edit.exercises) {
        save({ kind: 'add', exercise }, forToday({ kind: 'add', exercises: [exercise] }));
      }
      return;
    }
    const line = planLineOf(edit.row);
    save(
      edit.kind === 'swap' ? { kind: 'swap', line, exercise: edit.exercise } : { kind: 'remove', line },
      forToday(edit),
    );
  }

  function change(edit: DayEdit, span: EditSpan) {
    const current = editNow(now().session, edit);
    if (!current) showToast(t('training:planEdit.staleTarget'), { tone: 'notice' });
    else if (isBackToPlan(current)) restore(current.row);
    else if (span === 'today') changeToday(current);
    else changeOnwards(current);
  }
  useEffect(() => {
    latest.current = change;
  });

  return {
    /** Those of today only. */
    changes,
    change,
    /** Takes back what was changed of the row for today. */
    restore,
    /** All rows of the programme, in their new order. */
    reorder(rows: readonly WorkoutPlanRow[]) {
      const lines = rows.map(planLineOf);
      const isSame = lines.every(({ index }, place) => index > (lines[place - 1]?.index ?? -1));
      if (!isSame) save({ kind: 'reorder', lines });
    },
  };
}

export type DayEdits = ReturnType<typeof useDayEdits>;

/** Whoever swaps the programme's own exercise back in has nothing changed. */
export const isBackToPlan = (edit: DayEdit): edit is Extract<DayEdit, { kind: 'swap' }> =>
  edit.kind === 'swap' && !edit.row.pending && edit.row.exerciseKey === edit.exercise.nameEn;

/** The edit for the day as it stands now: since its row was drawn, an earlier change may have been refused. */
function editNow(session: PlanSession, edit: DayEdit): DayEdit | null {
  if (edit.kind === 'add' || edit.row.pending) return edit;
  const row = rowNow(buildWorkoutPlan(session), edit.row);
  return row ? { ...edit, row } : null;
}
