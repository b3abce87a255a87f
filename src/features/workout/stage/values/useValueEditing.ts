import { useEffect, useState } from 'react';
import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import { isBanked } from '@/domain/workout/focus/station';
import { editedRow } from '@/domain/workout/kept/typedValues';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import { focusFigureValue, type ValueField } from '@/domain/workout/sets/setValues';
import type { StagePlace } from '../model/stageActions';
import { patchOf, restoreRows, rowsToChange, shownTarget } from './valueChange';

interface Opening {
  field: ValueField;
  rowKey: string;
  /** The rows that may change, as they were. */
  before: SessionRow[];
}

const reachOf = ({ spot }: StagePlace): SessionRow[] =>
  rowsToChange({ rows: spot.rows, at: spot.at, alone: spot.banked || spot.kind !== null });

/** The value that is being chosen. It belongs to one set, and ends when another one is at hand. */
export function useValueEditing(place: StagePlace, logging: SessionLogging) {
  const { row } = place;
  const [opening, setOpening] = useState<Opening | null>(null);
  const rowKey = opening?.rowKey ?? null;
  useEffect(() => {
    editedRow.set(rowKey);
    return () => editedRow.set(null);
  }, [rowKey]);
  const close = () => setOpening(null);
  const open = (field: ValueField, at: StagePlace) => {
    if (!at.row) return;
    // Minutes are all there is to such a set.
    const asked = at.row.cardio ? 'reps' : field;
    setOpening({ field: asked, rowKey: at.row.key, before: reachOf(at) });
  };
  const isOver = opening !== null && opening.rowKey !== row?.key;
  if (isOver) close();
  if (!opening || !row || isOver) return { open, close, editing: null };

  const { field, before } = opening;
  const change = (value: number) => {
    const patch = patchOf(field, value, row);
    for (const one of reachOf(place)) logging.setDraft(one, patch);
  };
  const editing = {
    field,
    row,
    onChange: change,
    onCancel() {
      restoreRows(before, logging);
      close();
    },
    onClose() {
      // Whoever saw the target and left it was content with it.
      const target = shownTarget(field, row);
      if (target !== null && focusFigureValue(field, row) === null && !isBanked(row)) change(target);
      close();
    },
  };
  return { open, close, editing };
}
