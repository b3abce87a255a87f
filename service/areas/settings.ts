import { randomUUID } from 'node:crypto';
import { signedIn } from '../procedures';
import type { Trainee } from '../trainee';

const remindersOf = ({ account, reminders }: Trainee) => ({
  availability: 'available' as const,
  preferences: { timezone: account.timezone, units: account.units },
  settings: reminders && { enabled: reminders.enabled, timezone: account.timezone },
  reminders: reminders?.list ?? [],
});

export const settings = signedIn.settings.handler(({ context }) => remindersOf(context.trainee));

export const reminders = {
  update: signedIn.reminders.update.handler(({ input, context: { trainee } }) => {
    const list = input.reminders.map(({ kind = 'other', ...reminder }) => ({
      ...reminder,
      kind,
      id: randomUUID(),
      enabled: true,
    }));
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

export const coachingNotifications = {
  preferences: signedIn.coachingNotifications.preferences.handler(({ context }) => ({
    preferences: context.trainee.coachingNotifications,
  })),
  setPreference: signedIn.coachingNotifications.setPreference.handler(({ input, context: { trainee } }) => {
    trainee.coachingNotifications[input.category] = input.enabled;
    return { preferences: trainee.coachingNotifications };
  }),
};
