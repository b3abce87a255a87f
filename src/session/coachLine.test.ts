/*
 * Checks which WhatsApp link is handed to the mocked browser for a given text, and that a failure
 * comes back as `false`. Blank text counts as none, so the link then has no `text` parameter.
 */
import { openExternalLink } from '@/platform/browser';
import { openUmoWhatsApp } from '@/session/coachLine';

jest.mock('@/platform/browser', () => ({ openExternalLink: jest.fn(async () => {}) }));
jest.mock('@/session/buildSettings', () => ({ COACH_LINE_NUMBER: '972500000000' }));

test.each([
  [undefined, 'https://wa.me/972500000000'],
  ['  ', 'https://wa.me/972500000000'],
  [' a & b ', 'https://wa.me/972500000000?text=a%20%26%20b'],
])('the chat opens with %j', async (text, link) => {
  expect(await openUmoWhatsApp(text)).toBe(true);
  expect(openExternalLink).toHaveBeenLastCalledWith(link);
});

test('a chat that cannot be opened is told, not thrown', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation();
  jest.mocked(openExternalLink).mockRejectedValueOnce(new Error('no app'));
  expect(await openUmoWhatsApp()).toBe(false);
  // A lone surrogate makes `encodeURIComponent` throw before the browser is asked. The link is
  // built inside the `try`, so this too ends as `false` and a logged error.
  expect(await openUmoWhatsApp('\ud800')).toBe(false);
  expect(log).toHaveBeenCalledTimes(2);
});
