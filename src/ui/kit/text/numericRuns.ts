import { isolateLtr } from '@/session/format';

interface NumericRun {
  text: string;
  numeric: boolean;
}

/** Parts a text into runs of digits with their signs ("8-10", "12:30", "1,250") and runs of all else. */
export const splitNumericRuns = (text: string): NumericRun[] =>
  (text.match(/[0-9%+,\-./:]+|[^0-9%+,\-./:]+/g) ?? []).map((run) => ({
    text: run,
    numeric: /^[0-9%+,\-./:]/.test(run),
  }));

/** A number under its own sign. A hyphen that joins a number to a word ("ב-3") is none. */
const SIGNED = /(^|[\s(])([+−-]\d+(?:[.,:/–-]\d+)*%?)/g;

/** A number and what it counts, among facts in a row: "6 תרגילים · שני סטים · דקה אחת". */
const COUNT = /(\d|(?:^| )ש[נת]י) (?=[א-ת])| (?=אח[דת](?: |$))/g;
const NO_BREAK = '$1\u00a0';

/**
 * In a Hebrew line a sign would land behind its number, and a line could end between a number and its word or begin with
 * the dot between two facts.
 */
export function keepTogether(text: string): string {
  const signed = text.replace(SIGNED, (_, before: string, number: string) => before + isolateLtr(number));
  return signed.includes(' · ') ? signed.replace(COUNT, NO_BREAK).replaceAll(' · ', '\u00a0· ') : signed;
}
