import { useSessionObject } from '@/session/sessionObject';
import { testEveryFailure } from '@/testing/everyFailure';
import { notificationSwitches } from './useCoachingNotifications';

testEveryFailure('the switch of the morning’s brief', {
  seeds: ['joined'],
  useHands: () => useSessionObject(notificationSwitches),
  press: (save) => save({ category: 'morning_brief', enabled: true }),
  held: ({ coachingNotifications }) => coachingNotifications.morning_brief,
  done: true,
});
