/*
 * Drives the chat outbox through its hook while `spoil` disturbs the calls to a service whose
 * records the tests read directly. `writing` opens the app for a trainee and returns the means to
 * write and to look at both sides. A test typically spoils a procedure before the call it should
 * hit, writes, waits until the thread is empty or has failed, and compares what the service holds.
 * Messages leave the thread once they are answered, so an empty thread means that the exchange is
 * over.
 */
import { onlineManager } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { TraineeChatHistory } from '@/contracts/chat/chat';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import type { SetWrite } from '@/domain/workout/cache/writeRecords';
import { randomUUID } from '@/platform/crypto';
import { queryKeys } from '@/session/query/queryKeys';
import { pass, until } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { conversationOfToday, newMessage } from '../../../service/areas/chat/conversations';
import type { Effect } from '../../../service/switches';
import { type ChatOutbox, useChatOutbox } from './chatOutbox';
import type { OutgoingThread } from './messageLine';
import { outgoing } from './outgoing';

const MESSAGES = 60;

// What goes wrong on the way is told there.
beforeEach(() => jest.spyOn(console, 'error').mockImplementation());

async function inHand(app: OpenedApp): Promise<ChatOutbox> {
  // Restoring the session may fail on a spoiled line, so it is tried until the trainee is signed
  // in.
  while (app.session().state.status !== 'authenticated') await act(() => app.session().retryRestore());
  const { result } = await renderHook(useChatOutbox, { wrapper: app.wrapper });
  // The outbox belongs to the session, so this one can be kept until the app restarts; after that
  // `inHand` has to be called again.
  return result.current;
}

/** A trainee with a conversation, and the ways to write in it. */
async function writing() {
  const trainee = traineeWith('joined');
  const conversation = conversationOfToday(trainee);
  const { id } = conversation;
  const app = await openApp(trainee);
  const outbox = await inHand(app);
  return {
    id,
    app,
    outbox,
    conversation,
    said: () =>
      conversation.messages.filter(({ direction }) => direction === 'in').map(({ content }) => content),
    // `meanwhile` runs right after `send`, in the same tick, before any answer can have come.
    write: (text: string, meanwhile = () => {}) =>
      act(() => {
        // Not awaited: it settles only when the message is answered or taken back, which may be
        // long after this `act`.
        void outbox.send({ conversationId: id, text, reference: null });
        meanwhile();
      }),
    thread: () => outbox.threads.get()[id],
  };
}

// Several conversations rather than a long one: each step reads the whole of it.
test.each([11, 12, 13, 14, 15])(
  '60 messages over a connection that loses answers and falls silent, in an app that is killed now and then (%i)',
  async (seed) => {
    const random = seeded(seed);
    const { conversation, id, ...first } = await writing();
    // A restart replaces both, so they can't be constants.
    let { app, outbox } = first;
    spoil({ effect: { kind: 'delay', ms: 200 } });
    spoil({ effect: { kind: 'loseAnswer' }, every: 3 });
    spoil({ procedure: 'chat.sendStream', effect: { kind: 'stall', after: 2 }, every: 11 });

    for (let message = 0; message < MESSAGES; message += 1) {
      await act(() => void outbox.send({ conversationId: id, text: `הודעה ${message}`, reference: null }));
      // Some are written while the last is still on its way.
      if (random() < 0.3) continue;
      // About three messages in ten get a limit of 1 to 10 turns. A draw of 0.42 gives 5: after
      // five turns without the thread emptying, the app is killed.
      const lifetime = random() < 0.3 ? Math.ceil(random() * 10) : Number.POSITIVE_INFINITY;
      // An emptied thread ends the wait, and so does one that doesn't exist yet.
      for (let age = 0; outbox.threads.get()[id]?.messages.length; age += 1) {
        if (age >= lifetime) {
          app = await app.restart();
          // The old outbox went with its session. The new one takes up what the device has kept,
          // so the message isn't written again here.
          outbox = await inHand(app);
          break;
        }
        // A failed thread waits to be told to go on, so without this the loop could turn forever.
        if (outbox.threads.get()[id]?.failure) await act(() => outbox.retry(id));
        await pass(Math.ceil(250 * random()));
      }
    }
    mend();
    await until(() => {
      if (outbox.threads.get()[id]?.failure) outbox.retry(id);
      // After a restart the queue may look empty merely because the device hasn't told it yet,
      // hence `ready`.
      return outgoing.get().ready && outgoing.get().value.length === 0;
    });

    const expected = Array.from({ length: MESSAGES }, (_, message) => `הודעה ${message}`);
    const shown = app.queryClient.getQueryData<TraineeChatHistory>(queryKeys.chat(id))?.messages ?? [];
    expect(shown.filter(({ direction }) => direction === 'in').map(({ content }) => content)).toEqual(
      expected,
    );
    // One answer to each message makes 120 entries, so a message or an answer that came twice
    // would show.
    expect(shown).toHaveLength(2 * MESSAGES);
    // The cached thread must also match the service's in ids and order, answers included.
    expect(shown.map((message) => message.id)).toEqual(conversation.messages.map((message) => message.id));
  },
);

