/*
 * Checks which analytics events observeApiErrors causes for refusals, lost connections and
 * successes, and that the caller gets the same answer or error as without it. Most cases go
 * through call, which makes one request and collects the tracked events.
 */
import { onlyReplies } from '@/session/transport/replies';
import { observeApiErrors, procedureOf } from './apiErrors';
import { analytics } from './tracker';

/**
 * jest.mocked only changes the type, so track must already be a mock when this line runs.
 */
const track = jest.mocked(analytics.track);

beforeEach(() => track.mockClear());

/**
 * An error is thrown by the inner fetch and caught again as the result, so one toBe check proves
 * for both kinds of answer that the very same object comes out.
 */
async function call(procedure: string, answer: Response | Error, init?: RequestInit) {
  const fetch = observeApiErrors(async () => {
    if (answer instanceof Error) throw answer;
    return answer;
  });
  const result = await fetch(`https://service.test/rpc/trainee/${procedure}`, init).catch((error) => error);
  expect(result).toBe(answer);
  const read = answer instanceof Error ? null : await answer.text();
  // The report runs beside the caller and can't be awaited, so one turn of the event loop lets it
  // finish before the events are collected.
  await new Promise(setImmediate);
  return { events: track.mock.calls.map(([name, props]) => ({ name, ...props })), read };
}

const json = (body: unknown, status = 200) =>
  new Response(JSON.stringify({ json: body }), { status, headers: { 'content-type': 'application/json' } });

test('a refusal is reported with its code, and the caller still reads the answer', async () => {
  // Slashes become dots and 409 falls under conflict. The code comes from the body, which the
  // caller can still read because a clone was parsed.
  const { events, read } = await call('kyc/review/complete', json({ code: 'KYC_STEP_OUT_OF_ORDER' }, 409));
  const code = 'KYC_STEP_OUT_OF_ORDER';
  expect(events).toEqual([
    { name: 'api_error', procedure: 'kyc.review.complete', status: 409, category: 'conflict', code },
    { name: 'onboarding_step_failed', step: 'review.complete', code },
  ]);
  expect(read).toContain(code);
});

test('a failure without a readable body', async () => {
  // This body isn't declared as JSON, so api_error carries no code, while the meal's own event
  // falls back to http_500.
  const { events } = await call('nutrition/relogMeal', new Response('oops', { status: 500 }));
  expect(events).toEqual([
    { name: 'api_error', procedure: 'nutrition.relogMeal', status: 500, category: 'server' },
    { name: 'meal_log_failed', method: 'again', code: 'http_500' },
  ]);
});

test('a lost connection is reported, a call that was given up is not', async () => {
  const { events } = await call('water/add', new Error('Network request failed'));
  const report = { procedure: 'water.add', status: 0, category: 'network_offline', code: 'fetch_failed' };
  expect(events).toEqual([{ name: 'api_error', ...report }]);
  track.mockClear();
  // The signal is already aborted, which marks the error as the caller's own doing.
  expect((await call('water/add', new Error('aborted'), { signal: AbortSignal.abort() })).events).toEqual([]);
});

test('what answers in the place of the service is reported as what it is', async () => {
  // onlyReplies turns the HTML page into an error that carries its status, so this counts as 502
  // and not as a lost connection.
  const gateway = onlyReplies(async () => new Response('<html>Bad gateway</html>', { status: 502 }));
  await expect(observeApiErrors(gateway)('https://service.test/rpc/trainee/water/add')).rejects.toThrow();
  expect(track.mock.calls).toEqual([
    ['api_error', { procedure: 'water.add', status: 502, category: 'server' }],
  ]);
});

test('a finished workout tells its figures', async () => {
  const session = {
    plannedExercises: 5,
    completedExercises: 4,
    workingSetCount: 12,
    startedAt: '2025-01-01T10:00:00Z',
    finalizedAt: '2025-01-01T10:45:20Z',
  };
  const { events } = await call('workoutSession/finish', json({ session }));
  // The session lasts 45 minutes and 20 seconds and is reported as 45.
  const figures = { exercises: 5, exercises_total: 5, exercises_done: 4, sets: 12, minutes: 45 };
  expect(events).toEqual([{ name: 'workout_finished', ...figures }]);
});

// A receipt of false gives the result alone; a receipt object also gives handoff_requested before
// it.
test.each([
  [{ receipt: false }, ['handoff_result']],
  [{ receipt: { id: 'r' } }, ['handoff_requested', 'handoff_result']],
])('a handoff answered with %j', async (answer, names) => {
  const { events } = await call('handoff/request', json(answer));
  expect(events.map(({ name }) => name)).toEqual(names);
});

// The query is cut off before matching, so /rpc/y inside it has no say. Ninety letters are cut to
// 80, and an address without /rpc/ has no procedure.
test.each([
  ['https://service.test/rpc/trainee/water/add?x=/rpc/y', 'water.add'],
  [`https://service.test/rpc/${'a'.repeat(90)}`, 'a'.repeat(80)],
  ['https://service.test/trainee/avatar', null],
])('the procedure of %s', (url, procedure) => {
  expect(procedureOf(url)).toBe(procedure);
});
