import { texts } from './texts';

/** The texts by their keys: all of them on a phone, in a browser those that its pages have brought. */
export const stored: Record<string, string | undefined> = texts;
