/*
 * Runs `postBatch` against a scripted fetch and checks how a list of events is split into posts,
 * which outcome each kind of answer leads to, and how the collecting address follows from the rpc
 * address. The helper `posted` takes the answers in the order of the posts and returns the outcome
 * beside a digest of what was sent.
 */
import type { AnalyticsEvent } from './outbox';
import { collectUrlFrom, postBatch } from './postBatch';

jest.mock('@/platform/http', () => ({ httpFetch: jest.fn() }));

const context = { platform: 'android', deviceType: 'phone' } as const;
const event = (id: string, sessionId: string): AnalyticsEvent => ({
  id,
  name: 'app_opened',
  occurredAt: '2025-01-01T00:00:00.000Z',
  screen: null,
  target: null,
  props: {},
  sessionId,
});
/**
 * The events of the visit "first" stand apart on purpose of the grouping: ids 1 and 3 must end up
 * in one post, 2 in the next.
 */
const events = [event('1', 'first'), event('2', 'second'), event('3', 'first')];

async function posted(statuses: (number | Error)[], token: string | null = 'token') {
  const posts: { authorization?: string; sessionId: string; ids: string[] }[] = [];
  const fetch = async (_: unknown, init?: RequestInit) => {
    const { sessionId, events: sent } = JSON.parse(String(init?.body));
    const headers = new Headers(init?.headers);
    const ids = sent.map(({ id }: AnalyticsEvent) => id);
    posts.push({ authorization: headers.get('authorization') ?? undefined, sessionId, ids });
    // One answer is used up per post and 204 follows once the list is empty, so [400] refuses the
    // first visit and accepts the second.
    const status = statuses.shift() ?? 204;
    if (status instanceof Error) throw status;
    // A 204 response may not carry a body, hence null.
    return new Response(null, { status });
  };
  const target = { collectUrl: 'https://service.test/collect', getAccessToken: () => token, fetch };
  return { outcome: await postBatch(target, 'install', context, events), posts };
}

test('each visit is posted by itself, signed in or not', async () => {
  const { outcome, posts } = await posted([]);
  expect(outcome).toBe('sent');
  expect(posts).toEqual([
    { authorization: 'Bearer token', sessionId: 'first', ids: ['1', '3'] },
    { authorization: 'Bearer token', sessionId: 'second', ids: ['2'] },
  ]);
  expect((await posted([], null)).posts[0]?.authorization).toBeUndefined();
});

// The last column counts the posts: a retry stops the loop before the next visit, a refusal
// doesn't.
test.each([
  ['a busy service', [204, 429], 'retry', 2],
  ['a failing service', [503], 'retry', 1],
  ['no connection', [new Error('offline')], 'retry', 1],
  ['a refusal doesn’t hold back the other visit', [400], 'refused', 2],
])('%s', async (_, statuses, outcome, posts) => {
  const result = await posted(statuses);
  expect([result.outcome, result.posts.length]).toEqual([outcome, posts]);
});

test.each([
  ['https://service.test/rpc', 'https://service.test/collect'],
  ['https://service.test/rpc/', 'https://service.test/collect'],
  ['https://service.test/rpc/v2', 'https://service.test/rpc/v2'],
])('events for %s go to %s', (rpcUrl, collectUrl) => {
  expect(collectUrlFrom(rpcUrl)).toBe(collectUrl);
});
