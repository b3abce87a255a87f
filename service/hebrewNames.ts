/*
 * Takes muscle and weekday names from the app's text tables and joins lists the Hebrew way, so
 * wording is changed in those tables, not here.
 */
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { commonTexts } from '@/texts/common';
import { workoutsTexts } from '@/texts/workouts';

// What the app calls things, for sentences that speak of them.

export const muscleGroupLabelFor = (muscle: MuscleGroup): string => workoutsTexts[`app:muscles.${muscle}`];

/**
 * Read once, when the module loads; the keys are short day names such as 'sun'.
 */
export const PROGRAM_WEEKDAY_NAMES = {
  sun: commonTexts['common:weekdaysLong.sun'],
  mon: commonTexts['common:weekdaysLong.mon'],
  tue: commonTexts['common:weekdaysLong.tue'],
  wed: commonTexts['common:weekdaysLong.wed'],
  thu: commonTexts['common:weekdaysLong.thu'],
  fri: commonTexts['common:weekdaysLong.fri'],
  sat: commonTexts['common:weekdaysLong.sat'],
};

/** "לחם, ביצה וסלט" */
export const AND = new Intl.ListFormat('he');
