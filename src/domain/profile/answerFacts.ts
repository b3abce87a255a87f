import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { injuryAnswerSummary } from '@/domain/intake/injuryAnswer';
import {
  activityLevelOptions,
  EQUIPMENT_OPTIONS,
  trainingExperienceLabel,
} from '@/domain/intake/intakeOptions';
import { PROGRAM_WEEKDAY_NAMES } from '@/domain/words/weekdays';
import { weightLabel } from '@/domain/words/weightLabel';
import type { CopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { exclusionsLine, sessionsPerWeekLine } from './profileLines';

const ANSWERS_TOPICS = ['personal', 'nutrition', 'training'] as const;
export type AnswersTopic = (typeof ANSWERS_TOPICS)[number];

export const isAnswersTopic = (value: unknown): value is AnswersTopic =>
  ANSWERS_TOPICS.some((topic) => topic === value);

/** One thing that the trainee has told, as a line of a card. */
export interface AnswerFact {
  key: string;
  label: string;
  value: string;
  /** Concluded by the app, not told. */
  assumed?: boolean;
  /** Reads from left to right, as a phone number does. */
  bidi?: boolean;
}

type Answers = TraineeKycAnswers;

const UNSET = t('app:profile.factUnset');

const labelOf = (options: readonly { key: string; label: string }[], key: string): string | undefined =>
  options.find((option) => option.key === key)?.label;

function limitsOf({ safety, injury }: NonNullable<Answers['b05']>): string {
  if (safety === 'none') return t('app:profile.factNone');
  return safety === 'injury' ? injuryAnswerSummary(injury) : t(`onboarding:intake.safety.${safety}`);
}

const personalFacts = ({ b03, b05 }: Answers, address: CopyAddress | null): AnswerFact[] => [
  {
    key: 'age',
    label: t('onboarding:currentStats.ageLabel'),
    value: b03 ? String(b03.age) : UNSET,
  },
  {
    key: 'height',
    label: t('onboarding:currentStats.heightLabel'),
    value: b03 ? `${b03.heightCm} ${t('common:units.cm')}` : UNSET,
  },
  {
    key: 'startWeight',
    label: t('app:profile.factStartWeight'),
    value: b03 ? weightLabel(b03.weightKg) : UNSET,
  },
  {
    key: 'activity',
    label: t('app:profile.factActivity'),
    // Away from the other answers, "both" says nothing.
    value:
      b03?.activityLevel === 'moderate'
        ? t('app:profile.activityModerate')
        : ((b03 && labelOf(activityLevelOptions(address), b03.activityLevel)) ?? UNSET),
  },
  { key: 'injuries', label: t('app:profile.factInjuries'), value: b05 ? limitsOf(b05) : UNSET },
];

const nutritionFacts = ({ n01 }: Answers): AnswerFact[] => [
  {
    key: 'meals',
    label: t('app:profile.factMeals'),
    value: n01?.mealsPerDay ? String(n01.mealsPerDay) : UNSET,
  },
  {
    key: 'exclusions',
    label: t('app:profile.factExclusions'),
    value: n01 ? exclusionsLine(n01) : UNSET,
  },
];

function daysFact(t02: Answers['t02']): Pick<AnswerFact, 'value' | 'assumed'> {
  if (!t02) return { value: UNSET };
  const days = WEEKDAYS.filter((day) => t02.preferredDays.includes(day))
    .map((day) => PROGRAM_WEEKDAY_NAMES[day])
    .join(', ');
  return days ? { value: days } : { value: sessionsPerWeekLine(t02.sessionsPerWeek), assumed: true };
}

const trainingFacts = ({ t01, t02 }: Answers, address: CopyAddress | null): AnswerFact[] => [
  {
    key: 'experience',
    label: t('app:profile.factExperience'),
    value: (t01 && trainingExperienceLabel(t01, address)) ?? UNSET,
  },
  { key: 'days', label: t('app:profile.factDays'), ...daysFact(t02) },
  {
    key: 'sessionLength',
    label: t('app:profile.factSessionLength'),
    value: t01 ? t('app:workout.minutesValue', { amount: t01.sessionLength }) : UNSET,
  },
  {
    key: 'equipment',
    label: t('onboarding:trainingBackground.equipmentLabel'),
    value: t01
      ? t01.equipment.map((one) => labelOf(EQUIPMENT_OPTIONS, one) ?? one).join(', ') ||
        t('training:programPresets.noKit')
      : UNSET,
  },
];

const FACTS: Record<AnswersTopic, (answers: Answers, address: CopyAddress | null) => AnswerFact[]> = {
  personal: personalFacts,
  nutrition: nutritionFacts,
  training: trainingFacts,
};

/** What the trainee has told of one topic. */
export const profileFactsForTopic = (
  topic: AnswersTopic,
  answers: Answers | undefined,
  address: CopyAddress | null = null,
): AnswerFact[] => (answers ? FACTS[topic](answers, address) : []);

/** All of it. */
export const profileFacts = (
  answers: Answers | undefined,
  address: CopyAddress | null = null,
): AnswerFact[] => ANSWERS_TOPICS.flatMap((topic) => profileFactsForTopic(topic, answers, address));
