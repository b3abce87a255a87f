import { randomBytes, randomUUID } from 'node:crypto';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { clock } from './clock';
import { seedTrainee } from './seeds';

/** Everything the service holds of one trainee. Each area keeps its records in a field of its own. */
export type Trainee = {
  phone: string;
  account: TraineeBootstrap;
  sessions: Session[];
};

export type Session = {
  id: string;
  accessToken: string;
  expiresAt: Date;
  refreshToken: string;
  /** Good until the next refresh: the answer that carried the new token may have been lost. */
  previousRefreshToken: string | null;
};

export type Caller = { trainee: Trainee; session: Session };

const TOKEN_LIFE_MS = 60 * 60 * 1000;
const trainees = new Map<string, Trainee>();

/** The trainee of a phone number, or of an alias of one; made on first sight. */
export function traineeOf(phone: string): Trainee {
  const known = trainees.get(phone) ?? seedTrainee(phone);
  trainees.set(phone, known);
  return known;
}

export const forgetTrainee = (phone: string) => trainees.delete(phone);

function* callers(): Iterable<Caller> {
  for (const trainee of trainees.values()) for (const session of trainee.sessions) yield { trainee, session };
}

export function callerOfToken(accessToken: string | undefined): Caller | undefined {
  for (const caller of callers()) {
    if (caller.session.accessToken === accessToken && caller.session.expiresAt > clock.now()) return caller;
  }
}

export function callerOfRefreshToken(sessionId: string, refreshToken: string): Caller | undefined {
  for (const caller of callers()) {
    const { id, refreshToken: current, previousRefreshToken } = caller.session;
    if (id === sessionId && (refreshToken === current || refreshToken === previousRefreshToken))
      return caller;
  }
}

const newTokens = () => ({
  accessToken: randomBytes(24).toString('hex'),
  refreshToken: randomBytes(24).toString('hex'),
  expiresAt: new Date(clock.now().getTime() + TOKEN_LIFE_MS),
});

export function openSession(trainee: Trainee): Session {
  const session = { id: randomUUID(), previousRefreshToken: null, ...newTokens() };
  trainee.sessions.push(session);
  return session;
}

export function renewSession(session: Session): Session {
  return Object.assign(session, { previousRefreshToken: session.refreshToken }, newTokens());
}
