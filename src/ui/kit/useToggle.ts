import { useState } from 'react';
import { selectionTick } from './press/haptics';

interface Toggle {
  /** Given, the owner holds the value; else the control does. */
  value: boolean | undefined;
  /** Read once. */
  initial?: boolean;
  onChange?: (value: boolean) => void;
}

/** On or off, with a tick of the phone at each change. */
export function useToggle({ value, initial = false, onChange }: Toggle) {
  const [own, setOwn] = useState(initial);
  const shown = value ?? own;
  const toggle = () => {
    selectionTick();
    if (value === undefined) setOwn(!shown);
    onChange?.(!shown);
  };
  return { value: shown, toggle };
}
