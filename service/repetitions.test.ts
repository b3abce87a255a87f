/*
 * Sends raw requests with an x-request-id, as a browser would, and counts the chats afterwards to
 * see how often each was carried out.
 */
import { callProcedure } from './calls';
import { signedInWith } from './clientForTests';
import { switches } from './switches';
import { openSession } from './trainees';

// Switches are shared by the module, so an armed one could reach the next test.
afterEach(() => switches.clear());

test('a request that a browser resends is carried out once, even while the first one runs', async () => {
  const { trainee, api } = signedInWith('joined');
  const authorization = `Bearer ${openSession(trainee).accessToken}`;
  const create = async (id: string) => {
    const headers = { authorization, 'x-request-id': id, 'content-type': 'application/json' };
    const request = new Request('https://service.test/rpc/trainee/chat/create', {
      method: 'POST',
      headers,
      body: '{}',
    });
    return (await callProcedure(request))?.json();
  };
  // Armed for one call: the first gets no answer, the repetitions do.
  switches.arm({ procedure: 'chat.create', effect: { kind: 'loseAnswer' }, times: 1 });
  expect(await create('first')).toBeUndefined();
  // Neither waits for the other, so both are under way together.
  const [answer, same] = await Promise.all([create('first'), create('first')]);
  expect(same).toEqual(answer);
  expect(await api.chat.list()).toEqual([answer.json]);
  // The body is the same; the new id alone makes it another request.
  await create('second');
  expect(await api.chat.list()).toHaveLength(2);
});
