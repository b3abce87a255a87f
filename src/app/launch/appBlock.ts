import type { TraineeAppStatus } from '@/contracts/auth/appStatus';
import { withRequestDeadline } from '@/session/failures';
import { isRecord } from '@/session/isRecord';

export type AppBlockDecision =
  { blocked: false } | { blocked: true; reason: 'blocked' | 'minimumBuild'; message: string };

/** What to tell the trainee where the service gives no words of its own. */
type AppBlockMessages = { blocked: string; outdated: string };

export const APP_STATUS_TIMEOUT_MS = 4000;
export const NOT_BLOCKED: AppBlockDecision = { blocked: false };

/** The platform gives the build as text. What is no number says nothing about the build's age. */
export function nativeBuildNumber(version: unknown): number | null {
  const build = typeof version === 'string' || typeof version === 'number' ? Number(version) : Number.NaN;
  return Number.isFinite(build) ? build : null;
}

/** Checked by hand: the library behind the schema would be loaded for this alone, in the middle of the launch. */
function isAppStatus(answer: unknown): answer is TraineeAppStatus {
  if (!isRecord(answer)) return false;
  const { minimumBuild, blocked, message } = answer;
  return (
    Number.isSafeInteger(minimumBuild) &&
    Number(minimumBuild) >= 0 &&
    typeof blocked === 'boolean' &&
    (message === null || typeof message === 'string')
  );
}

export function decideAppBlock(
  answer: unknown,
  build: number | null,
  messages: AppBlockMessages,
): AppBlockDecision {
  if (!isAppStatus(answer)) return NOT_BLOCKED;

  const { blocked, minimumBuild, message } = answer;
  if (blocked) return { blocked, reason: 'blocked', message: message?.trim() || messages.blocked };
  if (build === null || minimumBuild <= build) return NOT_BLOCKED;
  return { blocked: true, reason: 'minimumBuild', message: message?.trim() || messages.outdated };
}

/** Asks whether this build may still run. No answer in time, or a wrong one, never stops anybody. */
export async function readAppBlock(
  ask: (signal: AbortSignal) => Promise<unknown>,
  build: number | null,
  messages: AppBlockMessages,
  timeoutMs = APP_STATUS_TIMEOUT_MS,
): Promise<AppBlockDecision> {
  try {
    const answer = await withRequestDeadline(new AbortController().signal, ask, timeoutMs);
    return decideAppBlock(answer, build, messages);
  } catch {
    return NOT_BLOCKED;
  }
}
