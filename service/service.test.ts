/** @jest-environment node */
import './settingsForTests';
import { randomUUID } from 'node:crypto';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { runInThisContext } from 'node:vm';
import { createUmoApiClient, type TraineeApiClient } from '@/contracts/client';
import type { TraineeHandoffStatus } from '@/contracts/intake/handoff';
import type { TraineeKycAnswersSaveInput } from '@/contracts/intake/kyc';
import { WHATSAPP_COACHING_COPY_VERSION } from '@/contracts/intake/limits';
import { startServer } from './server';
import { switches } from './switches';
import { traineeOf } from './trainees';

/** Node's own fetch; the test environment of the app puts a phone's in its place. */
const nodeFetch: typeof fetch = runInThisContext('fetch');
/**
 * Every sign-in here names this one device, whatever the phone number.
 */
const deviceId = 'phone-of-this-test';

let server: Server;
let origin: string;
// Port 0 lets the system pick a free port, so the address can only be read once the server
// listens. Until then `origin` is undefined, and clients have to be made inside the tests.
beforeAll(async () => {
  server = await startServer({ port: 0, app: { folder: __dirname } });
  origin = `http://localhost:${(server.address() as AddressInfo).port}`;
});
afterAll(() => server.close());

/**
 * Without a token no authorization header is sent, which is how the sign-in calls go out.
 */
const clientOf = (accessToken?: string) =>
  createUmoApiClient({
    url: `${origin}/rpc`,
    fetch: nodeFetch,
    headers: accessToken ? { authorization: `Bearer ${accessToken}` } : {},
  }).trainee;

/**
 * The tests share one running service that keeps its trainees in memory, so a number used twice
 * meets what an earlier test left behind. Numbers such as 20, 30 or 31 are expected to arrive with
 * records of their own, through `piecesOfPhone` on first sight.
 */
const phoneOf = (number: number) => `${process.env.TEST_PHONE_BASE}+${number}`;

/**
 * Asks for a code and verifies it without a token, then hands out a client that carries the new
 * session's token. Each call opens another session, so two calls with one number act as two phones
 * of one trainee.
 */
async function signIn(number: number): Promise<TraineeApiClient> {
  const phone = phoneOf(number);
  await clientOf().auth.request({ phone, deviceId });
  const code = process.env.TEST_PHONE_CODE ?? '';
  const session = await clientOf().auth.verify({ phone, code, kind: 'native', deviceId });
  return clientOf(session.kind === 'native' ? session.accessToken : undefined);
}

const consent = {
  ackAge: true,
  ackBoundary: true,
  whatsappOptIn: false,
  copyVersion: WHATSAPP_COACHING_COPY_VERSION,
} as const;

const profile = { displayName: 'דנה', sex: 'f', gender: 'feminine' } as const;

/**
 * Kept apart from the other answers because `interview` saves the profile between this step and
 * the rest.
 */
const goals: TraineeKycAnswersSaveInput = {
  step: 'b01',
  answers: { goals: { fat_loss: true, strength: false, fitness: false, energy: false } },
};
const answers: TraineeKycAnswersSaveInput[] = [
  { step: 'b03', answers: { weightKg: 70, heightCm: 165, age: 30, activityLevel: 'moderate' } },
  { step: 'b04', answers: { targetWeightKg: 65, pace: 'standard' } },
  { step: 'b05', answers: { safety: 'none' } },
  {
    step: 't01',
    answers: {
      equipment: ['home_weights'],
      trainingLevel: 'beginner',
      trainingBackground: 'none',
      sessionLength: '45',
    },
  },
  { step: 't02', answers: { sessionsPerWeek: 3, preferredDays: ['sun', 'tue', 'thu'] } },
  {
    step: 'n01',
    answers: { mealsPerDay: 3, removedFoods: [], customFoods: [], exclusions: [], customExclusions: [] },
  },
];

/**
 * Goes through the intake in its order, one call after the other, since the service refuses a step
 * that comes too early. It ends at the summary; completing the review is left to the test. Opting
 * in to WhatsApp makes that review lead to the hand-off instead of straight to the end.
 */
async function interview(api: TraineeApiClient, whatsappOptIn = false) {
  await api.consent.save({ ...consent, whatsappOptIn });
  await api.kyc.answers.save(goals);
  await api.profile.save(profile);
  for (const input of answers) await api.kyc.answers.save(input);
}

/**
 * Puts the exercises of all sessions into one list, which is empty when there is no programme.
 */