const DOWN: Effect = { kind: 'fail', status: 503, code: 'DOWN' };

// The last value is the failure to expect: `unsent` if the service doesn't have the message,
// `kept` if it does but no answer came.
test.each<[string, Effect, OutgoingThread['failure']]>([
  ['that never arrived', DOWN, 'unsent'],
  ['that fell silent', { kind: 'silence' }, 'unsent'],
  ['that the coach broke off over', DOWN, 'kept'],
])('a message %s waits for the trainee, until they write the next one', async (_, effect, failure) => {
  const { write, thread, said, conversation } = await writing();
  spoil({ procedure: 'chat.sendStream', effect, times: 1 });
  await write('א', () => {
    const sendId = thread()?.messages[0]?.sendId;
    // The spoiled call still fails, but the service now has a message with this `sendId`, as if
    // the answer had broken off after it was stored.
    if (failure === 'kept') conversation.messages.push(newMessage({ direction: 'in', content: 'א', sendId }));
  });
  await until(() => thread()?.failure === failure);
  expect(thread()?.messages).toHaveLength(1);

  await write('ב');
  await until(() => thread()?.messages.length === 0);
  // Writing the second message takes the first one along, ahead of it and without a double.
  expect(said()).toEqual(['א', 'ב']);
});

test('words that were never sent come back to what is being written', async () => {
  const { write, thread, said, outbox, id } = await writing();
  spoil({ procedure: 'chat.sendStream', effect: DOWN });
  await write('בלי קליטה');
  await until(() => thread()?.failure === 'unsent');
  await act(() => outbox.drafts.set([{ text: 'ועוד', reference: null }]));
  await act(() => outbox.takeBack(id));
  // The returned words go before those already in the composer, joined by a line break.
  expect(outbox.drafts.get()).toEqual([{ text: 'בלי קליטה\nועוד', reference: null }]);
  // Nothing may remain in the thread, in the queue or at the service, or the words could be sent
  // besides standing in the draft.
  expect([thread()?.messages, outgoing.get().value, said()]).toEqual([[], [], []]);
});

test('a message that failed goes out by itself once there is a connection', async () => {
  const { write, thread, said } = await writing();
  spoil({ effect: { kind: 'drop' } });
  await write('מהמרתף');
  await until(() => thread()?.failure === 'unsent');
  mend();
  await act(() => {
    // Going offline first makes the next line a change; listeners hear nothing when the state
    // stays the same.
    onlineManager.setOnline(false);
    onlineManager.setOnline(true);
  });
  await until(() => thread()?.messages.length === 0);
  expect(said()).toEqual(['מהמרתף']);
});

