import { QueryClient } from '@tanstack/react-query';
import { refreshAfterWrite } from './refreshAfterWrite';

test('a line that breaks after the write holds nobody up for long', async () => {
  jest.useFakeTimers();
  const queryClient = new QueryClient();
  const painted = ['answers'];
  const read = jest.fn(async () => 'old');
  await queryClient.fetchQuery({ queryKey: painted, queryFn: read });
  read.mockReturnValue(new Promise(() => {}));

  const isOver = jest.fn();
  refreshAfterWrite(queryClient, { painted, changed: [] }).then(isOver);
  await jest.advanceTimersByTimeAsync(1000);
  expect(read).toHaveBeenCalledTimes(2);
  expect(isOver).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(5000);
  expect(isOver).toHaveBeenCalled();
});
