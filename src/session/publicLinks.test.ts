/*
 * Checks with a mocked browser which addresses openPublicLink lets through, and that failures are
 * logged and answered, not thrown.
 */
import { openInAppBrowser } from '@/platform/browser';
import { openPublicLink } from './publicLinks';

jest.mock('@/platform/browser', () => ({ openInAppBrowser: jest.fn() }));

test('only web pages open, and a browser that fails is answered with false', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation();
  expect(await openPublicLink('https://site.test/policy')).toBe(true);
  expect(await openPublicLink('intent://site.test')).toBe(false);
  // Still one call after two links: the intent address was turned down before the browser was
  // asked.
  expect(openInAppBrowser).toHaveBeenCalledTimes(1);
  jest.mocked(openInAppBrowser).mockRejectedValueOnce(new Error('no browser'));
  expect(await openPublicLink('https://site.test/policy')).toBe(false);
  expect(log).toHaveBeenCalledTimes(2);
});
