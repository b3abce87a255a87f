/*
 * Pins how typed, pasted and texted digits become a code of six, and how the hidden digits are
 * laid over their cells.
 */
import { glyphLayoutStyle, normalizeOtpCode, resolveNextOtpValue } from './otpCode';

// The columns are the field's new text, the code before it and the code that results.
test.each([
  ['typing', '123', '12', '123'],
  ['deleting', '12345', '123456', '12345'],
  ['pasting into the empty field', '12345678', '', '123456'],
  ['a texted code behind digits already typed', '12654321', '12', '654321'],
  ['a new texted code behind the old one', '123456654321', '123456', '654321'],
  ['a seventh digit', '1234567', '123456', '123456'],
])('%s', (_, text, code, next) => {
  expect(resolveNextOtpValue(text, code)).toBe(next);
});

test.each(['١٢٣٤٥٦', '۱۲۳۴۵۶', '１２３４５６', '123 456', 'קוד: 12-34-56'])('%s is 123456', (text) => {
  expect(normalizeOtpCode(text)).toBe('123456');
});

test('the hidden digits stand in the middle of their cells', () => {
  // The first cell's middle is 4 + 20 = 24; half a glyph of 10 less gives 19. The spacing is 50 -
  // 10 = 40, and the width 19 + 6 × 50 = 319.
  const metrics = { cellWidth: 40, firstX: 4, step: 50 };
  expect(glyphLayoutStyle(metrics, 10)).toEqual({ paddingLeft: 19, letterSpacing: 40, width: 319 });
  expect(glyphLayoutStyle(null, 10)).toBeNull();
  expect(glyphLayoutStyle(metrics, 0)).toBeNull();
});
