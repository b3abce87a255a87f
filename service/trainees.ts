import { randomBytes, randomUUID } from 'node:crypto';
import { clock } from './clock';
import { piecesOfPhone } from './seeds/people';
import { type SeedPiece, seededTrainee } from './seeds/seeds';
import { type Caller, newTrainee, type Session, type Trainee } from './trainee';

const TOKEN_LIFE_MS = 60 * 60 * 1000;
const trainees = new Map<string, Trainee>();

/** The trainee of a phone number, or of an alias of one; made on first sight. */
export function traineeOf(phone: string): Trainee {
  return trainees.get(phone) ?? seedTrainee(phone, piecesOfPhone(phone));
}

/** Gives a phone number another trainee; who is signed in with it stays so. */
export function seedTrainee(phone: string, pieces: readonly SeedPiece[]): Trainee {
  const sessions = trainees.get(phone)?.sessions ?? [];
  const trainee = seededTrainee(phone, pieces);
  trainee.sessions = sessions;
  trainees.set(phone, trainee);
  return trainee;
}

/** Whoever signs in with the number next starts anew. */
export const eraseTrainee = ({ phone }: Trainee) => trainees.set(phone, newTrainee(phone));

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

/**
 * The token that the phone holds stays good until it uses the new one: the answer may never reach it. A renewal that comes
 * again is the same one, for the phone may hold its tokens by then.
 */
export function renewSession(session: Session, usedRefreshToken: string): Session {
  const isRepeated = usedRefreshToken === session.previousRefreshToken && session.expiresAt > clock.now();
  if (isRepeated) return session;
  return Object.assign(session, { previousRefreshToken: usedRefreshToken }, newTokens());
}
