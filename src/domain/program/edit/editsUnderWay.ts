import type { Training } from '@/contracts/training/records';
import { isLike } from '@/session/isLike';
import { keptState } from '@/session/keptState';
import type { PlanSession } from '../planSession';
import {
  changedPlanSession,
  isPlanChangeMade,
  type PlanChange,
  placeOfSession,
  type SeenSession,
} from './planChange';

export interface PlanEdit {
  change: PlanChange;
  /** The session as the trainee saw it, and its place in the programme. */
  before: PlanSession;
  seen: SeenSession;
}
export type KeptEdit = PlanEdit & {
  id: string;
  /** Epoch milliseconds. */
  madeAt: number;
};

const isKeptEdit = (stored: unknown): stored is KeptEdit =>
  isLike<KeptEdit>(
    {
      id: '',
      madeAt: 0,
      change: { kind: '' },
      before: { exercises: [] },
      seen: { sessions: [{ title: '', exercises: [] }], sessionIndex: 0 },
    },
    stored,
  );

/** What is changed of the programme for good, until the service has answered. */
export const editsUnderWay = keptState<readonly KeptEdit[]>('planEdits', {
  initial: [],
  parse: (stored) => (Array.isArray(stored) ? stored.filter(isKeptEdit) : null),
});

/** The training with another version of that session. */
export function withSession(
  training: Training,
  seen: SeenSession,
  next: (session: PlanSession) => PlanSession,
): Training {
  const { program } = training;
  const place = program ? placeOfSession(program.sessions, seen) : -1;
  if (!program || place < 0) return training;
  const sessions = program.sessions.map((session, index) => (index === place ? next(session) : session));
  return { ...training, program: { ...program, sessions } };
}

/** A training as the phone holds it: painted a second time, a change would be made twice. */
type Painted = Training & { paintedEdits?: readonly string[] };

/** The training with the change; the service may have made it already. */
export function withEdit(training: Painted, { id, change, before, seen }: KeptEdit): Painted {
  const { paintedEdits = [] } = training;
  if (paintedEdits.includes(id)) return training;
  const changed = withSession(training, seen, (session) =>
    isPlanChangeMade(session, change, before) ? session : changedPlanSession(session, change),
  );
  return { ...changed, paintedEdits: [...paintedEdits, id] };
}

/** What the service tells, with the changes that it may not have heard of. */
export const withEditsUnderWay = (training: Training): Training =>
  editsUnderWay.get().value.reduce(withEdit, training);
