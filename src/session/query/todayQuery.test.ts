/*
 * Follows a day's query through its roll-over on fake timers, counting the reads.
 */
import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { todayQuery } from './todayQuery';

test('while the service still answers for yesterday it is asked again soon, and then no more', async () => {
  jest.useFakeTimers();
  const read = jest.fn(async () => ({ localDate: '2024-05-02' }));
  read.mockResolvedValueOnce({ localDate: '2024-05-01' });
  // Dates in this form sort as text, so '2024-05-01' < '2024-05-02' asks for the 5,000 ms poll.
  const query = todayQuery({ queryKey: ['today'], day: '2024-05-02', read, dayOf: (a) => a.localDate });
  const stop = new QueryObserver(new QueryClient(), query).subscribe(() => {});
  await jest.advanceTimersByTimeAsync(4_900);
  expect(read).toHaveBeenCalledTimes(1);
  // The second answer carries the asked day and no `every` is given, so the interval becomes false
  // and a minute passes without a third read.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(read).toHaveBeenCalledTimes(2);
  stop();
});
