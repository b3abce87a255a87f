const DIGIT = '[0-9٠-٩۰-۹０-９]';
const ZERO = '[0٠۰０]';
const NEXT_DIGIT = `[-\\s.()]?${DIGIT}`;

/** In this order: an address may hold what looks like a phone number. */
const PERSONAL: [pattern: RegExp, tag: string][] = [
  [/(?:https?:\/\/|www\.)\S+/gi, '[קישור]'],
  [/[a-z0-9._%+-]+@[a-z0-9.-]+\.[a-z]{2,}/gi, '[email]'],
  [new RegExp(`\\+${DIGIT}(?:${NEXT_DIGIT}){7,14}`, 'g'), '[טלפון]'],
  [new RegExp(`${ZERO}${DIGIT}(?:${NEXT_DIGIT}){7,9}`, 'g'), '[טלפון]'],
  [new RegExp(`${DIGIT}{6,}`, 'g'), '[מספר]'],
];

const MAX_TEXT = 400;
const MAX_ITEMS = 40;
const MAX_DEPTH = 6;

export const redactPii = (text: string): string =>
  PERSONAL.reduce((redacted, [pattern, tag]) => redacted.replace(pattern, tag), text);

/** A copy of any value, short enough for a report and without personal data. */
export function redactDeep(value: unknown, depth = 0): unknown {
  if (value === null || value === undefined) return null;
  if (typeof value === 'string') {
    // Cut first, half an address could stay readable.
    const text = redactPii(value);
    return text.length > MAX_TEXT ? `${text.slice(0, MAX_TEXT)}…` : text;
  }
  if (typeof value === 'number' || typeof value === 'boolean') return value;
  if (depth >= MAX_DEPTH) return '[truncated]';
  if (typeof value !== 'object') return typeof value;
  try {
    if (!Array.isArray(value)) {
      return Object.fromEntries(
        Object.entries(value).map(([key, entry]) => [key, redactDeep(entry, depth + 1)]),
      );
    }
    const items = value.slice(0, MAX_ITEMS).map((item) => redactDeep(item, depth + 1));
    return value.length > MAX_ITEMS ? [...items, `…(+${value.length - MAX_ITEMS})`] : items;
  } catch {
    return '[unserializable]';
  }
}
