import { isRecord } from './isRecord';

/**
 * What entries have in common, as an example: '' stands for any text and 0 for any number, a value for itself, `null` for
 * whatever there may be, and a list's only entry for each of them; an empty list for any list.
 */
export type Sample<Whole> = Whole extends string
  ? Whole | ''
  : { [Part in keyof Whole]?: Sample<Whole[Part]> | null };

/** Whether something that was stored has all of a sample: half a record would close the app each time that it is read. */
export function isLike<Whole>(sample: Sample<Whole> | null, stored: unknown): stored is Whole {
  if (sample === null) return stored !== undefined;
  if (Array.isArray(sample))
    return Array.isArray(stored) && stored.every((one) => isLike(sample[0] ?? null, one));
  if (!isRecord(sample)) return sample ? stored === sample : typeof stored === typeof sample;
  return (
    isRecord(stored) && Object.entries(sample).every(([name, part]) => isLike(part as never, stored[name]))
  );
}
