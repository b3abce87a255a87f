/*
 * Reads one query in a hook, derives a second answer from it with withData, and checks that
 * drawing again and reading again leave the answer's identity alone until the data differs.
 */
import { QueryClientProvider, useQuery } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { createTraineeQueryClient } from './queryClient';
import { withData } from './steadyResults';

test('an answer stays the same object until something changes that its reader looks at', async () => {
  const client = createTraineeQueryClient();
  const read = jest.fn(async () => ({ steps: 10 }));
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  const { result, rerender } = await renderHook(
    () => {
      const answer = useQuery({ queryKey: ['steps'], queryFn: read });
      // The doubled number lies over the answer's own data; other fields, such as isError below,
      // are looked up in the answer beneath.
      return { answer, data: answer.data, doubled: withData(answer, (answer.data?.steps ?? 0) * 2) };
    },
    { wrapper },
  );
  // Lets the first read arrive and be drawn before anything is compared.
  await act(async () => {});
  const first = result.current;
  expect(first.data).toEqual({ steps: 10 });
  expect(first.doubled.data).toBe(20);
  expect(first.doubled.isError).toBe(false);

  await rerender({});
  await act(() => client.refetchQueries());
  await rerender({});
  expect(read).toHaveBeenCalledTimes(2);
  // The second read brings a new but equal object. The library's structural sharing keeps the old
  // one in the cache, so the data field counts as unchanged even though the entry was updated.
  expect(result.current.answer).toBe(first.answer);

  read.mockResolvedValue({ steps: 11 });
  await act(() => client.refetchQueries());
  expect(result.current.data).toEqual({ steps: 11 });
  // From 10 to 11 steps the data really differs, and the hook has looked at it, so a new answer is
  // due.
  expect(result.current.answer).not.toBe(first.answer);
  client.clear();
});
