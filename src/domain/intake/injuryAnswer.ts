/*
 * Gives injured regions and movements to avoid their translated labels, both as options to pick
 * from and as the text of an answer. The two share their label helpers, so a summary reads like
 * the options that were picked.
 */
import type { TraineeInjuryAnswers } from '@/contracts/intake/kyc';
import { AVOIDABLE_MOVEMENTS } from '@/contracts/intake/limits';
import { PROGRAM_BODY_REGIONS } from '@/contracts/training/limits';
import { t } from '@/session/i18n/t';

type Region = TraineeInjuryAnswers['regions'][number];
type Avoidance = TraineeInjuryAnswers['avoid'][number];

const regionLabel = (region: Region) => t(`training:program.bodyRegion.${region}`);
const avoidanceLabel = (movement: Avoidance) => t(`onboarding:injury.avoid.${movement}`);

/**
 * Looked up once, when the module loads.
 */
export const INJURY_REGIONS = PROGRAM_BODY_REGIONS.map((key) => ({ key, label: regionLabel(key) }));
export const INJURY_AVOIDANCES = AVOIDABLE_MOVEMENTS.map((key) => ({ key, label: avoidanceLabel(key) }));

/** What an injury answer names, in the trainee's words and order. */
export const injuryAnswerParts = (injury: TraineeInjuryAnswers | null | undefined): string[] => [
  ...(injury?.regions ?? []).map(regionLabel),
  ...(injury?.avoid ?? []).map(avoidanceLabel),
];

/**
 * A missing injury and one whose two lists are empty both end in the fallback text, because
 * joining no parts gives an empty string.
 */
export const injuryAnswerSummary = (injury: TraineeInjuryAnswers | null | undefined): string =>
  injuryAnswerParts(injury).join(', ') || t('onboarding:injury.unspecified');
