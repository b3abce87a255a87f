/*
 * Turns the daily targets and the intake answers into labelled texts for the handoff summary.
 * Rounding, joining and translation all happen here, so the rows come out as finished strings. A
 * missing value is shown as a dash or a worded fallback and keeps its row; only the injury row
 * depends on an answer.
 */
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { exclusionLabel } from './foodOptions';
import { injuryAnswerSummary } from './injuryAnswer';
import type { IntakeAnswers } from './intakeAnswers';
import { goalSetLabel } from './intakeOptions';

export type HandoffFact = { label: string; value: string };
/**
 * The calories stand at the top level; macros holds protein, carbs and fat in that order.
 */
export type HandoffTargetsView = HandoffFact & { unit: string; macros: HandoffFact[] };

const UNKNOWN = '–';

/** The daily targets on the summary. A connection that is down may hold them back. */
export function handoffTargets(
  targets: TraineeBootstrap['nutritionTargets'] | undefined,
): HandoffTargetsView {
  // Compares with undefined instead of testing for truth, so that a real 0 is shown as 0 and not
  // as unknown.
  const macro = (name: string, grams: number | undefined): HandoffFact => ({
    label: t('app:profileReview.macroGramLabel', { name }),
    value: grams === undefined ? UNKNOWN : String(Math.round(grams)),
  });
  return {
    label: t('app:profileReview.dailyTarget'),
    value: targets ? fmt(targets.kcal) : UNKNOWN,
    unit: t('app:profileReview.caloriesPerDay'),
    macros: [
      macro(t('common:nutrients.protein'), targets?.proteinG),
      macro(t('common:nutrients.carbs'), targets?.carbsG),
      macro(t('common:nutrients.fat'), targets?.fatG),
    ],
  };
}

/** The answers that the trainee sees once more before the programme is built. */
export function handoffSummaryRows(intake: IntakeAnswers): HandoffFact[] {
  const { goals, safety, injury, sessionsPerWeek, exclusions, customExclusions } = intake;
  // A key without a known label gives an empty text, which is dropped here so that it leaves no
  // stray comma. The trainee's own words follow the listed exclusions.
  const limits = [...exclusions.map(exclusionLabel), ...customExclusions].filter(Boolean);
  return [
    { label: t('app:profileReview.goal'), value: goalSetLabel(goals) },
    ...(safety === 'injury'
      ? [{ label: t('onboarding:injury.summaryLabel'), value: injuryAnswerSummary(injury) }]
      : []),
    {
      label: t('app:profileReview.training'),
      value: t('app:profileReview.sessionsPerWeek', { amount: sessionsPerWeek, count: sessionsPerWeek }),
    },
    {
      label: t('app:profileReview.nutrition'),
      value: limits.join(', ') || t('app:profileReview.noLimits'),
    },
  ];
}
