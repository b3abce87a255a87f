/*
 * Checks on fake timers that `refreshAfterWrite` ends although the read under way never answers:
 * it still waits after one second and is over after six.
 */
import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { queryKeys } from '@/session/query/queryKeys';
import { refreshAfterWrite } from './refreshAfterWrite';

test('a line that breaks after the write holds nobody up for long', async () => {
  jest.useFakeTimers();
  const queryClient = new QueryClient();
  const read = jest.fn(async () => 'old');
  await queryClient.fetchQuery({ queryKey: queryKeys.kycAnswers, queryFn: read });
  // The query needs an observer: without one, invalidating it would only mark it and read nothing.
  const stop = new QueryObserver(queryClient, { queryKey: queryKeys.kycAnswers, queryFn: read }).subscribe(
    () => {},
  );
  await jest.advanceTimersByTimeAsync(0);
  read.mockReturnValue(new Promise(() => {}));
  const before = read.mock.calls.length;
  queryClient.invalidateQueries({ queryKey: queryKeys.kycAnswers });

  const isOver = jest.fn();
  refreshAfterWrite(queryClient, ['answer']).then(isOver);
  await jest.advanceTimersByTimeAsync(1000);
  // One read has begun since `before`, not two, though the invalidation and `refreshAfterWrite`
  // have both run.
  expect(read).toHaveBeenCalledTimes(before + 1);
  expect(isOver).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(5000);
  expect(isOver).toHaveBeenCalled();
  stop();
});
