/*
 * Maps the weekday keys sun to sat to translation keys, one table for the short forms and one for
 * the long. Neither holds text to display, so what is looked up still has to be translated.
 */
import { copyTable } from './copyTable';

export const PROGRAM_WEEKDAY_LABELS = copyTable({
  sun: 'common:weekdaysShort.sun',
  mon: 'common:weekdaysShort.mon',
  tue: 'common:weekdaysShort.tue',
  wed: 'common:weekdaysShort.wed',
  thu: 'common:weekdaysShort.thu',
  fri: 'common:weekdaysShort.fri',
  sat: 'common:weekdaysShort.sat',
});

export const PROGRAM_WEEKDAY_NAMES = copyTable({
  sun: 'common:weekdaysLong.sun',
  mon: 'common:weekdaysLong.mon',
  tue: 'common:weekdaysLong.tue',
  wed: 'common:weekdaysLong.wed',
  thu: 'common:weekdaysLong.thu',
  fri: 'common:weekdaysLong.fri',
  sat: 'common:weekdaysLong.sat',
});
