import type { Progress } from '@/contracts/journey/progress';
import { buildWeeklySets } from '@/domain/program/view/weeklySets';
import type { LocalDate } from '@/session/days/dates';
import { buildMeasurementsCard, buildWeightCard } from './bodyCards';
import { buildRecordHero, buildRecordsCard } from './records';
import { buildStepsHero, type StepsRange } from './stepsHero';
import { buildTonnageCard } from './tonnage';

export type ProgressView = ReturnType<typeof buildProgressView>;

/** What the page shows of a summary; null is left out, but for the body, which invites to a first entry. */
export function buildProgressView(progress: Progress, stepsRange: StepsRange, today: LocalDate) {
  const recordHero = buildRecordHero(progress.personalRecords, today);
  return {
    steps: buildStepsHero(progress.steps, stepsRange, today),
    stepsGoal: progress.steps.targetPerDay,
    weight: buildWeightCard(progress, today),
    measures: buildMeasurementsCard(progress, today),
    recordHero,
    records: buildRecordsCard(progress.personalRecords, today, recordHero !== null),
    tonnage: buildTonnageCard(progress.cumulativeVolumeKg),
    weeklySets: buildWeeklySets(progress.weeklyMuscleSets),
    averages: progress.macroAverages,
  };
}