const exercisesOf = async (api: TraineeApiClient) => {
  const { program } = await api.training.current({});
  return program?.sessions.flatMap(({ exercises }) => exercises.map(({ metadata }) => metadata)) ?? [];
};

test('a phone number becomes a programme with its reasons', async () => {
  const api = await signIn(1);
  expect(await api.bootstrap()).toMatchObject({ kycStep: 'consent', sex: null, nutritionTargets: null });

  await interview(api);
  const { kycStep, nutritionTargets, goal } = await api.bootstrap();
  expect({ kycStep, goal }).toEqual({ kycStep: 'summary', goal: 'fat_loss' });
  expect(nutritionTargets?.kcal).toBeGreaterThan(1200);

  expect(await api.kyc.review.complete({})).toEqual({ next: 'complete' });
  expect(await api.training.recalculateProgram({})).toEqual({ status: 'active' });
  expect(await api.bootstrap()).toMatchObject({ kycStep: 'complete', displayName: 'דנה' });
  // The weight that was told is no weigh-in.
  expect(await api.journey.get()).toMatchObject({ availability: 'empty', weight: null });

  const { program, rationale, preferredTrainingDays } = await api.training.current({});
  expect(preferredTrainingDays).toEqual(['sun', 'tue', 'thu']);
  // Three sessions come from `sessionsPerWeek: 3` in step t02, as the 45 minutes below come from
  // the answer '45' in t01.
  expect(program?.sessions).toHaveLength(3);
  expect(rationale?.targets).toContainEqual({ metric: 'session_minutes', value: 45 });
  expect(rationale?.constraints).toContainEqual({ reason: 'equipment_missing', evidence: null });
  // The reasons have to line up with the programme: as many sessions, and in each as many
  // exercises.
  expect(rationale?.sessions.map((one) => one.exercises.length)).toEqual(
    program?.sessions.map((one) => one.exercises.length),
  );
  expect(await api.training.planFreshness({})).toMatchObject({ status: 'current' });
});

test('an injury told later makes the programme outdated, and the next one spares the region', async () => {
  const api = await signIn(2);
  await interview(api);
  await api.kyc.review.complete({});
  await api.training.recalculateProgram({});
  // Matches by the English name alone, whatever else the metadata holds. It has to be found before
  // the injury, or its absence afterwards would prove nothing.
  const squat = expect.objectContaining({ nameEn: 'Goblet Squat' });
  expect(await exercisesOf(api)).toContainEqual(squat);

  const injury = { regions: ['knee' as const], avoid: [] };
  // Saving the answer again leaves the existing programme as it is; it only turns outdated until a
  // rebuild takes the knee into account.
  await api.kyc.answers.save({ step: 'b05', answers: { safety: 'injury', injury } });
  expect(await api.training.planFreshness({})).toMatchObject({
    status: 'outdated',
    injuryDetailsUnapplied: true,
    injuryConflict: { regions: ['knee'], exerciseNames: expect.arrayContaining(['סקוואט גביע']) },
  });

  await api.training.rebuildProgram({});
  expect(await exercisesOf(api)).not.toContainEqual(squat);
  const { rationale } = await api.training.current({});
  expect(rationale?.constraints[0]).toEqual({
    reason: 'protected_region',
    evidence: { kind: 'body_region', token: 'knee' },
  });
});

test('a programme that needs more time than was given waits for the trainee to agree', async () => {
  // No interview is needed here: this number is expected to have a programme already.
  const api = await signIn(31);
  const before = (await api.training.current({})).program?.id;
  const wish = { splitPreference: 'full_body_2_4', trainingDemand: 2 } as const;
  expect((await api.training.previewProgram(wish)).week).toMatchObject({ split: 'full_body_2_4', demand: 2 });

  const outcome = await api.training.rebuildProgram(wish);
  // Fails with the status that came instead, and narrows the type so that the fields of a proposal
  // can be read below.
  if (outcome.status !== 'proposed') throw new Error(outcome.status);
  expect(outcome.sessionMinutes).toBeGreaterThan(outcome.requestedMinutes);
  // Neither the preview nor the proposal may replace the programme in use.
  expect((await api.training.current({})).program?.id).toBe(before);

  // The wish itself isn't sent again. The accepted minutes and the fingerprint refer to the
  // proposal, and the stored demand of 2 below shows that the wish was carried over.
  await api.training.rebuildProgram({
    acceptedSessionMinutes: outcome.sessionMinutes,
    acceptedRequestFingerprint: outcome.requestFingerprint,
  });
  expect((await api.training.current({})).program?.id).not.toBe(before);
  expect(await api.training.previewProgram({})).toMatchObject({ storedDemand: 2, week: null });
});

