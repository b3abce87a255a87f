/*
 * Puts two changes made through useUpdateReminders, a new reminder and the switch for all, through
 * the shared failure tests.
 */
import { testEveryFailure } from '@/testing/everyFailure';
import { changesOf, NEW_REMINDER, withEnabled } from './reminderDraft';
import { useUpdateReminders } from './useReminders';

const row = {
  seeds: ['joined' as const, 'reminders' as const],
  useHands: useUpdateReminders,
  isForgotten: true,
};
/**
 * The unusual time lets held find the new reminder; a count of 2 would show that it was added
 * twice.
 */
const draft = { ...NEW_REMINDER, localTime: '13:13' };

testEveryFailure('a new reminder', {
  ...row,
  procedure: 'reminders.update',
  press: ({ mutateAsync }) => mutateAsync(changesOf(null).to(draft)),
  held: ({ reminders }) => reminders?.list.filter(({ localTime }) => localTime === draft.localTime).length,
  done: 1,
  elsewhere: {
    // The list changes elsewhere meanwhile, and the new reminder must still be there once.
    act: ({ reminders }) => void reminders?.list.splice(0, 1),
    done: 1,
  },
});

testEveryFailure('the switch of all reminders', {
  ...row,
  press: ({ mutateAsync }) => mutateAsync((stored) => withEnabled(stored, false)),
  held: ({ reminders }) => reminders?.enabled,
  done: false,
});
