import { redactDeep, redactPii } from './redact';

test.each([
  ['a mail in a sentence', 'פנייה של dana.levi+gym@mail.example.com היום', 'פנייה של [email] היום'],
  ['links', 'ראו www.example.com/a?id=7 וגם HTTPS://x.io/דנה', 'ראו [קישור] וגם [קישור]'],
  ['an international phone', 'חזרו אל +972 52-123-4567', 'חזרו אל [טלפון]'],
  ['a local phone', '052-1234567', '[טלפון]'],
  ['a phone in Arabic-Indic digits', '٠٥٢١٢٣٤٥٦٧', '[טלפון]'],
  ['a phone in full-width digits', '０５２ １２３ ４５６７', '[טלפון]'],
  ['a long number', 'מזהה 1234567', 'מזהה [מספר]'],
  ['a short number', '12345 צעדים', '12345 צעדים'],
])('%s', (_, text, expected) => expect(redactPii(text)).toBe(expected));

test('an address on the edge of a long text is redacted before the text is cut', () => {
  expect(redactDeep(`${'א'.repeat(390)} dana.levi@example.com ועוד`)).toBe(`${'א'.repeat(390)} [email] ו…`);
});

test('a report stays small and whole whatever it is given', () => {
  const unreadable = {
    get phone(): string {
      throw new Error('gone');
    },
  };
  const deep = { 1: { 2: { 3: { 4: { 5: { 6: { 7: 'x' }, text: '0521234567' } } } } } };
  expect(
    redactDeep({ list: Array.from({ length: 45 }, () => 1), missing: undefined, unreadable, run() {} }),
  ).toEqual({
    list: [...Array.from({ length: 40 }, () => 1), '…(+5)'],
    missing: null,
    unreadable: '[unserializable]',
    run: 'function',
  });
  expect(redactDeep(deep)).toEqual({ 1: { 2: { 3: { 4: { 5: { 6: '[truncated]', text: '[טלפון]' } } } } } });
});
