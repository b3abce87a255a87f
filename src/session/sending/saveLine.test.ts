import { failure, SESSION_CHANGED } from '@/session/failures';
import { createSaveLine } from './saveLine';

const lost = () => Promise.reject(new TypeError('Network request failed'));
const refused = () => Promise.reject(failure('too heavy', 'INVALID'));

/** A service that keeps the last value that reaches it. `roads` tell what becomes of the calls, one after the other. */
function open(...roads: ('lost' | 'unanswered' | 'refused')[]) {
  jest.useFakeTimers();
  const stored: number[] = [];
  const save = createSaveLine({ isCurrent: () => true });
  const put = (value: number, thing = 'weight') =>
    save(thing, async () => {
      const road = roads.shift();
      if (road === 'lost') return lost();
      if (road === 'refused') return refused();
      stored.push(value);
      return road === 'unanswered' ? lost() : value;
    }).catch(({ code = 'lost' }) => code);
  const settle = async (...saves: Promise<unknown>[]) => {
    await jest.runAllTimersAsync();
    return Promise.all(saves);
  };
  return { put, stored, settle };
}

test.each([
  ['the first never got through', ['lost'], [72], [72, 72]],
  ['the answer to the first was lost', ['unanswered'], [92, 72], [72, 72]],
  ['the first was refused', ['refused'], [72], ['INVALID', 72]],
  ['both went through', [], [92, 72], [92, 72]],
  ['the line is gone', ['lost', 'lost', 'lost', 'lost'], [], ['lost', 'lost']],
] as const)(
  'a value that is put right at once ends as the later one: %s',
  async (_, roads, reached, told) => {
    const { put, stored, settle } = open(...roads);
    expect(await settle(put(92), put(72))).toEqual(told);
    expect(stored).toEqual(reached);
  },
);

describe('a value that was given up and is carried out after a newer one', () => {
  const SLOW_MS = 12_000;
  test.each([
    ['gives way to the newer one again', undefined, [67, 76, 67]],
    ['leaves alone what another phone has saved since', 80, [67, 76, 80]],
  ])('%s', async (_, elsewhere, reached) => {
    jest.useFakeTimers();
    const stored: number[] = [];
    const save = createSaveLine({ isCurrent: () => true });
    let isSlow = true;
    const put = (value: number) =>
      save(
        'weight',
        async () => {
          if (!isSlow) return void stored.push(value);
          isSlow = false;
          await new Promise((later) => setTimeout(later, SLOW_MS));
          stored.push(value);
        },
        { standing: { wanted: () => value, read: async () => stored.at(-1) } },
      );
    const saves = [put(76), put(67)];
    await jest.advanceTimersByTimeAsync(SLOW_MS + 1000);
    await Promise.all(saves);
    if (elsewhere) stored.push(elsewhere);
    await jest.runAllTimersAsync();
    expect(stored).toEqual(reached);
  });
});

test('a value that is still on its way is no late one, though its first answer got lost', async () => {
  jest.useFakeTimers();
  const stored: number[] = [];
  const save = createSaveLine({ isCurrent: () => true });
  const put = (value: number) => {
    let tries = 0;
    const send = async () => {
      stored.push(value);
      tries += 1;
      if (tries === 1) return lost();
    };
    const standing = { record: 'list', wanted: () => value, read: async () => stored.at(-1) };
    return save(`change ${value}`, send, { standing, pause: () => 2000 });
  };
  put(1);
  // The look at the first one falls between the tries of the second.
  await jest.advanceTimersByTimeAsync(31_000);
  put(2);
  await jest.runAllTimersAsync();
  expect(stored).toEqual([1, 1, 2, 2]);
});

test('what a trainee has left unsaved at the end of a session is not saved by the next', async () => {
  const save = createSaveLine({ isCurrent: () => false });
  const send = jest.fn();
  await expect(save('weight', send)).rejects.toMatchObject({ code: SESSION_CHANGED });
  expect(send).not.toHaveBeenCalled();
});

test('only what still waits gives way, and to nothing but a newer value of the same thing', async () => {
  const { put, stored, settle } = open();
  const saves = [put(1), put(2, 'waist'), put(3), put(4, 'waist'), put(5)];
  expect(await settle(...saves)).toEqual([1, 4, 5, 4, 5]);
  expect(stored).toEqual([1, 4, 5]);
});
