/*
 * Gives the ledger's parts their writes and their typing state without passing props through each
 * level. The two travel in separate contexts: one holds the flow and its changes to sets, the
 * other whether a number is being typed and the count of requests to stop.
 */
import { createContext, type ReactNode, use, useCallback, useMemo, useState } from 'react';
import type { SessionFlow } from '@/domain/workout/flow/useSessionFlow';

/** What a ledger writes through. */
interface LedgerFlow {
  flow: SessionFlow;
  /** Takes back the added set at hand. */
  removeAdded: () => void;
  removeSetAt: (rowKey: string) => void;
  addRound: () => void;
}

interface LedgerControls {
  /** A number is being typed. */
  editing: boolean;
  setEditing: (editing: boolean) => void;
  /** Grows with every wish to end the typing. */
  closeRequest: number;
  close: () => void;
  addRound: () => void;
}

const FlowContext = createContext<LedgerFlow | null>(null);
const ControlsContext = createContext<LedgerControls | null>(null);

/** Both are null outside the provider. */
export const useFocusLedgerFlow = (): LedgerFlow | null => use(FlowContext);
export const useFocusLedgerControls = (): LedgerControls | null => use(ControlsContext);

export function FocusLedgerFlowProvider({
  flow,
  removeAdded,
  removeSetAt,
  addRound,
  children,
}: LedgerFlow & { children: ReactNode }) {
  const [editing, setEditing] = useState(false);
  const [closeRequest, setCloseRequest] = useState(0);
  // A count, unlike a flag, changes with every request and needs no reset. The updater form lets
  // `close` keep one identity.
  const close = useCallback(() => setCloseRequest((requests) => requests + 1), []);
  // Memoized apart from the controls, so that starting or ending the typing does not redraw parts
  // that read only the writes.
  const writes = useMemo(
    () => ({ flow, removeAdded, removeSetAt, addRound }),
    [flow, removeAdded, removeSetAt, addRound],
  );
  const controls = useMemo(
    () => ({ editing, setEditing, closeRequest, close, addRound }),
    [editing, closeRequest, close, addRound],
  );
  return (
    <FlowContext value={writes}>
      <ControlsContext value={controls}>{children}</ControlsContext>
    </FlowContext>
  );
}
