const LTR_MARK = '\u200e';
const ISOLATE_LTR = '\u2066';
const ISOLATE_FIRST_STRONG = '\u2068';
const END_ISOLATE = '\u2069';

/** Making an Intl formatter is slow on the phone, and lists format hundreds of numbers. */
const formatters = new Map<number, Intl.NumberFormat>();

/** A grouped number with exactly so many fraction digits, halves away from zero. */
export function formatNumber(value: number, fractionDigits = 0): string {
  let formatter = formatters.get(fractionDigits);
  if (!formatter) {
    formatter = new Intl.NumberFormat('he-IL', {
      minimumFractionDigits: fractionDigits,
      maximumFractionDigits: fractionDigits,
    });
    formatters.set(fractionDigits, formatter);
  }
  const roundsToZero = Math.abs(value) < 0.5 / 10 ** fractionDigits;
  return formatter.format(roundsToZero ? 0 : value);
}

/** The everyday number of a text: whole and grouped, halves upward. */
export const fmt = (value: number): string => formatNumber(Math.round(value));

export const formatCompactNumber = (value: number): string =>
  Math.abs(value) < 1000 ? formatNumber(value) : `${formatNumber(value / 1000, 1)}K`;

/** A weight without idle decimals: "80", "82.5". */
export const kg = (value: number): string => kgTenth(value).replace('.0', '');

export const kgTenth = (value: number): string => value.toFixed(1);

/** A signed change, "+1.5 ק״ג"; the mark keeps its sign in front inside Hebrew. */
export function delta(change: number, unit?: string): string {
  const sign = change > 0 ? '+' : change < 0 ? '-' : '';
  const amount = `${LTR_MARK}${sign}${Math.abs(change).toFixed(1)}`;
  return unit ? `${amount} ${unit}` : amount;
}

export const dd = (value: number): string => String(value).padStart(2, '0');

function minutesAndSeconds(wholeSeconds: number): string {
  const seconds = Math.max(0, wholeSeconds);
  return `${Math.floor(seconds / 60)}:${dd(seconds % 60)}`;
}

export const mmss = (seconds: number): string => minutesAndSeconds(Math.floor(seconds));

export const formatPace = (secondsPerKm: number): string => minutesAndSeconds(Math.round(secondsPerKm));

/** Whole seconds for a kilometre; none over a distance too short to tell. */
export const paceMinKm = (elapsedSeconds: number, km: number | null): number | null =>
  km === null || km < 0.05 ? null : Math.round(elapsedSeconds / km);

/** Keeps a left-to-right run (a range, a time, a phone number) in order inside Hebrew. */
export const isolateLtr = (text: string): string => `${ISOLATE_LTR}${text}${END_ISOLATE}`;

/** Lets a name or title take the direction of its own first letter. */
export const isolateName = (text: string): string => `${ISOLATE_FIRST_STRONG}${text}${END_ISOLATE}`;
