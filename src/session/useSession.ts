import { createContext, use } from 'react';
import type { TraineeApiClient } from '@/contracts/client';
import type { RestoreFailure, SessionState } from './controller';

/** The trainee's session as screens see it; a new object after every change of state. */
export type Session = {
  state: SessionState;
  api: TraineeApiClient;
  /** Null when signed out, and for a session that rides on cookies. */
  sessionId: string | null;
  /**
   * Work that outlives a moment remembers this when it starts, and drops its result once `isSessionCurrent` says no.
   */
  sessionGeneration: number;
  isSessionCurrent: (generation: number) => boolean;
  retryRestore: () => Promise<void>;
  restoreFailure: () => RestoreFailure | null;
  requestCode: (phone: string) => Promise<void>;
  verifyCode: (phone: string, code: string) => Promise<void>;
  /** For whoever goes back from the code: a sign-in under way comes to nothing, and one that has come through ends. */
  leaveSignIn: () => Promise<void>;
  loginForDevelopment: (phone: string, proof: string) => Promise<void>;
  /** Answers the phone number of a fresh tester. */
  createDevelopmentTester: (proof: string) => Promise<string>;
  /**
   * Signs out at once; fails when the service or a clean-up on the device didn't follow in time. Answers false when
   * somebody has signed in since: then nothing is left to do.
   */
  logout: () => Promise<boolean>;
  fetchAvatar: () => Promise<Response>;
};

/** Null outside the provider, which the few readers that work there too take as signed out. */
export const SessionContext = createContext<Session | null>(null);

export function useSession(): Session {
  const session = use(SessionContext);
  if (!session) throw new Error('useSession must be used within SessionProvider');
  return session;
}
