/*
 * Runs the real client against a fake fetch, so that the outgoing request and the handling of a
 * refusal can be seen without a network.
 */
import { createUmoApiClient } from './client';

/**
 * The RPC protocol wraps its payload in a json key; the client unwraps it before the caller sees
 * it.
 */
const answer = (body: unknown, status = 200) =>
  new Response(JSON.stringify({ json: body }), { status, headers: { 'content-type': 'application/json' } });

test('a call reaches its nested path with fresh headers, its signal and no redirects', async () => {
  const calls: unknown[] = [];
  let asked = 0;
  const { trainee } = createUmoApiClient({
    url: 'https://service.example/rpc',
    // Counts how often it is asked: "1" and then "2" below prove that headers aren't reused
    // between calls.
    headers: () => ({ 'x-asked': String(++asked) }),
    fetch: async (request, init) => {
      calls.push([request.url, request.headers.get('x-asked'), init]);
      return answer({ ok: true });
    },
  });
  const { signal } = new AbortController();

  await trainee.kyc.answers.save(
    { step: 't02', answers: { sessionsPerWeek: 3, preferredDays: ['sun'] } },
    { signal },
  );
  await trainee.water.current({});

  expect(calls).toEqual([
    ['https://service.example/rpc/trainee/kyc/answers/save', '1', { redirect: 'manual', signal }],
    ['https://service.example/rpc/trainee/water/current', '2', { redirect: 'manual' }],
  ]);
});

test('a refusal rejects with its code, status and data', async () => {
  const { trainee } = createUmoApiClient({
    url: 'https://service.example/rpc',
    // The refusal stands in the body and in the HTTP status alike, and the client turns it into a
    // rejected promise.
    fetch: async () =>
      answer(
        {
          defined: false,
          code: 'TOO_MANY_REQUESTS',
          status: 429,
          message: 'Slow down',
          data: { retryAfterSeconds: 4 },
        },
        429,
      ),
  });
  await expect(trainee.water.current({})).rejects.toMatchObject({
    code: 'TOO_MANY_REQUESTS',
    status: 429,
    data: { retryAfterSeconds: 4 },
  });
});
