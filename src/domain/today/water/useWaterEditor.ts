import { useCallback, useState } from 'react';
import { WATER_ENTRY_MAX_ML } from '@/contracts/today/limits';
import type { Water } from './useWater';
import { editWaterAmount, WATER_CUP_ML } from './waterWords';

/** The number pad on which an amount of water is entered. It opens with the last one. */
export function useWaterEditor({ addWater, retry, saveError }: Water) {
  const [open, setOpen] = useState(false);
  const [draft, setDraft] = useState(String(WATER_CUP_ML));
  /** The next digit begins a new amount. */
  const [replaces, setReplaces] = useState(true);
  const amount = Number(draft);
  const valid = amount > 0 && amount <= WATER_ENTRY_MAX_ML;
  return {
    open,
    amount,
    valid,
    show: useCallback(() => {
      setReplaces(true);
      setOpen(true);
    }, []),
    close: () => setOpen(false),
    select(amountMl: number) {
      setDraft(String(amountMl));
      setReplaces(true);
    },
    key(key: string) {
      setDraft(editWaterAmount(draft, key, replaces));
      setReplaces(false);
    },
    /** The amount shows at once, so that nobody has to wait here; what hasn't come through before goes first. */
    submit() {
      setOpen(false);
      if (saveError) retry();
      else if (valid) addWater(amount);
    },
  };
}

export type WaterEditor = ReturnType<typeof useWaterEditor>;
