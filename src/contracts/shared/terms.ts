import { z } from 'zod';

// The words in which records are written, beside zod's own. Two of those matter most:
// `z.strictObject` refuses fields it doesn't list, `z.object` drops them.

/**
 * The limit of a text that people write, for `refine`. It counts as `.length` does, where an emoji is two letters or more;
 * zod's own `max` counts it as one.
 */
export const withinLength = (max: number) => (value: string) => value.length <= max;

/** Words for people: trimmed and not blank. */
export const text = z.string().trim().min(1);
export const textUpTo = (max: number) => text.refine(withinLength(max));

/** An id, a key or a token: taken as it is, not empty. */
export const idText = z.string().min(1);
/** Any hyphenated UUID, whatever its version. */
export const uuid = z.guid();

/** A moment in UTC, as `Date.toISOString` writes it. */
export const instant = z.iso.datetime();

/** Only the shape of a date is checked; `localDateSchema` wants a real one. */
export const dateText = z.string().regex(/^\d{4}-\d{2}-\d{2}$/);

export const count = z.int().min(0);
export const positiveCount = z.int().min(1);
export const amount = z.number().min(0);
export const positiveAmount = z.number().positive();

/** A list whose length is checked before any of its items. */
export const countedList = <Item extends z.ZodType>(item: Item, min: number, max: number) =>
  z.array(z.custom<z.input<Item>>()).min(min).max(max).pipe(z.array(item));
