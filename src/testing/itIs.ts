import HOURS from './hours.json';
import { turnClock } from './turnClock';

export type Hour = keyof typeof HOURS;

/** At night the calendar is a day ahead of the trainee's food day. */
export const momentOf = (hour: Hour): Date => new Date(HOURS[hour]);

/** Which hour it is in Israel from now on, for the app as for the service. Every test file begins at noon. */
export const itIs = (hour: Hour): void => turnClock(momentOf(hour).getTime() - Date.now());
