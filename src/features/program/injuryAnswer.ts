/*
 * Turns an injury answer into translated words, body regions first and movements to avoid after
 * them, and joins these for display. A missing answer or list counts as empty.
 */
import type { TraineeInjuryAnswers } from '@/contracts/intake/kyc';
import { t } from '@/session/i18n/t';

/** What an injury answer names, in the trainee's words and order. */
export const injuryAnswerParts = (injury: TraineeInjuryAnswers | null | undefined): string[] => [
  ...(injury?.regions ?? []).map((region) => t(`training:program.bodyRegion.${region}`)),
  ...(injury?.avoid ?? []).map((movement) => t(`onboarding:injury.avoid.${movement}`)),
];

/**
 * Without parts the join gives an empty string, which is falsy, so the text for an unspecified
 * injury takes its place.
 */
export const injuryAnswerSummary = (injury: TraineeInjuryAnswers | null | undefined): string =>
  injuryAnswerParts(injury).join(', ') || t('onboarding:injury.unspecified');
