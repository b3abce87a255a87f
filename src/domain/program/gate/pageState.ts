import type { ProgramGenerationOutcome } from '@/contracts/training/generation';
import type { Training } from '@/contracts/training/records';

type Outcome<Status> = Extract<ProgramGenerationOutcome, { status: Status }>;
export type TimeProposal = Outcome<'proposed'>;

/** How far the first programme has come. */
export type ProgramGateState =
  | { kind: 'present' | 'absent' | 'building' | 'throttled' | 'unreachable' }
  | ({ kind: 'proposed' } & TimeProposal)
  | ({ kind: 'refused' } & Pick<Outcome<'refused'>, 'reason' | 'failedChecks'>);

/** What a page that needs the programme has to show. */
export type ProgramPageState =
  | { kind: 'loading' | 'building' | 'offline' | 'throttled' | 'unavailable' | 'absent' | 'ready' | 'rest' }
  | Extract<ProgramGateState, { kind: 'proposed' | 'refused' }>;

interface PageReads {
  /** Something that the page needs could not be read, and isn't there from before. */
  failed: boolean;
  loading: boolean;
  availability: Training['availability'] | undefined;
  hasProgram: boolean;
  gate: ProgramGateState;
}

export function deriveProgramState({
  failed,
  loading,
  availability,
  hasProgram,
  gate,
}: PageReads): ProgramPageState {
  if (failed) return { kind: 'offline' };
  if (loading) return { kind: 'loading' };
  if (availability === 'unavailable') return { kind: 'unavailable' };
  if (hasProgram) return { kind: 'ready' };
  switch (gate.kind) {
    case 'proposed':
    case 'refused':
      return gate;
    case 'building':
    case 'throttled':
      return { kind: gate.kind };
    case 'unreachable':
      return { kind: 'offline' };
    default:
      return { kind: 'absent' };
  }
}

export const rendersProgram = ({ kind }: ProgramPageState): boolean => kind === 'ready' || kind === 'rest';
