/*
 * Decides what the builder's main button says and does, without doing it. The chapter is looked at
 * first, then the tab in the review or the open section within a day. The caller carries out the
 * returned action, so label and action have to be chosen together here.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { BuilderPosition, DaySection } from '@/domain/program/import/builderPlace';
import { nextDaySection } from '@/domain/program/import/builderPlace';
import { weekdayLabel } from '@/domain/program/programLabels';
import { t } from '@/session/i18n/t';

export type ReviewTab = 'week' | 'insights';

/** What the builder's main button does. */
type BuilderAction =
  { kind: 'openSection'; section: DaySection } | { kind: 'openInsights' | 'goOn' | 'confirm' };

interface BuilderStand {
  at: BuilderPosition;
  /** Of the day on which the trainee stands. */
  section: DaySection;
  isEmptyDay: boolean;
  tab: ReviewTab;
  /** The days of the week, as far as they are known. */
  weekdays: readonly TraineeWeekday[];
  dayCount: number;
  isPlanEdit: boolean;
}

const SECTION_TITLES = {
  muscles: 'training:programBuilder.day.musclesTitle',
  exercises: 'pages:workouts.exercises',
  name: 'training:programImport.manual.renameDay',
} as const;

/** The next step from where the trainee stands, with the words on the button. */
export function builderAction(stand: BuilderStand): { label: string; action: BuilderAction } {
  const { at, section, isEmptyDay, tab, isPlanEdit } = stand;
  if (at.chapter === 'intro')
    return { label: t('training:programBuilder.cta.start'), action: { kind: 'goOn' } };
  if (at.chapter === 'week')
    return { label: t('training:programBuilder.cta.continue'), action: { kind: 'goOn' } };
  // Whatever is neither intro, week nor day is handled as the review: its week tab leads to the
  // insights, and only from there can the plan be confirmed.
  if (at.chapter !== 'day') {
    if (tab === 'week') {
      const target = t('training:programBuilder.reviewTabs.insights');
      return {
        label: t('training:programBuilder.cta.toInsights', { target }),
        action: { kind: 'openInsights' },
      };
    }
    return {
      label: t(`training:programBuilder.cta.${isPlanEdit ? 'saveEdit' : 'activate'}`),
      action: { kind: 'confirm' },
    };
  }
  // This has to come before the look at the next section, or a day without exercises would be led
  // past them.
  if (section === 'exercises' && isEmptyDay) {
    return {
      label: t('training:programImport.manual.addExercises'),
      action: { kind: 'openSection', section },
    };
  }
  const next = nextDaySection(section);
  if (next) {
    return {
      label: t('training:programBuilder.cta.toSection', { target: t(SECTION_TITLES[next]) }),
      action: { kind: 'openSection', section: next },
    };
  }
  return { label: nextDayLabel(at.dayIndex + 1, stand), action: { kind: 'goOn' } };
}

/**
 * Names the day after the present one. With three days, index 2 arrives here as 3 and gives the
 * review label; index 0 arrives as 1 and gives the second weekday, or the number 2 if that weekday
 * is not known.
 */
function nextDayLabel(dayIndex: number, { dayCount, weekdays }: BuilderStand): string {
  if (dayIndex >= dayCount) return t('training:programBuilder.cta.toReview');
  const weekday = weekdays[dayIndex];
  return weekday
    ? t('training:programBuilder.cta.toSection', { target: weekdayLabel(weekday) })
    : t('training:programBuilder.cta.toDayNumbered', { day: dayIndex + 1 });
}
