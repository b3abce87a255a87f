import type { QueryClient } from '@tanstack/react-query';
import type { WorkoutProgram } from '@/contracts/training/records';
import { heldTraining } from '../heldTrainings';
import type { PlanSession } from '../planSession';
import { placeOfSession, type SeenSession } from './planChange';

interface SessionNow {
  program: WorkoutProgram;
  session: PlanSession;
  sessionIndex: number;
}

/** A session that the trainee saw, as the phone holds it now; null when it is gone. */
export function sessionNow(queryClient: QueryClient, seen: SeenSession): SessionNow | null {
  const program = heldTraining(queryClient)?.program;
  const sessionIndex = program ? placeOfSession(program.sessions, seen) : -1;
  const session = program?.sessions[sessionIndex];
  return program && session ? { program, session, sessionIndex } : null;
}
