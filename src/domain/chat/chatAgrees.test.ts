/*
 * Plays out sequences of writing, deleting, restarting and line trouble, chosen by a seed, and
 * checks that the app and the service agree afterwards. `written` and `deleted` record along the
 * way what should be left. Once the steps are over the line is mended and the queue emptied. Then
 * no work may be pending, each text that wasn't deleted must stand once in the conversation or the
 * drafts, and the app must show the service's messages in the service's order.
 */
import { act } from '@testing-library/react-native';
import type { TraineeChatHistory } from '@/contracts/chat/chat';
import { queryKeys } from '@/session/query/queryKeys';
import { objectOfSession } from '@/session/sessionObject';
import { pass } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { conversationOfToday, newMessage } from '../../../service/areas/chat/conversations';
import { pace } from '../../../service/areas/chat/pace';
import type { Effect } from '../../../service/switches';
import { chatOutbox } from './chatOutbox';
import { messageDeletions, undeleted } from './messageDeletions';
import { outgoing } from './outgoing';
import { threadQuery } from './thread';

const TROUBLES: Effect[] = [
  { kind: 'drop' },
  { kind: 'loseAnswer' },
  { kind: 'fail', status: 503, code: 'DOWN' },
  { kind: 'fail', status: 429, code: 'BUSY' },
  { kind: 'delay', ms: 20_000 },
  { kind: 'silence' },
  { kind: 'stall', after: 1 },
];
const STEPS = 20;
const SETTLED_MS = 180_000;

beforeEach(() => {
  pace.stepMs = 0;
  // What goes wrong on the way is told there.
  for (const way of ['warn', 'error'] as const) jest.spyOn(console, way).mockImplementation();
});

test.each([1, 2, 3, 68, 5, 6])(
  'what was written stands there once, and what was deleted is gone, whatever the line does (%i)',
  async (seed) => {
    const random = seeded(seed);
    // An empty list gives undefined, as index 0 isn't there, so the callers check for it.
    const pick = <One>(all: readonly One[]): One | undefined => all[Math.floor(random() * all.length)];
    const trainee = traineeWith('joined');
    const conversation = conversationOfToday(trainee);
    const { id } = conversation;
    const begin = (app: OpenedApp) => ({
      app,
      outbox: objectOfSession(chatOutbox, app.session(), app.queryClient),
    });
    let { app, outbox } = begin(await openApp(trainee));

    const written: string[] = [];
    const deleted = new Set<string>();
    const shown = () => {
      const thread = app.queryClient.getQueryData<TraineeChatHistory>(queryKeys.chat(id));
      // What the trainee would see: the cached thread without the messages whose deletion is still
      // pending.
      return undeleted(thread?.messages ?? [], messageDeletions.get().value);
    };
    function write() {
      // The number makes each text unique, so the final check can tell messages apart by their
      // words.
      const text = `הודעה ${written.length}`;
      written.push(text);
      outbox.send({ conversationId: id, text, reference: null }).catch(() => {});
    }
    function deleteShown() {
      const message = pick(shown().filter(({ direction }) => direction === 'in'));
      if (!message) return;
      deleted.add(message.content);
      // A message without a `sendId` goes by its id for both names.
      outbox.deleteMessage(id, message.sendId ?? message.id, message.id);
    }
    function deleteUnderWay() {
      const message = pick(outbox.threads.get()[id]?.messages ?? []);
      if (!message) return;
      deleted.add(message.text);
      outbox.deleteMessage(id, message.sendId);
    }
    async function restart() {
      const again = await app.restart();
      // Mended before `arrive`, so a restart also ends whatever trouble was going on.
      mend();
      await again.arrive();
      ({ app, outbox } = begin(again));
    }
    const worsen = () =>
      spoil({ effect: pick(TROUBLES) ?? { kind: 'drop' }, times: Math.ceil(random() * 8) });
    function takeAnotherPhone() {
      // Changes the service's records directly, so the app has to find out by itself. About half
      // the time a message goes, if there is one; otherwise one is added.
      const message = pick(conversation.messages);
      if (message && random() < 0.5) {
        conversation.messages = conversation.messages.filter((one) => one !== message);
        deleted.add(message.content);
      } else conversation.messages.push(newMessage({ direction: 'in', content: 'מהטלפון השני' }));
    }
    // `write` and `worsen` stand here twice, so each comes up in 2 of 11 draws, and the others in
    // 1.
    const doings = [
      ...[write, write, worsen, worsen, mend, deleteShown, deleteUnderWay, restart, takeAnotherPhone],
      () => outbox.retry(id),
      () => outbox.takeBack(id),
    ];
    for (let step = 0; step < STEPS; step += 1) {
      await act(async () => void (await pick(doings)?.()));
      // About three waits in ten may last up to 40 seconds, longer than the 30 seconds of silence
      // that `askCoach` allows. The others take half a second at most, so that doings overlap.
      await pass(Math.ceil(random() * (random() < 0.3 ? 40_000 : 500)));
    }
    mend();
    // Five rounds at most: a queue that never empties then fails the expectation below instead of
    // hanging the test.
    for (let round = 0; round < 5 && outgoing.get().value.length > 0; round += 1) {
      await act(() => outbox.retry(id));
      await pass(SETTLED_MS);
    }
    // The loop above watches the outgoing messages alone; this gives the deletions time to finish
    // too.
    await pass(SETTLED_MS);
    expect([outgoing.get().value, messageDeletions.get().value]).toEqual([[], []]);

    /** In the conversation, or in the composer again. */
    const stands = [
      ...conversation.messages.filter(({ direction }) => direction === 'in').map(({ content }) => content),
      ...outbox.drafts.get().flatMap(({ text }) => text.split('\n')),
    ];
    const expected = written.filter((text) => !deleted.has(text));
    // Sorted, since drafts are listed after the conversation whenever they were written. A message
    // that stands twice makes the list longer and fails. Texts from the other phone aren't in
    // `written` and drop out.
    expect(stands.filter((text) => written.includes(text)).sort()).toEqual(expected.sort());
    // With a `staleTime` of 0 the thread is fetched even if the cache has it, so `shown` reads the
    // latest.
    await app.queryClient.fetchQuery({ ...threadQuery(app.session().api, id), staleTime: 0 });
    expect(shown()).toEqual(
      conversation.messages.map(({ id: messageId }) => expect.objectContaining({ id: messageId })),
    );
  },
);
