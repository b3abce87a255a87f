import { z } from 'zod';
import { keyValueStore } from '@/platform/keyValueStore';
import { deleteWalkWorkoutIdentity, findWalkWorkoutIdentity } from '@/platform/walkSession';
import { widgetBridge } from '@/platform/widgetBridge';
import { oneAtATime } from '@/session/oneAtATime';

// The phone and the watch may both have tracked one outing, which then stands twice in the health store. Each tells the
// other of its finished walks; of two that overlap, the one that began first stays.

const time = z.number().min(0);
const owner = z.enum(['phone', 'watch']);
const completion = z
  .object({
    owner,
    walkId: z.string().min(1).max(160),
    startedAt: time,
    endedAt: time,
    /** That of its workout in the health store; null while it isn't known. */
    workoutUuid: z.guid().nullable(),
    /** Its workout was deleted. */
    removed: z.boolean(),
  })
  .refine(({ startedAt, endedAt }) => endedAt > startedAt);
const pair = z.object({ winner: z.string().min(1), loser: z.string().min(1) });

const receipt = z
  .object({
    v: z.literal(1),
    kind: z.literal('walkReceipt'),
    /** The trainee's account on the watch. */
    scope: z.string().min(1),
    sender: owner,
    at: time,
    records: z.array(completion),
    pairs: z.array(pair.refine(({ winner, loser }) => winner !== loser)),
  })
  .refine(({ sender, records }) => records.every((record) => record.owner === sender));

const journal = z.object({ records: z.array(completion), acknowledged: z.array(z.unknown()) });

export type WalkCompletion = z.infer<typeof completion>;
type CompletionPair = z.infer<typeof pair>;
interface WalkCompletions {
  records: WalkCompletion[];
  acknowledged: CompletionPair[];
}

const samePair = (one: CompletionPair, other: CompletionPair): boolean =>
  one.winner === other.winner && one.loser === other.loser;

/** Of each outing that both have tracked, which walk stays. */
export function completionPairs(records: readonly WalkCompletion[]): CompletionPair[] {
  const of = (device: WalkCompletion['owner']) => records.filter((record) => record.owner === device);
  return of('phone').flatMap((phone) =>
    of('watch')
      .filter((watch) => phone.startedAt < watch.endedAt && watch.startedAt < phone.endedAt)
      .map((watch) =>
        phone.startedAt <= watch.startedAt
          ? { winner: phone.walkId, loser: watch.walkId }
          : { winner: watch.walkId, loser: phone.walkId },
      ),
  );
}

/** What contradicts a known walk is let be. */
export function mergeCompletion(records: WalkCompletion[], news: WalkCompletion): WalkCompletion[] {
  const known = records.find(({ walkId }) => walkId === news.walkId);
  if (!known) return [...records, news];
  const isSame =
    known.owner === news.owner &&
    known.startedAt === news.startedAt &&
    known.endedAt === news.endedAt &&
    (known.workoutUuid ?? news.workoutUuid) === (news.workoutUuid ?? known.workoutUuid);
  if (!isSame) return records;
  const merged = {
    ...known,
    workoutUuid: known.workoutUuid ?? news.workoutUuid,
    removed: known.removed || news.removed,
  };
  return records.map((record) => (record === known ? merged : record));
}

/** The phone's walks whose workouts may go: both sides know of the other one, which is safe in the health store. */
export function eligibleWalkRemovals({ records, acknowledged }: WalkCompletions): WalkCompletion[] {
  const pairs = completionPairs(records).filter((one) => acknowledged.some((other) => samePair(one, other)));
  const isSafe = (id: string) =>
    records.some(({ walkId, workoutUuid, removed }) => walkId === id && workoutUuid !== null && !removed);
  return records.filter(
    (record) =>
      record.owner === 'phone' &&
      isSafe(record.walkId) &&
      pairs.some(({ winner, loser }) => loser === record.walkId && isSafe(winner)),
  );
}

/** Walks that the health store doesn't have, as far as this run of the app knows: nobody looks for them there. */
const unsought = new Set<string>();

const inTurn = oneAtATime();
const keyOf = (scope: string): string => `walk-completions:v1:${scope}`;
const currentScope = (): string | null => widgetBridge.readWatchAccountScope();

