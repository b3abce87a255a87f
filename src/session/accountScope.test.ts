/*
 * Checks that useAccountScope publishes the latest phone's digest even when digests finish out of
 * order.
 */
import { renderHook } from '@testing-library/react-native';
import { sha256Hex } from '@/platform/crypto';
import { accountScope, useAccountScope } from './accountScope';

jest.mock('@/platform/crypto', () => ({ sha256Hex: jest.fn() }));

test('a slow digest of the previous trainee never names the next one', async () => {
  // Holds each digest's resolver by phone, so the test decides which one finishes first.
  const finish = new Map<string, () => void>();
  jest
    .mocked(sha256Hex)
    .mockImplementation(
      (phone) => new Promise((resolve) => finish.set(phone, () => resolve(`digest of ${phone}`))),
    );
  const seen: unknown[] = [];
  accountScope.subscribe(() => seen.push(accountScope.get()));

  const { rerender } = await renderHook(({ phone }: { phone: string | null }) => useAccountScope(phone), {
    initialProps: { phone: 'a' },
  });
  await rerender({ phone: 'b' });
  finish.get('b')?.();
  // The effect for a was cleaned up at the rerender, so its late digest must be discarded.
  finish.get('a')?.();
  await new Promise(setImmediate);
  await rerender({ phone: null });
  expect(seen).toEqual(['digest of b', null]);
});
