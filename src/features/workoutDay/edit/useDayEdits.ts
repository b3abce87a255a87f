import { useEffect, useRef } from 'react';
import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import type { WorkoutProgram } from '@/contracts/training/records';
import { changedPlanSession, type PlanChange, planLineOf } from '@/domain/program/edit/planChange';
import { planEditAdvice, planEditRefusal } from '@/domain/program/edit/planEditCopy';
import { usePlanEdit } from '@/domain/program/edit/usePlanEdit';
import type { PlanSession } from '@/domain/program/planSession';
import type { WorkoutPlanRow } from '@/domain/program/workoutPlan';
import {
  keepTodaysChanges,
  type TodaysChangesScope,
  todaysChangesDate,
  updateTodaysChanges,
  useTodaysChanges,
} from '@/domain/workout/flow/todaysChanges';
import { showDialog } from '@/platform/dialogs';
import { errorCode, logRequestFailure, SESSION_CHANGED } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { isTransportFailure } from '@/session/query/retryPolicy';
import { showToast } from '@/session/shell/toasts';
import { additionOf, changeOfRow, followExercises, removalOf, swapOf } from './todaysPlan';

export type PlanEditScope = 'today' | 'onwards';

/** What the trainee wants to change of a day. */
export type DayEdit =
  | { kind: 'add'; exercises: readonly ExercisePickCandidate[] }
  | { kind: 'swap'; row: WorkoutPlanRow; exercise: ExercisePickCandidate }
  | { kind: 'remove'; row: WorkoutPlanRow };

interface EditedDay {
  program: WorkoutProgram;
  session: PlanSession;
  sessionIndex: number;
}

/** Changes a session for today, which only this phone knows until the workout starts, or for good. */
export function useDayEdits({ program, session, sessionIndex }: EditedDay) {
  const scope: TodaysChangesScope = {
    planId: program.id,
    sessionTitle: session.title,
    sessionIndex,
    localDate: todaysChangesDate(null),
  };
  const today = useTodaysChanges(scope);
  const savePlan = usePlanEdit({ sessionIndex, sessionTitle: session.title });

  /** Every saved change gives the programme another id. */
  const planId = useRef(program.id);
  useEffect(() => {
    planId.current = program.id;
  }, [program.id]);
  const last = useRef<PlanChange>(null);

  /** `forToday` is the same change as it could be made for today. */
  async function save(change: PlanChange, forToday?: DayEdit) {
    last.current = change;
    const changed = changedPlanSession(session, change);
    const falling = today.changes.filter((one) => followExercises([one], session, changed).length === 0);
    updateTodaysChanges(scope, (all) => followExercises(all, session, changed));
    try {
      const { planId: savedId, advisories } = await savePlan(change);
      keepTodaysChanges([program.id, planId.current], savedId);
      const advice = planEditAdvice(advisories);
      if (advice) showToast(advice, { tone: 'notice' });
    } catch (error) {
      if (errorCode(error) === SESSION_CHANGED) return;
      logRequestFailure('plan-edit', 'planEdit.save', error);
      updateTodaysChanges({ ...scope, planId: planId.current }, (all) =>
        last.current === change || change.kind === 'add'
          ? [...followExercises(all, changed, session), ...falling]
          : // Nobody can tell any more which places are meant.
            all.filter(({ kind }) => kind === 'add'),
      );
      const fitsStill = planId.current === program.id;
      await tellRefusal(error, fitsStill && forToday ? () => changeToday(forToday) : undefined);
    }
  }

  function changeToday(edit: DayEdit) {
    switch (edit.kind) {
      case 'add':
        for (const exercise of edit.exercises) today.add(additionOf(exercise));
        return;
      case 'swap': {
        const before = edit.row.pending && changeOfRow(today.changes, edit.row);
        if (before) today.drop(before);
        today.add(before ? additionOf(edit.exercise) : swapOf(edit.row, edit.exercise));
        return;
      }
      case 'remove':
        if (edit.row.pending) restore(edit.row);
        else today.add(removalOf(edit.row));
    }
  }

  function changeOnwards(edit: DayEdit) {
    if (edit.kind === 'add') {
      for (const exercise of edit.exercises) {
        save({ kind: 'add', exercise }, { kind: 'add', exercises: [exercise] });
      }
      return;
    }
    const line = planLineOf(session, edit.row);
    save(
      edit.kind === 'swap' ? { kind: 'swap', line, exercise: edit.exercise } : { kind: 'remove', line },
      edit,
    );
  }

  function restore(row: WorkoutPlanRow) {
    const change = changeOfRow(today.changes, row);
    if (change) today.drop(change);
  }

  return {
    /** Those of today only. */
    changes: today.changes,
    change: (edit: DayEdit, from: PlanEditScope) =>
      from === 'today' ? changeToday(edit) : changeOnwards(edit),
    /** Takes back what was changed of the row for today. */
    restore,
    /** All rows of the programme, in their new order. */
    reorder(rows: readonly WorkoutPlanRow[]) {
      const lines = rows.map((row) => planLineOf(session, row));
      const isSame = lines.every(({ index }, place) => index > (lines[place - 1]?.index ?? -1));
      if (!isSame) save({ kind: 'reorder', lines });
    },
  };
}

export type DayEdits = ReturnType<typeof useDayEdits>;

/** Says why, and what can be done instead: a change for today needs neither a connection nor the service. */
async function tellRefusal(error: unknown, forToday: (() => void) | undefined): Promise<void> {
  const isHeldUp =
    isTransportFailure(error) ||
    ['REQUEST_UNANSWERED', 'REBUILD_BLOCKED_BY_SESSION'].includes(errorCode(error) ?? '');
  const answer = await showDialog({
    title: t('training:planEdit.refusedTitle'),
    body: planEditRefusal(error),
    buttons: [
      ...(isHeldUp && forToday ? [{ id: 'today', label: t('training:planEdit.todayInstead') }] : []),
      { id: 'ok', label: t('training:session.focus.failureAck'), kind: 'cancel' },
    ],
  });
  if (answer === 'today') forToday?.();
}
