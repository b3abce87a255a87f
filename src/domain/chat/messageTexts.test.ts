/*
 * Runs the chat's text and link helpers on plain values, with no session, service or rendering.
 * Most checks are tables, where a row pairs an input with its expected result, and null stands for
 * input that holds nothing usable.
 */
import { checkInArrivalOf } from './checkIns';
import { openingConversationId } from './conversations';
import { firstLinkIn, withoutLink } from './links';
import { endsLeftToRight, replyTo, splitMessageQuote, todayQuote } from './quotes';

// Rows made with `replyTo` or `todayQuote` are split again here, so changing the quote format on
// one side alone breaks them.
test.each([
  ['an answer', replyTo('שלום\n  לך', 'למה?'), { quote: 'שלום לך', rest: 'למה?' }],
  [
    'an answer to a long message',
    replyTo('א'.repeat(200), 'כן'),
    { quote: `${'א'.repeat(160)}...`, rest: 'כן' },
  ],
  ['the word of the day', todayQuote('\nיום טוב\n\nלזוז\n'), { quote: 'יום טוב\n\nלזוז', rest: '' }],
  ['a message with indented quotes', '  > אחת\n> שתיים\n\nשלוש', { quote: 'אחת\nשתיים', rest: 'שלוש' }],
  ['a message that begins with a sign', '>5 קילו', null],
  ['an empty quote', '>  \n\nשלום', null],
])('%s is read as it was written', (_, text, parts) => {
  expect(splitMessageQuote(text)).toEqual(parts);
});

test('an answer that is as long as may be leaves its quote out', () => {
  const words = 'א'.repeat(7990);
  expect(replyTo('מה שלומך?', words)).toBe(words);
});

// In the mixed rows the script that opens the last line decides, not the letter that ends the
// text.
test.each([
  ['שלום\nHello שלום', true],
  ['Hello\nשלום hello', false],
  ['12:30!', false],
  ['', false],
])('%j ends left to right: %s', (text, expected) => {
  expect(endsLeftToRight(text)).toBe(expected);
});

// In the first row the match runs on through `).`, which is trimmed off; the brackets around the
// link then go as a wrapper, leaving the full stop.
test.each([
  ['ראית (https://Example.com/a). יפה', 'https://example.com/a', 'ראית . יפה'],
  ['כאן: [המתכון](https://a.com/b) מחכה', 'https://a.com/b', 'כאן: המתכון מחכה'],
  ['[https://a.com](https://a.com)', 'https://a.com/', ''],
  ['ראו <https://a.com/b>', 'https://a.com/b', 'ראו'],
  ['https://a.com', 'https://a.com/', ''],
  ['http://a.com', null, 'http://a.com'],
  ['https://', null, 'https://'],
])('the link in %j is %j', (text, link, rest) => {
  expect(firstLinkIn(text)).toBe(link);
  expect(withoutLink(text)).toBe(rest);
});

// "99" has two digits but exceeds the 48 half hours of a day, so only the sleep is dropped, not
// the check-in.
test.each([
  [{ sleep: '9' }, { kind: 'short_night', localDate: '2026-03-01', sleepHalfHours: 9 }],
  [{ sleep: '99', via: 'notification' }, { sleepHalfHours: null }],
  [{ via: 'app' }, { via: 'app' }],
  [{ checkIn: 'party' }, null],
  [{ date: '2026-3-1' }, null],
])('a link with %j asks for the check-in %j', (changes, arrival) => {
  const asked = checkInArrivalOf({
    checkIn: 'short_night',
    date: '2026-03-01',
    sleep: '',
    via: '',
    ...changes,
  });
  if (arrival) expect(asked).toMatchObject(arrival);
  else expect(asked).toBeNull();
  // `toMatchObject` ignores extra fields, so a `via` that slipped through needs its own check.
  expect(asked?.via).not.toBe('notification');
});

const talk = (id: string, lastMessageAt: string) =>
  ({
    id,
    lastMessageAt,
    kind: 'manual',
    title: '',
    localDate: null,
    createdAt: '',
    hasMessages: true,
  }) as const;
/**
 * The latest stands in the middle, so picking simply the first or the last would fail.
 */
const talks = [talk('old', '2026-03-01'), talk('latest', '2026-03-03'), talk('other', '2026-03-02')];

test.each([
  ['that which was open last', { remembered: 'old', conversations: talks }, 'old'],
  ['the latest, when that is gone', { remembered: 'gone', conversations: talks }, 'latest'],
  ['that of the day, when there is no other', { remembered: null, conversations: [] }, 'daily'],
  ['none, until all is known', { remembered: undefined, conversations: talks }, undefined],
])('the chat opens with %s', (_, known, id) => {
  // `dailyId` is known in every row, so the undefined result comes from `remembered` alone.
  expect(openingConversationId({ ...known, dailyId: 'daily' })).toBe(id);
});
