/*
 * Serves a trainee's reminders, push token and coaching preferences, and decides whether a message
 * about the steps goal should go out now. What the handlers store is written straight onto the
 * trainee of the request context. The steps check reads the preference that `setPreference`
 * writes, and stops at the first reason against sending.
 */
import { randomUUID } from 'node:crypto';
import type { STEPS_GOAL_SKIP_REASONS } from '@/contracts/settings/limits';
import { hourOf, todayOf } from '../days';
import { signedIn } from '../procedures';
import type { Trainee } from '../trainee';
import { stepsGoalOf, stepsOf } from './health/steps';
import { trainingOfDay } from './training/trainingWeek';

/**
 * Reading and updating both answer through this, so they have the same shape. Before any reminders
 * are saved, `settings` is as empty as the record itself and the list is [].
 */
const remindersOf = ({ account, reminders }: Trainee) => ({
  availability: 'available' as const,
  preferences: { timezone: account.timezone, units: account.units },
  settings: reminders && { enabled: reminders.enabled, timezone: account.timezone },
  reminders: reminders?.list ?? [],
});

export const settings = signedIn.settings.handler(({ context }) => remindersOf(context.trainee));

export const reminders = {
  update: signedIn.reminders.update.handler(({ input, context: { trainee } }) => {
    // A save gives every reminder a new id, so ids from an earlier answer no longer match.
    // `enabled` comes after the spread and therefore wins over a value sent along.
    const list = input.reminders.map(({ kind = 'other', ...reminder }) => ({
      ...reminder,
      kind,
      id: randomUUID(),
      enabled: true,
    }));
    // Replaces the whole list: a reminder that the input leaves out is gone.
    trainee.reminders = { enabled: input.enabled, list };
    return remindersOf(trainee);
  }),
  // The phone's own rings only matter to a service that sends some itself.
  coverage: signedIn.reminders.coverage.handler(() => ({ ok: true as const })),
};

export const notifications = {
  register: signedIn.notifications.register.handler(({ input, context }) => {
    context.trainee.pushToken = input.token;
    return { ok: true as const };
  }),
};

/** Steps that a short walk can still bring. */
const GAP = { least: 500, most: 4000 };
/**
 * `from` is included and `until` isn't: hour 17 passes, hour 21 is too late.
 */
const EVENING = { from: 17, until: 21 };

/** Whether a word about the last steps of the day would help now. */
const stepsGoalCheck = signedIn.coachingNotifications.stepsGoalCheck.handler(({ context: { trainee } }) => {
  const localDate = todayOf(trainee);
  const goal = stepsGoalOf(trainee);
  const count = stepsOf(trainee, localDate);
  const hour = hourOf(trainee);
  const no = (reason: (typeof STEPS_GOAL_SKIP_REASONS)[number], remaining?: number) => ({
    send: false as const,
    reason,
    remaining,
  });
  if (!trainee.coachingNotifications.steps_goal) return no('category_off');
  if (trainee.account.safetyHeld) return no('held');
  if (hour < EVENING.from) return no('too_early');
  if (hour >= EVENING.until) return no('too_late');
  // Compared with null because index 0 is a session too.
  if (trainingOfDay(trainee, localDate).sessionIndex !== null) return no('training_day');
  if (!count) return no('no_device_count');
  if (!goal) return no('no_goal');
  // With a goal of 8000, 7600 steps leave 400, too small a gap; 3000 leave 5000, too large; 5000
  // leave 3000, and the message goes out. Gaps of exactly 500 and 4000 still count.
  const remaining = goal - count.steps;
  if (remaining <= 0) return no('goal_met');
  if (remaining < GAP.least) return no('gap_too_small', remaining);
  if (remaining > GAP.most) return no('gap_too_large', remaining);
  return { send: true as const, remaining, localDate };
});

const markMealUnknown = signedIn.coachingNotifications.markMealUnknown.handler(
  ({ input, context: { trainee } }) => {
    const { occasion, localDate } = input;
    // Drops an earlier mark for the same meal of the same day, so marking it twice keeps one
    // entry, the newer.
    const others = trainee.unknownMeals.filter(
      (one) => one.occasion !== occasion || one.localDate !== localDate,
    );
    trainee.unknownMeals = [...others, input];
    return { ok: true as const };
  },
);

export const coachingNotifications = {
  stepsGoalCheck,
  markMealUnknown,
  preferences: signedIn.coachingNotifications.preferences.handler(({ context }) => ({
    preferences: context.trainee.coachingNotifications,
  })),
  setPreference: signedIn.coachingNotifications.setPreference.handler(({ input, context: { trainee } }) => {
    trainee.coachingNotifications[input.category] = input.enabled;
    return { preferences: trainee.coachingNotifications };
  }),
};
