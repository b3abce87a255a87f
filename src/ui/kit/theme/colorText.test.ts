/*
 * Pins how an alpha is added to a hex colour and which colour texts can be read as "#RRGGBB".
 */
import { toHexColor, toTransparent, withAlpha } from './colorText';

// 0.02 * 255 = 5.1 rounds to 5 and is padded to "05"; 1.7 is held to 1, so "ff".
test.each([
  ['#FFFFFF', 0.5, '#FFFFFF80'],
  ['#fafafa', 0.02, '#fafafa05'],
  ['#fafafa', 1.7, '#fafafaff'],
  ['#fff', 0.5, '#fff'],
  ['rgba(0, 0, 0, 1)', 0.5, 'rgba(0, 0, 0, 1)'],
])('%s at %s is %s', (color, alpha, result) => {
  expect(withAlpha(color, alpha)).toBe(result);
});

test('a colour that has an alpha keeps it', () => {
  expect(toTransparent('#02c65f')).toBe('#02c65f00');
  expect(toTransparent('#2ad66be6')).toBe('#2ad66be6');
});

test.each([
  [' #abc ', '#AABBCC'],
  ['#02c65f', '#02C65F'],
  ['rgba(10, 20, 30, 0.5)', '#0A141E'],
  ['RGB( 1 2,3', '#010203'],
  ['rgb(256, 0, 0)', null],
  ['rgb(1.5, 2, 3)', null],
  ['#2ad66be6', null],
  ['red', null],
])('%s reads as %s', (text, hex) => {
  expect(toHexColor(text)).toBe(hex);
});