test('a save whose answer was lost is repeated; one that comes too early is refused', async () => {
  const api = await signIn(3);
  // A new trainee stands at the consent, so the profile comes too early.
  await expect(api.profile.save(profile)).rejects.toMatchObject({
    code: 'KYC_STEP_OUT_OF_ORDER',
    status: 409,
  });
  // The switch names no phone and would meet anybody's call, but it is used up after one. The
  // first save is carried out although the client sees a broken connection; the repetition must
  // then answer as usual and leave the trainee at b01.
  switches.arm({ procedure: 'consent.save', effect: { kind: 'loseAnswer' }, times: 1 });
  await expect(api.consent.save(consent)).rejects.toThrow();
  expect(await api.consent.save(consent)).toEqual({ mode: 'app_only' });
  expect(await api.bootstrap()).toMatchObject({ kycStep: 'b01' });
});

test('a wrong code opens no session', async () => {
  const phone = phoneOf(4);
  await clientOf().auth.request({ phone, deviceId });
  await expect(
    clientOf().auth.verify({ phone, code: '000000', kind: 'native', deviceId }),
  ).rejects.toMatchObject({ code: 'INVALID_OTP', status: 401 });
});

// Each row holds the number, the scripted deliveries, the receipts expected in turn and the step
// reached. With an empty script the first request is pending and a later look finds it accepted.
// In the last row the fourth receipt is still 'unknown' although the script names only three, and
// the trainee stays at the hand-off.
test.each<[number, TraineeHandoffStatus[], string[], string]>([
  [5, [], ['pending', 'accepted'], 'complete'],
  [6, ['failed', 'accepted'], ['failed', 'accepted'], 'complete'],
  [7, ['failed', 'failed', 'unknown'], ['failed', 'failed', 'unknown', 'unknown'], 'handoff'],
])('the hand-off of +%i goes %j', async (number, statuses, seen, kycStep) => {
  const api = await signIn(number);
  await interview(api, true);
  expect(await api.kyc.review.complete({})).toEqual({ next: 'handoff' });
  // Service and test run in one process, so the script is put straight into the trainee's records.
  // It must be there before the first request.
  traineeOf(phoneOf(number)).handoff.script = statuses;
  const receipts: unknown[] = [];
  while (receipts.length < seen.length) {
    // A pending delivery is only looked up again; after any other receipt a new request is made.
    const isPending = receipts.at(-1) === 'pending';
    const { receipt } = isPending ? await api.handoff.get() : await api.handoff.request({});
    receipts.push(receipt ? receipt.status : null);
  }
  expect(receipts).toEqual(seen);
  expect(await api.bootstrap()).toMatchObject({ kycStep });
  expect(await api.handoff.continueAppOnly({})).toEqual({ next: 'complete' });
});

test('the tabs of a returning trainee have something to show', async () => {
  const api = await signIn(30);
  // The first five answers are examined one by one; for the rest it is enough that none is
  // undefined, and null would pass.
  const [training, day, progress, journey, palette, ...others] = await Promise.all([
    api.training.current({}),
    api.nutrition.daily({}),
    api.progress.summary({ rangeDays: 30 }),
    api.journey.get(),
    api.exercisePalette.list({}),
    api.workoutSession.active(),
    api.chat.openings(),
    api.water.current({}),
    api.today.current({}),
    api.dailyMotivation({}),
    api.settings(),
    api.coachingNotifications.preferences(),
    api.training.offers({}),
  ]);
  expect(others).not.toContain(undefined);
  expect(training.trainingHistory?.entries).toHaveLength(9);
  expect(day.targets?.kcal).toBeGreaterThan(0);
  expect(progress).toMatchObject({ availability: 'available', steps: { targetPerDay: 10_000 } });
  expect(journey.totals.sessions).toBe(9);
  expect(palette.kind).toBe('available');
});

test('a deleted account is gone for every phone, and its number begins anew', async () => {
  // Two sessions of the same trainee, so that deleting through one can be seen from the other.
  const [api, otherPhone] = [await signIn(35), await signIn(35)];
  expect(await api.account.delete()).toEqual({ erased: true });
  await expect(otherPhone.bootstrap()).rejects.toMatchObject({ status: 401 });
  // The number starts at the consent and doesn't get its seeded records back: `eraseTrainee`
  // leaves a blank trainee under it, so `traineeOf` has no reason to seed again.
  expect(await (await signIn(35)).bootstrap()).toMatchObject({ kycStep: 'consent', displayName: null });
});

