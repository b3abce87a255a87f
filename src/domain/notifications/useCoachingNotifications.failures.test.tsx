import { testEveryFailure } from '@/testing/everyFailure';
import { useSetCoachingNotification } from './useCoachingNotifications';

testEveryFailure('the switch of the morning’s brief', {
  seeds: ['joined'],
  useHands: useSetCoachingNotification,
  press: ({ mutateAsync }) => mutateAsync({ category: 'morning_brief', enabled: true }),
  held: ({ coachingNotifications }) => coachingNotifications.morning_brief,
  done: true,
});
