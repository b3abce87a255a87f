import type { IncomingMessage } from 'node:http';
import { text } from 'node:stream/consumers';
import type { TraineeHandoffStatus } from '@/contracts/intake/handoff';
import { aliasPhone, parsePhoneAlias } from '@/contracts/shared/phoneNumbers';
import { clock } from './clock';
import type { SeedPiece } from './seeds/seeds';
import { type Switch, switches } from './switches';
import { seedTrainee, traineeOf } from './trainees';

/** What the app has told of its use. */
const collected: unknown[] = [];

/** Numbers come as people type them at the sign-in, too: "0500000001+7". */
function numberOf(phone: string): string {
  const alias = parsePhoneAlias(phone);
  return alias ? aliasPhone(alias) : phone;
}

type Wish = Switch & { phone: string; pieces: SeedPiece[]; statuses: TraineeHandoffStatus[]; now: string };

const DOORS: Record<string, (wish: Wish) => unknown> = {
  'POST /collect': (batch) => void collected.push(batch),
  'GET /test/collected': () => collected,
  'POST /test/seed': ({ phone, pieces }) => void seedTrainee(numberOf(phone), pieces),
  'POST /test/switches': ({ phone, ...next }) => switches.arm({ ...next, phone: phone && numberOf(phone) }),
  'POST /test/switches/clear': () => switches.clear(),
  'POST /test/clock': ({ now }) => clock.set(new Date(now)),
  'POST /test/handoff': ({ phone, statuses }) => {
    traineeOf(numberOf(phone)).handoff.script = statuses;
  },
};

/**
 * For scripts that drive the app of `npm start` from outside: they make somebody who they need, spoil the line, turn the
 * clock, and read what the app tells of its use. Answers the status and what it has to say.
 */
export async function openTestDoor(request: IncomingMessage, path: string): Promise<[number, unknown]> {
  const { origin, host } = request.headers;
  // Any page that this machine's browser visits could knock here.
  if (origin && new URL(origin).host !== host) return [403, { code: 'FORBIDDEN' }];
  const open = DOORS[`${request.method} ${path}`];
  if (!open) return [404, { code: 'NOT_FOUND' }];
  const answer = open(JSON.parse((await text(request)) || '{}'));
  return [answer === undefined ? 204 : 200, answer ?? null];
}
