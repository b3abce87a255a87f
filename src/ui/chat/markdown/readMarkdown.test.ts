/*
 * Pins down how message text becomes blocks, spoken words and links, and how a streamed text is
 * revealed step by step. Most cases go through readMarkdown, so they cover the parser's settings
 * together with the code around it.
 */
import { closeOpenEmphasis, nextReveal } from '../pacedText';
import { endsInWords, isSafeLink, type Run, readMarkdown, spokenWords } from './readMarkdown';

const runsOf = (text: string): Run[] =>
  readMarkdown(text).flatMap((block) => (block.kind === 'text' ? block.runs : []));

// The two refused links differ: the parser itself rejects the script address, so its source stays
// as words, while the phone link is parsed and then loses its href to isSafeLink.
test.each([
  ['tags', '<b>שלום</b>', [{ text: '<b>שלום</b>' }]],
  ['a picture', '![חתול](https://a.com/c.png)', [{ text: 'חתול', href: 'https://a.com/c.png' }]],
  [
    'a bare address',
    'ראו example.com',
    [{ text: 'ראו ' }, { text: 'example.com', href: 'http://example.com' }],
  ],
  ['a script', '[כאן](javascript:alert(1))', [{ text: '[כאן](javascript:alert(1))' }]],
  ['a phone number', '[חייגו](tel:100)', [{ text: 'חייגו' }]],
  ['an inch inside a word', 'ק"ג', [{ text: 'ק"ג' }]],
])('%s is only words, or a link to a web page', (_, text, runs) => {
  expect(runsOf(text)).toEqual(runs);
});

test('a list in a list keeps its markers, and what lies too deep stands among the rest', () => {
  expect(readMarkdown('3. שלוש\n   - בפנים\n4. ארבע')).toMatchObject([
    {
      items: [
        { marker: '3.', blocks: [{ kind: 'text' }, { items: [{ marker: '•' }] }] },
        { marker: '4.', blocks: [{ kind: 'text' }] },
      ],
    },
  ]);
  // Quotes at depths 0 to 3 keep their frame; the other 46 hand their blocks up to the fourth, so
  // the words survive.
  const deep = JSON.stringify(readMarkdown(`${'> '.repeat(50)}עמוק`));
  expect(deep).toContain('עמוק');
  expect(deep.match(/quote/g)).toHaveLength(4);
});

test.each([
  ['שלום\n\n- אחת', true],
  ['```\nקוד\n```', false],
])('%j ends in words: %s', (text, ends) => {
  expect(endsInWords(readMarkdown(text))).toBe(ends);
});

test('what is read out keeps the words of two lines apart', () => {
  // A line break inside a paragraph stays a break, while separate blocks are joined by a full stop
  // and a space. The bullet isn't spoken.
  expect(spokenWords('בוקר **טוב**\nמה שלומך\n\n- חלבון')).toBe('בוקר טוב\nמה שלומך. חלבון');
});

test.each(['mailto:a@b.com', 'not an address', 'file:///etc/hosts'])('%s is never opened', (address) => {
  expect(isSafeLink(address)).toBe(false);
});

test('a text appears word by word, and at once when it is another one', () => {
  const text = 'aaa bbbbb cccccccc ddd eeeee ff';
  const steps = [''];
  // Each step is fed back as what is already shown, so the loop ends only if the reveal reaches
  // the whole text.
  while (steps.at(-1) !== text) steps.push(nextReveal(steps.at(-1) ?? '', text));
  expect(steps).toEqual([
    '',
    'aaa bbbbb',
    'aaa bbbbb cccccccc',
    'aaa bbbbb cccccccc ddd',
    'aaa bbbbb cccccccc ddd eeeee',
    text,
  ]);
  // 'aaa x' doesn't begin the new text, so there is nothing to continue from.
  expect(nextReveal('aaa x', text)).toBe(text);
  expect(['**a', '**a**'].map(closeOpenEmphasis)).toEqual(['**a**', '**a**']);
});