async function load(scope: string): Promise<WalkCompletions> {
  const text = await keyValueStore.read(keyOf(scope));
  if (text === null) return { records: [], acknowledged: [] };
  try {
    const { records, acknowledged } = journal.parse(JSON.parse(text));
    return { records, acknowledged: acknowledged.flatMap((one) => pair.safeParse(one).data ?? []) };
  } catch (error) {
    throw new Error('Invalid walk completion journal', { cause: error });
  }
}

const save = (scope: string, walks: WalkCompletions): Promise<void> =>
  keyValueStore.write(keyOf(scope), JSON.stringify(walks));

function send(scope: string, { records }: WalkCompletions): void {
  const message = {
    v: 1,
    kind: 'walkReceipt',
    scope,
    sender: 'phone',
    at: Date.now(),
    records: records.filter((record) => record.owner === 'phone'),
    pairs: completionPairs(records),
  };
  widgetBridge.sendWatchLive(JSON.stringify(message));
}

/** Looks for what is missing, tells the watch, and takes out what stands twice. */
async function settle(scope: string, walks: WalkCompletions): Promise<void> {
  let latest = walks;
  const isCurrent = () => currentScope() === scope;
  async function note(news: WalkCompletion): Promise<void> {
    latest = { ...latest, records: mergeCompletion(latest.records, news) };
    await save(scope, latest);
  }
  for (const record of walks.records) {
    if (record.owner !== 'phone' || record.workoutUuid !== null || record.removed) continue;
    if (unsought.has(record.walkId)) continue;
    const workoutUuid = await findWalkWorkoutIdentity(scope, record.walkId);
    if (!isCurrent()) return;
    if (workoutUuid) await note({ ...record, workoutUuid });
  }
  if (!isCurrent()) return;
  send(scope, latest);
  for (const record of eligibleWalkRemovals(latest)) {
    const { workoutUuid, walkId } = record;
    if (!isCurrent()) return;
    const isGone = workoutUuid !== null && (await deleteWalkWorkoutIdentity(workoutUuid, scope, walkId));
    if (!isGone || !isCurrent()) continue;
    await note({ ...record, removed: true });
    send(scope, latest);
  }
}

/** Changes the journal of the trainee whose watch it is; what changes nothing is neither kept nor told. */
async function change(scope: string, next: (walks: WalkCompletions) => WalkCompletions): Promise<void> {
  await inTurn(async () => {
    if (currentScope() !== scope) return;
    const before = await load(scope);
    const after = next(before);
    if (currentScope() !== scope || JSON.stringify(after) === JSON.stringify(before)) return;
    await save(scope, after);
    await settle(scope, after);
  });
}

/** For a walk that the phone has tracked. One without a workout is looked for only if it `mayBeFound`. */
export async function recordPhoneWalkCompletion(
  start: Date,
  end: Date,
  workoutUuid: string | null,
  mayBeFound = workoutUuid !== null,
): Promise<void> {
  const scope = currentScope();
  const startedAt = start.getTime();
  const walk = completion.safeParse({
    owner: 'phone',
    walkId: `phone:${startedAt}`,
    startedAt,
    endedAt: end.getTime(),
    workoutUuid,
    removed: false,
  }).data;
  if (scope && walk) {
    unsought[mayBeFound ? 'delete' : 'add'](walk.walkId);
    await change(scope, (walks) => ({ ...walks, records: mergeCompletion(walks.records, walk) }));
  }
}

/** Answers whether it was a receipt. */
export async function receiveWalkCompletion(json: string): Promise<boolean> {
  const value = JSON.parse(json);
  if (value?.kind !== 'walkReceipt') return false;
  const news = receipt.safeParse(value).data;
  const scope = currentScope();
  if (!scope || news?.scope !== scope || news.sender === 'phone') return true;
  await change(scope, ({ records, acknowledged }) => ({
    records: news.records.reduce(mergeCompletion, records),
    acknowledged: [
      ...acknowledged,
      ...news.pairs.filter((one) => !acknowledged.some((other) => samePair(one, other))),
    ],
  }));
  return true;
}

/** Takes in what the watch told while the app was closed, and tells it once more what the phone knows. */
export async function retryWalkCompletions(): Promise<void> {
  const scope = currentScope();
  if (!scope) return;
  const missed = widgetBridge.readWatchWalkJournal();
  if (missed) await receiveWalkCompletion(missed);
  await inTurn(async () => {
    if (currentScope() === scope) await settle(scope, await load(scope));
  });
}
