import { useState } from 'react';
import type { GymLocation, TraineeGymLocationCapability } from '@/contracts/exercises/gym';
import type { GymFact } from '@/domain/exercises/gym/gymFacts';
import {
  buildGymPatch,
  type DumbbellRange,
  ladderRangeFor,
  selectedGymOptionIds,
  toggledGymOption,
  toldOptions,
} from '@/domain/exercises/gym/gymPatch';

export type GymEditor = {
  fact: GymFact;
  location: GymLocation;
  selectedIds: readonly string[];
  range: DumbbellRange;
  /** The trainee hasn't told the range. */
  rangeAssumed: boolean;
};

/** The fact that is being edited. It stays after the end, for the sheet that is still closing. */
export function useGymEditor() {
  const [open, setOpen] = useState(false);
  const [editor, setEditor] = useState<GymEditor | null>(null);
  const change = (next: (editor: GymEditor) => Partial<GymEditor>) =>
    setEditor((last) => last && { ...last, ...next(last) });
  return {
    open,
    editor,
    patch: editor ? buildGymPatch(editor.fact, editor.selectedIds, editor.range) : {},
    openFact(fact: GymFact, { location, capability, resolved }: TraineeGymLocationCapability) {
      const { range, assumed } = ladderRangeFor(capability, resolved);
      const selectedIds = selectedGymOptionIds(fact.key, capability);
      setEditor({ fact, location, selectedIds, range, rangeAssumed: assumed });
      setOpen(true);
    },
    close: () => setOpen(false),
    toggleOption: (id: string) =>
      change(({ fact, selectedIds }) => ({ selectedIds: toggledGymOption(fact, selectedIds, id) })),
    /** The heaviest is never lighter than the lightest. Who tells them has dumbbells, and knows of them. */
    setRange: ({ minKg, maxKg }: DumbbellRange) =>
      change(({ selectedIds }) => ({
        range: { minKg, maxKg: Math.max(minKg, maxKg) },
        rangeAssumed: false,
        selectedIds: toldOptions(selectedIds),
      })),
  };
}
