/*
 * Checks the colour arithmetic and what becomes of valid and invalid hashes.
 */
import { ambientColor, ambientPicture } from './ambientPicture';

test('greys stay grey, and colours become stronger', () => {
  // 0.5 * 0.574 + 0.123 = 0.410.
  const [red = 0, green = 0, blue = 0] = ambientColor([0.5, 0.5, 0.5]);
  expect([red, green, blue].map((channel) => channel.toFixed(3))).toEqual(['0.410', '0.410', '0.410']);
  // The grey part cancels out, which leaves the difference of 0.2, strengthened and dimmed.
  const [warm = 0, , cold = 0] = ambientColor([0.6, 0.5, 0.4]);
  expect(warm - cold).toBeCloseTo(0.2 * 2.2 * 0.574);
});

test('what is no blurhash makes no picture', () => {
  expect(ambientPicture('')).toBeNull();
  expect(ambientPicture('LTPi@h-:~p%M.8fRt7ofjEj[IUWC')?.uri).toMatch(/^data:image\/bmp;base64,/);
});
