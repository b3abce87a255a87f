/*
 * Gives the words for a coach signal, chosen by its kind. Two kinds have fixed texts without a
 * button, one needs figures from the signal, and the rest share a pattern of keys built from
 * `NAMES`. Callers must be ready for null and show nothing then.
 */
import type { CoachSignal } from '@/contracts/training/offers';
import { t } from '@/session/i18n/t';

interface CoachSignalCopy {
  title: string;
  body: string;
  /** Some signals only want to be heard. */
  confirm?: string;
}

/**
 * The kinds whose title, body and button need no figures. A new one needs an entry here and the
 * three texts under that name.
 */
const NAMES = {
  advance_split: 'advanceSplit',
  return_from_break: 'returnFromBreak',
  resume_after_break: 'resumeAfterBreak',
  block_rotation_due: 'blockRotationDue',
  add_training_day: 'addTrainingDay',
} as const;

/** null for a signal that lacks its figures, or that a newer service sends. */
export function coachSignalCopy({
  kind,
  params,
}: Pick<CoachSignal, 'kind' | 'params'>): CoachSignalCopy | null {
  switch (kind) {
    case 'review_due':
      return {
        title: t('training:coachSignal.reviewDue.title'),
        body: t('training:coachSignal.reviewDue.body'),
      };
    case 'experience_promoted':
      return {
        title: t('training:coachSignal.experiencePromoted.title'),
        body: t('training:coachSignal.experiencePromoted.body'),
      };
    case 'refit_frequency': {
      const { actual, planned } = params;
      // Compared with undefined, because zero is a figure too: no workouts done still makes a
      // sentence.
      if (actual === undefined || planned === undefined) return null;
      return {
        title: t('training:coachSignal.refitFrequency.title'),
        body: t('training:coachSignal.refitFrequency.body', { actual, planned, count: actual }),
        confirm: t('training:coachSignal.refitFrequency.confirm'),
      };
    }
    default: {
      // At run time the kind may be one without an entry, and the lookup then gives undefined.
      const name = NAMES[kind];
      return name
        ? {
            title: t(`training:coachSignal.${name}.title`),
            body: t(`training:coachSignal.${name}.body`),
            confirm: t(`training:coachSignal.${name}.confirm`),
          }
        : null;
    }
  }
}
