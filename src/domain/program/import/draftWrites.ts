import { onlineManager } from '@tanstack/react-query';
import type { ProgramImportFix } from '@/contracts/training/programImport';
import type { ProgramImportCandidate, ProgramImportDraft } from '@/contracts/training/programImportRecords';
import { errorCode, REQUEST_UNANSWERED, SESSION_CHANGED, withRequestDeadline } from '@/session/failures';
import { createPause } from '@/session/sending/pause';
import { createSendQueue } from '@/session/sending/sendQueue';
import { isServiceInTrouble, wasLost } from '@/session/sending/wasLost';
import { contentOf } from './draftContent';
import { isForeseeable, predictFixes } from './predictFix';

/** In a cellar a request rather hangs than fails. */
const DEADLINE_MS = 10_000;
const FIRST_PAUSE_MS = 500;
const LONGEST_PAUSE_MS = 15_000;

/**
 * How often the draft is looked at, at ever longer intervals, before a fix that got no answer is sent again: for some 25
 * seconds the service may still be at it.
 */
const LOOKS = 6;

/** How often a service that is in trouble itself is asked again. */
const MOST_TROUBLES = 5;

interface DraftWritesOptions {
  /** The draft as the service last told it. */
  told: ProgramImportDraft;
  /** Fixes that an earlier life of the app couldn't send. */
  waiting?: readonly ProgramImportFix[];
  send: (fix: ProgramImportFix, signal: AbortSignal) => Promise<ProgramImportDraft>;
  /** The draft as it is now; null when it is no longer open. */
  read: (signal: AbortSignal) => Promise<ProgramImportDraft | null>;
  onChange: () => void;
  /** The service refuses a fix. Those behind it are dropped: they were meant for a draft that won't be. */
  onRefused: (error: unknown) => void;
}

export type DraftWrites = ReturnType<typeof draftWrites>;

/**
 * The one way by which changes of a draft leave the phone: one after another, since each counts the days and lines
 * that those before it leave. What gets lost is sent again, once it is sure that it didn't arrive.
 */
export function draftWrites({
  told,
  waiting: left = [],
  send,
  read,
  onChange,
  onRefused,
}: DraftWritesOptions) {
  let latest = told;
  let isCut = false;
  let isOver = false;
  const pause = createPause();
  const queue = createSendQueue<{ fix: ProgramImportFix }, ProgramImportDraft>({
    isCurrent: () => !isOver,
    async carryOut(job) {
      try {
        const next = await arrive(job.fix);
        if (isOver) return;
        latest = next;
        queue.land(job, next);
      } catch (error) {
        if (errorCode(error) === SESSION_CHANGED) isOver = true;
        if (isOver) return;
        for (const one of queue.jobs()) queue.refuse(one, error);
        isCut = false;
        onRefused(error);
        onChange();
        latest = (await call(read).catch(() => null)) ?? latest;
      }
      isCut = false;
      if (!isOver) onChange();
    },
  });

  const call = <Answer>(made: (signal: AbortSignal) => Promise<Answer>) =>
    withRequestDeadline(new AbortController().signal, made, DEADLINE_MS);

  /** The draft, if it is another than the one to which the first fix was sent. */
  async function changedDraft(): Promise<ProgramImportDraft | null> {
    const now = await call(read);
    return now && contentOf(now) !== contentOf(latest) ? now : null;
  }

  /** Sends the first fix, and answers the draft that it made. */
  async function arrive(fix: ProgramImportFix): Promise<ProgramImportDraft> {
    let looks = 0;
    let troubles = 0;
    for (let ms = FIRST_PAUSE_MS; !isOver; ms = Math.min(2 * ms, LONGEST_PAUSE_MS)) {
      try {
        for (; looks > 0; looks -= 1) {
          const arrived = await changedDraft();
          if (arrived) return arrived;
          if (looks > 1) await pause.wait(FIRST_PAUSE_MS * 2 ** (LOOKS - looks));
        }
        return await call((signal) => send(fix, signal));
      } catch (error) {
        if (!wasLost(error) && (!isServiceInTrouble(error) || ++troubles === MOST_TROUBLES)) {
          // What it takes away may be gone by this very fix: browsers send a broken request again by themselves.
          const isGone = errorCode(error) === 'IMPORT_FIX_OUT_OF_RANGE';
          const arrived = isGone && (await changedDraft().catch(() => null));
          if (arrived) return arrived;
          throw error;
        }
        looks = Math.max(looks, errorCode(error) === REQUEST_UNANSWERED ? LOOKS : 1);
        if (ms > FIRST_PAUSE_MS) cut(true);
        const stopListening = onlineManager.subscribe((isOnline) => isOnline && pause.end());
        await pause.wait(ms);
        stopListening();
      }
    }
    return latest;
  }

  function cut(next: boolean) {
    if (isCut === next || isOver) return;
    isCut = next;
    onChange();
  }

  queue.addFirst(left.map((fix) => ({ fix })));
  queue.work();

  return {
    told: () => latest,
    waiting: (): readonly ProgramImportFix[] => queue.jobs().map(({ fix }) => fix),
    /** The connection is gone, and changes wait for it. */
    isCut: () => isCut,
    push(fixes: readonly ProgramImportFix[]): void {
      if (fixes.length === 0 || isOver) return;
      for (const fix of fixes) queue.add({ fix });
      onChange();
      queue.work();
    },
    /** The draft is done with: nothing more is sent, and no answer counts. */
    end(): void {
      isOver = true;
      pause.end();
    },
  };
}

/**
 * Of the fixes that waited when the app went down, those that the service hasn't had: it may have got further than the
 * phone could note. None, when its draft is another than any of them would have left.
 */
export function stillToSend(
  { told, waiting }: { told: ProgramImportDraft; waiting: readonly ProgramImportFix[] },
  now: ProgramImportDraft,
  candidates: readonly ProgramImportCandidate[],
): readonly ProgramImportFix[] {
  const counts = [...waiting.keys(), waiting.length];
  const after = (count: number) => predictFixes(told, waiting.slice(0, count), candidates);
  const pairsIn = (count: number) => waiting.slice(0, count).filter((fix) => !isForeseeable(fix)).length;
  const arrived =
    counts.find((count) => contentOf(after(count)) === contentOf(now)) ??
    // New supersets have moved their lines.
    counts.find(
      (count) =>
        pairsIn(count) > 0 &&
        supersetsOf(after(count)) + pairsIn(count) === supersetsOf(now) &&
        looseContentOf(after(count)) === looseContentOf(now),
    );
  return arrived === undefined ? [] : waiting.slice(arrived);
}

const supersetsOf = ({ sessions }: ProgramImportDraft): number =>
  sessions
    .flatMap(({ lines }) => lines)
    .filter((line) => line.kind === 'paired' && line.technique?.kind === 'superset').length;

/** The exercises of each day, whatever their order and their numbers, which a superset may change. */
const looseContentOf = ({ sessions }: ProgramImportDraft): string =>
  JSON.stringify(
    sessions.map(({ rawTitle, lines }) => [
      rawTitle,
      ...lines.map((line) => (line.kind === 'paired' ? line.exerciseKey : line.rawName)).sort(),
    ]),
  );
