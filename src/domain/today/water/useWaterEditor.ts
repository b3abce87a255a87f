import { useCallback, useRef, useState } from 'react';
import { WATER_ENTRY_MAX_ML } from '@/contracts/today/limits';
import type { Water } from './useWater';
import { editWaterAmount, WATER_CUP_ML } from './waterWords';

/** The number pad on which an amount of water is entered. It opens with the last one. */
export function useWaterEditor(addWater: Water['addWater'], retry?: Water['retry']) {
  const [open, setOpen] = useState(false);
  const [draft, setDraft] = useState(String(WATER_CUP_ML));
  /** The next digit begins a new amount. */
  const [replaces, setReplaces] = useState(true);
  const [pending, setPending] = useState(false);
  const [failed, setFailed] = useState(false);
  const isBusy = useRef(false);
  const amount = Number(draft);
  const valid = Number.isInteger(amount) && amount > 0 && amount <= WATER_ENTRY_MAX_ML;

  const submit = async (isRetry = false) => {
    if (isBusy.current || !(isRetry || valid)) return;
    isBusy.current = true;
    setPending(true);
    setFailed(false);
    const isTaken = await (isRetry ? retry?.() : addWater(amount));
    if (isTaken) setOpen(false);
    else setFailed(true);
    setPending(false);
    isBusy.current = false;
  };
  return {
    open,
    draft,
    amount,
    valid,
    pending,
    failed,
    show: useCallback(() => {
      setReplaces(true);
      setFailed(false);
      setOpen(true);
    }, []),
    close() {
      if (!isBusy.current) setOpen(false);
    },
    select(amountMl: number) {
      setDraft(String(amountMl));
      setReplaces(true);
    },
    key(key: string) {
      setDraft(editWaterAmount(draft, key, replaces));
      setReplaces(false);
    },
    submit,
  };
}

export type WaterEditor = ReturnType<typeof useWaterEditor>;
