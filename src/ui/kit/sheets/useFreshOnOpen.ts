import { type Dispatch, type SetStateAction, useState } from 'react';

/** State of a sheet that begins anew each time it opens, and stays as it is on the way out. */
export function useFreshOnOpen<State>(
  open: boolean,
  begin: () => State,
): [State, Dispatch<SetStateAction<State>>] {
  const [state, setState] = useState(begin);
  const [wasOpen, setWasOpen] = useState(open);
  if (open !== wasOpen) {
    setWasOpen(open);
    if (open) setState(begin);
  }
  return [state, setState];
}
