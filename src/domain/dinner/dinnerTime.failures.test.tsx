/*
 * Presses "keep" by way of `answerDinnerTime` and hands the harness its `ok` as the outcome, with
 * `keptMinutes` as what is held, so both the answer and its effect can be compared.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useSession } from '@/session/useSession';
import { testEveryFailure } from '@/testing/everyFailure';
import { answerDinnerTime } from './dinnerTime';

testEveryFailure('the time for a dinner, which the coach is to remember', {
  procedure: 'mealDiscovery.answerDinnerTime',
  seeds: ['joined', 'learnsDinnerTime'],
  useHands: () => ({ api: useSession().api, client: useQueryClient() }),
  press: async ({ api, client }) => (await answerDinnerTime(api, client, 'keep')).ok,
  held: ({ dinner }) => dinner.keptMinutes,
  done: 20,
  isForgotten: true,
});
