import { useEffect, useState } from 'react';

/** The value, once it has stayed the same for a moment: a run of taps asks the service once. */
export function useSettled<Value extends string | number | null>(value: Value, ms = 300): Value {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), ms);
    return () => clearTimeout(timer);
  }, [value, ms]);
  return settled;
}
