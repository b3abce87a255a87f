import type { ProgramImportFix } from '@/contracts/training/programImport';
import type {
  ProgramAuthority,
  ProgramImportDraft,
  ProgramImportView,
  ProgramImportWithdrawn,
} from '@/contracts/training/programImportRecords';
import type {
  ProgramImportConfirmResult,
  ProgramImportExtractionFailure,
} from '@/contracts/training/validatorCodes';
import type { BuilderPlace } from './builderPlace';

/** Photos and texts are read and then looked over; a programme is built by hand from nothing or from the present one. */
export type ImportKind = 'document' | 'built' | 'planEdit';

/** A draft that is open at the service, with the changes that are still on their way. */
export type OpenImport = {
  kind: ImportKind;
  view: ProgramImportView;
  authority: ProgramAuthority;
  /** Exercises of the present programme that the coach left out of its copy. */
  withdrawn: readonly ProgramImportWithdrawn[];
  /** What an edit of the programme began with. */
  plan: ProgramImportDraft | null;
  /** The programme that stood when the draft was begun. */
  programId: string | null;
};

export type ImportFailureCause = 'extraction' | 'throttled' | 'incomplete' | 'weekTooLong' | 'unknown';

export type ImportFlow =
  | { phase: 'idle' }
  /** Choosing a photo or writing a text. */
  | { phase: 'picking'; notice: string | null }
  | { phase: 'reading'; kind: ImportKind }
  | {
      phase: 'failed';
      kind: ImportKind;
      reason: ProgramImportExtractionFailure | null;
      cause: ImportFailureCause;
    }
  | { phase: 'editing' | 'confirming'; open: OpenImport }
  | { phase: 'activated'; open: OpenImport; result: ProgramImportConfirmResult & { status: 'activated' } }
  | { phase: 'rejected'; open: OpenImport; result: ProgramImportConfirmResult & { status: 'rejected' } };

/** How the changes of the open draft fare. */
type ImportWrites = {
  /** Some are still on their way. */
  underWay: boolean;
  /** They wait for a connection. */
  isCut: boolean;
  /** Where lines will stand is known only when the service has answered: until then none may be addressed. */
  isUnforeseen: boolean;
  /** Grows whenever all changes have arrived. */
  revision: number;
};

export type ProgramImportState = {
  flow: ImportFlow;
  writes: ImportWrites;
  /** The trainee wants the programme; the service is asked for it once all changes have arrived. */
  isWanted: boolean;
  /** What went wrong last, in words. */
  notice: string | null;
  /** Where the trainee stands in the builder. */
  place: BuilderPlace;
};

export const kindOfFlow = (flow: ImportFlow): ImportKind | null => {
  if (flow.phase === 'idle') return null;
  if (flow.phase === 'picking') return 'document';
  return 'open' in flow ? flow.open.kind : flow.kind;
};

export const isHandBuilt = (flow: ImportFlow): boolean => {
  const kind = kindOfFlow(flow);
  return kind === 'built' || kind === 'planEdit';
};

/** Whoever leaves now would lose something. */
export const holdsWork = ({ phase }: ImportFlow): boolean =>
  phase === 'editing' || phase === 'confirming' || phase === 'rejected';

/** What the phone keeps of an open draft, in case the app goes down. */
export type KeptImport = Omit<OpenImport, 'view'> & {
  importId: string;
  /** The draft as the service last told it, and the fixes that it hadn't had then. */
  told: ProgramImportDraft;
  waiting: readonly ProgramImportFix[];
  place: BuilderPlace;
};
