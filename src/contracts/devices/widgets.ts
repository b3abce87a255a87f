/*
 * Describes the day's snapshot for a home-screen widget and the procedure that issues the widget's
 * token. The snapshot is one strict, versioned object that the watch's payload embeds as it is, so
 * a change to it reaches both devices.
 */
import { oc } from '@orpc/contract';
import { z } from 'zod';
import { amount, count, dateText, instant, positiveCount, text } from '../shared/terms';

/**
 * An entry of the week's `days`. As those start on Sunday, a `today` of 3 points at Wednesday's.
 */
export const widgetWeekDaySchema = z.enum(['done', 'planned', 'rest']);
export type WidgetWeekDay = z.infer<typeof widgetWeekDaySchema>;

/**
 * `next` itself is never null: "none" says that nothing comes next.
 */
export const widgetNextKindSchema = z.enum(['workout', 'meal', 'dayDone', 'none']);
export type WidgetNextKind = z.infer<typeof widgetNextKindSchema>;

/** "07:30". Only its form is checked. */
export const widgetTimeSchema = z.string().regex(/^\d{2}:\d{2}$/);

/**
 * `target` can't be null, so without targets the whole `nutrition` must be.
 */
const eatenSchema = z.strictObject({ eaten: amount, target: amount });

/** The day as the home-screen widget shows it. */
export const widgetSnapshotSchema = z.strictObject({
  v: z.literal(1),
  generatedAt: instant,
  day: dateText,
  nutrition: z.strictObject({ kcal: eatenSchema, protein: eatenSchema }).nullable(),
  steps: z.strictObject({ count, goal: positiveCount.nullable() }).nullable(),
  week: z
    .strictObject({
      done: count,
      planned: count,
      /** From Sunday on. */
      days: z.array(widgetWeekDaySchema).length(7),
      /** Where today stands in `days`. */
      today: z.int().min(0).max(6),
    })
    .nullable(),
  next: z.strictObject({
    kind: widgetNextKindSchema,
    title: text.nullable(),
    exercises: count.nullable(),
    minutes: positiveCount.nullable(),
    at: widgetTimeSchema.nullable(),
  }),
});
export type WidgetSnapshot = z.infer<typeof widgetSnapshotSchema>;

export const widgetTokenSchema = z.strictObject({ token: z.string().min(32) });
export type WidgetToken = z.infer<typeof widgetTokenSchema>;

export const traineeWidgetsContract = {
  issueToken: oc.input(z.strictObject({})).output(widgetTokenSchema),
};
