/*
 * Turns the journey's personal records into legs that are ready to show, with unit, title and
 * caption already worded for the value. The coin and the spoken line are made from the same leg,
 * so they can't disagree about a record.
 */
import type { Journey } from '@/contracts/journey/journey';
import { monthLabel } from '@/domain/progress/labels';
import type { LocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { awardUnitLabel } from './awardWords';

export type RecordTone = 'consistency' | 'tenure' | 'strength';

/** A personal record as the podium and its sheet show it. */
export interface PodiumLeg {
  key: keyof Journey['records'];
  tone: RecordTone;
  value: number;
  /**
   * Already worded to suit the value, so it has to be made anew if the value changes.
   */
  unit: string;
  title: string;
  /** What it was, or when. */
  caption: string;
  captionLabel: string;
}

/** "מרץ עד מאי" */
function monthsOf(startDate: LocalDate, endDate: LocalDate, today: LocalDate): string {
  // The labels are compared, not the dates: a streak within one month is told as that month alone,
  // one from 2026-03-01 to 2026-05-09 as a range.
  const [start, end] = [monthLabel(startDate, today), monthLabel(endDate, today)];
  return start === end ? start : t('common:values.range', { min: start, max: end });
}

/** One leg for each record that there is. */
export function podiumLegs(
  { busiestMonth, longestStreak, heaviestLift }: Journey['records'],
  today: LocalDate,
): PodiumLeg[] {
  // The order of the pushes is the order of the result; a null record is skipped, and without any
  // the list is empty.
  const legs: PodiumLeg[] = [];
  if (busiestMonth) {
    // The month comes without its day, and "-01" completes it to a date for monthLabel.
    legs.push({
      key: 'busiestMonth',
      tone: 'consistency',
      value: busiestMonth.sessions,
      unit: awardUnitLabel('sessions', busiestMonth.sessions),
      title: t('app:profile.awards.podium.busiestMonth'),
      caption: monthLabel(`${busiestMonth.month}-01`, today),
      captionLabel: t('app:profile.awards.podium.metaMonth'),
    });
  }
  if (longestStreak) {
    legs.push({
      key: 'longestStreak',
      tone: 'tenure',
      value: longestStreak.weeks,
      unit: awardUnitLabel('weeks', longestStreak.weeks),
      title: t('app:profile.awards.podium.longestStreak'),
      caption: monthsOf(longestStreak.startDate, longestStreak.endDate, today),
      captionLabel: t('app:profile.awards.podium.metaSpan'),
    });
  }
  if (heaviestLift) {
    legs.push({
      key: 'heaviestLift',
      tone: 'strength',
      value: heaviestLift.loadKg,
      unit: awardUnitLabel('kg', heaviestLift.loadKg),
      title: t('app:profile.awards.podium.heaviestLift'),
      caption: `${heaviestLift.name}, ${monthLabel(heaviestLift.localDate, today)}`,
      captionLabel: t('app:profile.awards.podium.metaLift'),
    });
  }
  return legs;
}

/** "ההרמה הכי כבדה, 90 ק״ג" */
export const recordSpoken = ({ title, value, unit }: PodiumLeg): string => `${title}, ${value} ${unit}`;
