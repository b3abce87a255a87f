/*
 * Puts the trainee's answers into single lines to be shown. The lines for training and food are
 * built from smaller ones, joined by a dot, and what isn't answered is left out. Where nothing
 * remains, a text of its own stands in, so no line comes out blank for lack of answers.
 */
import type { TraineeGoalSet } from '@/contracts/intake/goals';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { goalSetLabel, trainingExperienceLabel } from '@/domain/intake/intakeOptions';
import type { CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';

type Answers = TraineeKycAnswers | undefined;

const JOINER = ' · ';

/** What the trainee doesn't eat, in their order. */
export const exclusionsLine = ({
  exclusions,
  customExclusions,
}: NonNullable<TraineeKycAnswers['n01']>): string =>
  [...exclusions.map((key) => t(`app:exclusions.${key}`)), ...customExclusions].join(', ') ||
  t('app:profileReview.noLimits');

export const sessionsPerWeekLine = (count: number): string =>
  t('app:profileReview.sessionsPerWeek', { amount: count, count });

export const goalsLine = (goals: TraineeGoalSet | undefined): string =>
  goals ? [goalSetLabel(goals), t('app:profile.rowGoalsTargets')].join(JOINER) : t('app:profile.goalsUnset');

/** "3 אימונים בשבוע · 45 דקות · רמה בינונית" */
export function trainingLine(answers: Answers, address: CopyAddress | null = null): string {
  // A step without answers is undefined, and so are the parts made from it. With `t02` alone, the
  // line is the sessions a week, without a joiner.
  const { t01, t02 } = answers ?? {};
  const parts = [
    t02 && sessionsPerWeekLine(t02.sessionsPerWeek),
    t01 && t('app:workout.minutesValue', { amount: t01.sessionLength }),
    t01 && trainingExperienceLabel(t01, address),
  ];
  return parts.filter(Boolean).join(JOINER) || t('app:profile.factUnset');
}

/** "3 ארוחות ביום · טבעונות, בלי גלוטן" */
export function nutritionLine(answers: Answers): string {
  const n01 = answers?.n01;
  // No answer is told apart from an answer without limits, which gets the `noLimits` text from
  // `exclusionsLine`.
  if (!n01) return t('app:profile.factUnset');
  const limits = exclusionsLine(n01);
  return n01.mealsPerDay === null
    ? limits
    : [t('app:profile.mealsPerDay', { count: n01.mealsPerDay }), limits].join(JOINER);
}
