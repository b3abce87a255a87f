import type { PlanSession } from '@/domain/program/planSession';
import type { WorkoutPlanRow } from '@/domain/program/workoutPlan';
import { PlanAddPicker, PlanSwapPicker } from './planPickers';
import { PlanScopeSheet } from './planScopeSheet';
import { type DayEdit, type DayEdits, isBackToPlan } from './useDayEdits';

/** How far the trainee has come with a change of the day. */
export type PlanEditStep =
  | { step: 'add' }
  | { step: 'swap'; row: WorkoutPlanRow }
  /** What is to change is clear; from when on isn't. */
  | { step: 'scope'; edit: DayEdit };

interface PlanEditSheetsProps {
  current: PlanEditStep | null;
  onChange: (next: (current: PlanEditStep | null) => PlanEditStep | null) => void;
  session: PlanSession;
  sessionIndex: number;
  edits: DayEdits;
}

/**
 * Leads from the exercise that is picked to the day from which it counts. The picker stays beneath the last question, so
 * that the way back leads to all that was ticked and searched.
 */
export function PlanEditSheets({ current, onChange, session, sessionIndex, edits }: PlanEditSheetsProps) {
  const decide = (edit: DayEdit) => onChange(() => ({ step: 'scope', edit }));
  const edit = current?.step === 'scope' ? current.edit : null;
  const swapped = edit?.kind === 'swap' ? edit.row : null;
  // The pickers ask to be closed also when something was picked: the next step stands by then.
  const leave = (step: PlanEditStep['step']) => () => onChange((now) => (now?.step === step ? null : now));
  return (
    <>
      <PlanAddPicker
        open={current?.step === 'add' || edit?.kind === 'add'}
        session={session}
        onPick={(exercises) => exercises.length > 0 && decide({ kind: 'add', exercises })}
        onClose={leave('add')}
      />
      <PlanSwapPicker
        row={current?.step === 'swap' ? current.row : swapped}
        sessionIndex={sessionIndex}
        onPick={(row, exercise) => {
          const swap: DayEdit = { kind: 'swap', row, exercise };
          if (!row.pending && !isBackToPlan(swap)) return decide(swap);
          // It was added or swapped in for today only, so there is nothing to decide.
          edits.change(swap, 'today');
          onChange(() => null);
        }}
        onClose={leave('swap')}
      />
      <PlanScopeSheet
        edit={edit}
        onConfirm={(decided, span) => {
          onChange(() => null);
          edits.change(decided, span);
        }}
        onClose={() => onChange((now) => (now?.step === 'scope' ? stepBefore(now.edit) : now))}
      />
    </>
  );
}

function stepBefore(edit: DayEdit): PlanEditStep | null {
  if (edit.kind === 'remove') return null;
  return edit.kind === 'add' ? { step: 'add' } : { step: 'swap', row: edit.row };
}
