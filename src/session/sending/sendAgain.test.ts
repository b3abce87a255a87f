import { failure } from '@/session/failures';
import { sendAgain } from './sendAgain';

beforeEach(() => jest.useFakeTimers());

const broken = () => Promise.reject(new TypeError('Network request failed'));
const hanging = () => new Promise<string>(() => {});
const refused = () => Promise.reject(failure('it is done already', 'NOT_OPEN'));
const inTrouble = () => Promise.reject(failure('too busy', 'UNAVAILABLE', 503));
const answered = async () => 'answer';

/** What became of a call whose tries went like this, one after the other, and how long that took. */
async function outcomeOf(
  roads: (() => Promise<string>)[],
  patience: Parameters<typeof sendAgain<string>>[1],
) {
  const call = jest.fn(() => (roads.shift() ?? answered)());
  const began = Date.now();
  const settled = sendAgain(call, patience).then(
    (answer) => [answer, Date.now() - began],
    ({ code = 'lost' }) => [code, Date.now() - began],
  );
  await jest.runAllTimersAsync();
  return [...(await settled), call.mock.calls.length];
}

test.each([
  ['a broken line', [broken], {}, ['answer', 1000, 2]],
  ['silence', [hanging, hanging], {}, ['answer', 19_000, 3]],
  ['no answer at all', [broken, broken, hanging], {}, ['REQUEST_UNANSWERED', 11_000, 3]],
  ['a refusal', [refused], {}, ['NOT_OPEN', 0, 1]],
  ['trouble at the service', [inTrouble], {}, ['answer', 1000, 2]],
  ['nothing but trouble', [inTrouble, inTrouble, inTrouble], {}, ['UNAVAILABLE', 3000, 3]],
  ['a lost answer and then trouble', [hanging, inTrouble, inTrouble], {}, ['REQUEST_UNANSWERED', 11_000, 3]],
  ['a lost answer and then a refusal', [broken, refused], {}, ['NOT_OPEN', 1000, 2]],
  ['fewer tries', [broken, broken], { tries: 2 }, ['lost', 1000, 2]],
  [
    'somebody who has waited enough',
    [hanging],
    { isWorthMore: () => false },
    ['REQUEST_UNANSWERED', 8000, 1],
  ],
  ['a refusal of what was done', [refused], { whatHappened: answered }, ['answer', 0, 1]],
  ['a refusal of what was not done', [refused], { whatHappened: async () => undefined }, ['NOT_OPEN', 0, 1]],
  ['a refusal that nobody can ask about', [refused], { whatHappened: broken }, ['NOT_OPEN', 0, 1]],
])('after %s', async (_, roads, patience, outcome) => {
  expect(await outcomeOf([...roads], patience)).toEqual(outcome);
});
