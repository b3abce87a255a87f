import { oc } from '@orpc/contract';
import { z } from 'zod';
import { availabilitySchema, timezoneSchema, unitsSchema } from '../shared/common';
import { dateText, idText, positiveCount, text, textUpTo } from '../shared/terms';
import { REMINDER_KINDS, REMINDER_MAX_EVERY_HOURS, REMINDER_MAX_EVERY_WEEKS } from './limits';

export const reminderKindSchema = z.enum(REMINDER_KINDS);
export type ReminderKind = z.infer<typeof reminderKindSchema>;

const timeOfDay = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/);
/** 0 is Sunday. */
const weekday = z.int().min(0).max(6);

export const reminderRepeatShape = {
  /** Counts only together with `until`. */
  everyHours: positiveCount.max(REMINDER_MAX_EVERY_HOURS).nullish(),
  until: timeOfDay.nullish(),
  everyWeeks: positiveCount.max(REMINDER_MAX_EVERY_WEEKS).optional(),
  /** A date in the first week that rings. */
  anchorDate: dateText.nullish(),
};

const reminderSchema = z.strictObject({
  id: idText,
  kind: reminderKindSchema,
  /** Null when it goes by its kind. */
  label: text.nullable(),
  localTime: timeOfDay,
  enabled: z.boolean(),
  daysOfWeek: z.array(weekday),
  ...reminderRepeatShape,
});
export type Reminder = z.infer<typeof reminderSchema>;

export const remindersSchema = z
  .strictObject({
    availability: availabilitySchema,
    preferences: z.strictObject({ timezone: timezoneSchema, units: unitsSchema }).nullable(),
    /** The switch of all reminders; null when nothing is stored. */
    settings: z.strictObject({ enabled: z.boolean(), timezone: timezoneSchema }).nullable(),
    reminders: z.array(reminderSchema),
  })
  .refine(({ settings, reminders }) => settings !== null || reminders.length === 0, {
    error: 'Reminder templates require stored reminder settings',
    path: ['reminders'],
  });
export type Reminders = z.infer<typeof remindersSchema>;

const reminderInputSchema = z.strictObject({
  kind: reminderKindSchema.optional(),
  label: textUpTo(40).nullable(),
  localTime: timeOfDay,
  daysOfWeek: z.array(weekday).min(1).max(7),
  ...reminderRepeatShape,
});
export type ReminderInput = z.infer<typeof reminderInputSchema>;

export const updateRemindersInputSchema = z.strictObject({
  enabled: z.boolean(),
  /** All of them: the list takes the place of the stored one. */
  reminders: z.array(reminderInputSchema).max(42),
});
export type UpdateRemindersInput = z.infer<typeof updateRemindersInputSchema>;

export const reminderCoverageInputSchema = z.strictObject({
  /** The rings that this phone will make itself, by `reminderRingKey`; null when it can make none. */
  rings: z
    .array(z.string().regex(/^\d{4}-\d{2}-\d{2}\|\d{2}:\d{2}\|[a-z_]{1,20}\|[0-9a-z]{0,8}$/))
    .max(64)
    .nullable(),
});
export type ReminderCoverageInput = z.infer<typeof reminderCoverageInputSchema>;

export const traineeSettingsContract = oc.output(remindersSchema);

export const traineeRemindersContract = {
  update: oc.input(updateRemindersInputSchema).output(remindersSchema),
  coverage: oc.input(reminderCoverageInputSchema).output(z.strictObject({ ok: z.literal(true) })),
};
