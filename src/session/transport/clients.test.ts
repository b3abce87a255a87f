/*
 * Sends calls from both kinds of client through a real RPC handler held in memory, to check how
 * answers are read and which headers go out. The handler is reached through baseFetch, which also
 * records the headers of each request. Raising the shared generation ends the session in the
 * middle of a call.
 */
import { os } from '@orpc/server';
import { RPCHandler } from '@orpc/server/fetch';
import { fakeAdapter } from '@/testing/fakeAdapter';
import { createTraineeClient, createTraineeTransportClient } from './clients';
import type { SessionAccess } from './sessionFetch';

jest.mock('@/platform/http', () => ({ httpFetch: jest.fn() }));
jest.mock('@/platform/device', () => ({
  appVersion: '1.0.0',
  appBuild: '7',
  osName: 'Android',
  osVersion: null,
}));
// Passes the fetch through unchanged, so error reporting plays no part here.
jest.mock('@/session/analytics/apiErrors', () => ({ observeApiErrors: (next: unknown) => next }));

const MESSAGE = { conversationId: '3f0c2f0e-8b0e-4a59-9a3e-5f5f0a3b7c11', text: 'היי' };

const service = new RPCHandler({
  trainee: {
    water: { current: os.handler(() => ({ totalMl: 500 })) },
    chat: {
      sendStream: os.handler(async function* () {
        yield 'one';
        yield 'two';
        // A generator's return value reaches the reader as the last result, with done set to true.
        return 'end';
      }),
    },
  },
});

/**
 * Read anew through access at each check. It isn't set back between tests, so they raise it and
 * don't rely on a fixed number.
 */
let generation = 1;
const access: SessionAccess = {
  getAccessToken: () => 'token',
  getSessionGeneration: () => generation,
  getAccessTokenExpiresAt: () => null,
  refresh: async () => 'unavailable',
  clear: async () => {},
  revoke: async () => {},
};

const sent: Headers[] = [];
async function baseFetch(input: string | URL | Request, init?: RequestInit) {
  // Taken from init, where the transport client puts its identity headers; the handler below gets
  // the input alone.
  sent.push(new Headers(init?.headers));
  const { response } = await service.handle(new Request(input), { prefix: '/rpc' });
  return response ?? new Response('', { status: 404 });
}

// Streams need the other clocks.
beforeEach(() => jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] }));

test('answers are read through the session guard, whole and streamed', async () => {
  const api = createTraineeClient(fakeAdapter(), access, baseFetch);
  expect(await api.water.current({})).toEqual({ totalMl: 500 });
  const stream = await api.chat.sendStream(MESSAGE);
  expect([await stream.next(), await stream.next(), await stream.next()]).toEqual([
    { done: false, value: 'one' },
    { done: false, value: 'two' },
    { done: true, value: 'end' },
  ]);
});

test('once the session is over, callers learn so instead of reading on', async () => {
  const api = createTraineeClient(fakeAdapter(), access, baseFetch);
  const stream = await api.chat.sendStream(MESSAGE);
  await stream.next();
  // One piece has been read and another is waiting: the next read must reject and not hand out
  // "two".
  generation += 1;
  await expect(stream.next()).rejects.toMatchObject({ code: 'SESSION_CHANGED' });

  const endingWhileRead: typeof baseFetch = async (input, init) => {
    const response = await baseFetch(input, init);
    // Bound to its response, because the native method fails when called on its own.
    const read = response.text.bind(response);
    // JSON answers are read with text(), so this ends the session after the headers have arrived
    // and before the body is read.
    response.text = () => {
      generation += 1;
      return read();
    };
    return response;
  };
  const reading = createTraineeClient(fakeAdapter(), access, endingWhileRead).water.current({});
  await expect(reading).rejects.toMatchObject({ code: 'SESSION_CHANGED' });
});

test('only the calls that sign in name the build, and each try of theirs has an id of its own', async () => {
  const api = createTraineeClient(fakeAdapter(), access, baseFetch);
  const transport = createTraineeTransportClient(fakeAdapter(), () => null, baseFetch);
  await api.water.current({});
  await transport.water.current({});
  await transport.water.current({});
  // The order here is the order of the values in both expected lists.
  const names = ['x-zorvik-client', 'x-zorvik-transport', 'x-zorvik-capabilities', 'authorization'];
  // Requests pile up across the tests, so only the last three belong to this one.
  const [own, first, second] = sent.slice(-3);
  expect(names.map((name) => own?.get(name))).toEqual([
    null,
    'native',
    'program-time-proposal-v1',
    'Bearer token',
  ]);
  // The mocked device has no OS version, so the build header names just the OS. The token getter
  // gives null, hence no authorization.
  expect(names.map((name) => first?.get(name))).toEqual([
    'app=1.0.0; build=7; os=Android',
    'native',
    'program-time-proposal-v1',
    null,
  ]);
  // Two equal calls still differ here, since the id is made inside the fetch, once per request.
  expect(first?.get('x-request-id')).not.toBe(second?.get('x-request-id'));
});