test('the coach is read while it still writes, and goes on for somebody who has left', async () => {
  const api = await signIn(8);
  const { id: conversationId } = await api.chat.daily();
  const left = new AbortController();
  const send = { conversationId, text: 'קשה לי להתמיד', sendId: randomUUID() };
  const stream = await api.chat.sendStream(send, { signal: left.signal });
  let text = '';
  // Reads up to the first piece with text and passes over whatever comes before it.
  while (!text) {
    const { value } = await stream.next();
    if (value && 'type' in value && value.type === 'text') text = value.text;
  }
  // Leaves while the answer is still being written.
  left.abort();
  const messages = async () => (await api.chat.history({ conversationId })).messages;
  // Looks every 20 ms until the history holds two messages, the trainee's own and the coach's
  // answer.
  while ((await messages()).length < 2) await new Promise((soon) => setTimeout(soon, 20));
  const answer = (await messages()).at(-1)?.content ?? '';
  expect(answer.startsWith(text)).toBe(true);
  // Longer than the piece that was read, so the coach went on writing after the reader had gone.
  expect(answer.length).toBeGreaterThan(text.length);
});

test('somebody who stopped in the middle goes on there', async () => {
  const api = await signIn(20);
  expect(await api.bootstrap()).toMatchObject({ kycStep: 'b03', sex: 'f' });
  expect((await api.kyc.answers.get()).answers.b01?.goals.fat_loss).toBe(true);
});

test('a workout starts once and runs until it is dropped', async () => {
  const api = await signIn(34);
  const start = { commandKey: 'start-01', exercises: [{ slotIndex: 1, name: 'סקוואט', targetSets: 3 }] };
  const { session } = await api.workoutSession.start(start);
  // The same `commandKey` counts as a repetition and returns the running session; a new key is
  // refused and told which session is in the way.
  expect(await api.workoutSession.start(start)).toEqual({ session });
  await expect(api.workoutSession.start({ ...start, commandKey: 'start-02' })).rejects.toMatchObject({
    code: 'ACTIVE_SESSION_EXISTS',
    data: { activeSessionId: session.id },
  });
  expect(await api.workoutSession.active()).toEqual({ session });
  // The programme can't be replaced under a running workout.
  await expect(api.training.rebuildProgram({})).rejects.toMatchObject({ code: 'REBUILD_BLOCKED_BY_SESSION' });
  await api.workoutSession.discard({ sessionId: session.id });
  expect(await api.workoutSession.active()).toEqual({ session: null });
});

test('scripts from outside make somebody, spoil the line for them alone, and read what the app told', async () => {
  // With a body it posts, without one it gets; `JSON.stringify(undefined)` is undefined, so a GET
  // carries none.
  const knock = (path: string, body?: object, headers = {}) =>
    nodeFetch(origin + path, { method: body ? 'POST' : 'GET', body: JSON.stringify(body), headers });
  const [phone, other] = [phoneOf(8), phoneOf(9)];
  // Replaces whatever trainee the number 8 had from the coach's test.
  await knock('/test/seed', { phone, pieces: ['trained'] });
  const effect = { kind: 'fail', status: 500, code: 'INTERNAL' };
  // The switch passes over calls of other phones without counting them. The bootstrap of number 9
  // therefore doesn't use it up; the first one of number 8 fails and the second goes through.
  await knock('/test/switches', { procedure: 'bootstrap', phone, effect, times: 1 });

  expect(await (await signIn(9)).bootstrap()).toMatchObject({
    kycStep: expect.not.stringMatching('complete'),
  });
  const api = await signIn(8);
  await expect(api.bootstrap()).rejects.toMatchObject({ status: 500 });
  expect(await api.bootstrap()).toMatchObject({ kycStep: 'complete' });

  // The door answers 204 because collecting returns nothing.
  expect((await knock('/collect', { events: [other] })).status).toBe(204);
  expect(await (await knock('/test/collected')).json()).toEqual([{ events: [other] }]);
  // The foreign origin is refused before any door is looked up, so nothing is seeded.
  expect(
    (await knock('/test/seed', { phone, pieces: [] }, { origin: 'https://elsewhere.test' })).status,
  ).toBe(403);
});