test('a failed message keeps nobody waiting in another conversation', async () => {
  const { write, thread, said, outbox } = await writing();
  // The single failure is used up by the message to the other conversation, which is sent first.
  // Each conversation has a line of its own, so this one isn't held back.
  spoil({ procedure: 'chat.sendStream', effect: DOWN, times: 1 });
  await act(
    () =>
      void outbox.send({
        conversationId: '00000000-0000-4000-8000-000000000001',
        text: 'שם',
        reference: null,
      }),
  );
  await write('כאן');
  await until(() => thread()?.messages.length === 0);
  expect(said()).toEqual(['כאן']);
});

test('a long conversation that takes its time on a slow line holds nothing up', async () => {
  const { write, thread, said } = await writing();
  // Only reading the history is slow. Both messages must get through all the same, in the order
  // they were written.
  spoil({ procedure: 'chat.history', effect: { kind: 'delay', ms: 17_000 } });
  await write('א');
  await write('ב');
  await until(() => thread()?.messages.length === 0);
  expect(said()).toEqual(['א', 'ב']);
});

test('messages of a conversation that couldn’t be removed are still there', async () => {
  const { write, thread, said, outbox, id } = await writing();
  spoil({ procedure: 'chat.sendStream', effect: DOWN });
  await write('לא הגיע');
  await until(() => thread()?.failure === 'unsent');
  const putBack = outbox.close(id);
  // Checked without waiting: `close` has to empty the thread and the queue at once.
  expect([thread()?.messages, outgoing.get().value]).toEqual([[], []]);
  mend();
  // Puts the message back in the queue and on its line, which sends it now that the line is
  // mended.
  await act(putBack);
  await until(() => thread()?.messages.length === 0);
  expect(said()).toEqual(['לא הגיע']);
});

test('a message that was deleted while the service was in trouble for long is gone all the same', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { write, thread, said, outbox, id, conversation } = await writing();
  await write('טעות');
  await until(() => thread()?.messages.length === 0);
  // Four tries fail in a row, and the minute below leaves time for one that succeeds.
  spoil({ procedure: 'chat.removeMessage', effect: DOWN, times: 4 });
  await act(() => outbox.deleteMessage(id, conversation.messages[0]?.id ?? ''));
  await pass(60_000);
  expect(said()).toEqual([]);
});

test('the coach hears of a message only after the sets that were done before it', async () => {
  const trainee = traineeWith('runningWorkout');
  const app = await openApp(trainee);
  const outbox = await inHand(app);
  const { result } = await renderHook(useLiveWorkout, { wrapper: app.wrapper });
  const { session } = await act(() => result.current.read());
  // A slot without sets, so the set logged below is the first one in it.
  const slot = session?.exercises.find(({ sets }) => sets.length === 0);
  if (!session || !slot) throw new Error('no workout');
  const set: SetWrite = {
    kind: 'set',
    sessionId: session.id,
    slotId: slot.id,
    setId: randomUUID(),
    isNew: true,
    filed: true,
    setKind: 'working',
    count: 7,
    hold: false,
    loadKg: 60,
    loggedAt: new Date().toISOString(),
  };
  // The app doesn't hear that the set was logged, so it can't count it as told after the first
  // try.
  spoil({ procedure: 'workoutSession.logSet', effect: { kind: 'loseAnswer' }, times: 1 });
  const { id } = conversationOfToday(trainee);
  // Both are handed over together, the set first. The outbox waits for `workoutTold` before it
  // sends, which keeps the message from overtaking the set.
  await act(() => {
    result.current.putSet(set);
    outbox.send({ conversationId: id, text: 'אפשר למחוק את הסט האחרון?', reference: null });
  });
  await until(() => outbox.threads.get()[id]?.messages.length === 0);
  const { content } = conversationOfToday(trainee).messages.at(-1) ?? {};
  // The coach's answer names the set with its 7 repetitions and 60 kilos, which it can do only if
  // the service knew of the set by then.
  expect(content).toContain(`7 חזרות עם 60 קילו ב${slot.performedName}`);
});
