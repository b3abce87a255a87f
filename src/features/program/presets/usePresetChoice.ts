import { useState } from 'react';
import type { TraineeT01Answers } from '@/contracts/intake/kyc';
import type { ProgramSplit } from '@/contracts/training/generation';
import { fittingPresets } from '@/domain/program/presets/presetCopy';
import { usePrefetchDemands, useProgramPreview } from '@/domain/program/presets/programPreview';
import { useSettled } from '@/platform/useSettled';
import type { Readout } from './demandReadout';

interface Tried {
  count: number | null;
  answers: TraineeT01Answers | null;
}

/** The splits that fit, the chosen one, and what the chosen demand makes of its week. */
export function usePresetChoice({ count, answers }: Tried) {
  const [picked, pick] = useState<ProgramSplit | null>(null);
  const [chosenDemand, setDemand] = useState<number | null>(null);
  const sessionsPerWeek = useSettled(count);
  const answersText = useSettled(answers && JSON.stringify(answers));
  const tried = { sessionsPerWeek, trainingAnswers: answersText === null ? null : JSON.parse(answersText) };

  const list = useProgramPreview({ split: null, demand: null, ...tried });
  const splits = list.data ? fittingPresets(list.data.presets).map(({ split }) => split) : null;
  // A pick that fits no more gives way, and is there again once it fits.
  const split =
    [picked, list.data?.currentSplit].find((wish) => wish && splits?.includes(wish)) ?? splits?.[0] ?? null;
  const demand = chosenDemand ?? list.data?.storedDemand ?? 0;

  const { data: preview } = useProgramPreview({ split, demand, ...tried }, split !== null);
  usePrefetchDemands({ split, ...tried });
  const week = preview?.week;
  const fresh = week?.split === split && week.demand === demand ? week : null;
  // The last one stays in view until the next has come.
  const [shown, setShown] = useState<{ of: typeof fresh; readout: Readout } | null>(null);
  if (fresh && fresh !== shown?.of) {
    setShown({ of: fresh, readout: { base: fresh.baseReadout, chosen: fresh.readout } });
  }

  return {
    splits,
    split,
    pick,
    demand,
    setDemand,
    readout: shown?.readout ?? null,
    failed: list.isError && !list.data,
    retry: list.refetch,
  };
}
