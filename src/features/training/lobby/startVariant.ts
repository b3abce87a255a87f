import type { CardioTemplateId } from '@/contracts/training/cardio';
import { CARDIO_TEMPLATE_IDS } from '@/contracts/training/limits';
import type { Startable } from '@/domain/program/changes/useMissedActions';
import type { WorkoutWeekView } from '@/domain/program/week/weekView';

/** A link, as notifications carry it, to another version of today's workout. */
export type StartVariantLink =
  { variant: 'short' | 'light' } | { variant: 'cardio'; template?: CardioTemplateId };

/** null for a link that names none. */
export function startVariantLink(variant: unknown, template: unknown): StartVariantLink | null {
  if (variant === 'short' || variant === 'light') return { variant };
  if (variant !== 'cardio') return null;
  const known = CARDIO_TEMPLATE_IDS.find((id) => id === template);
  return known ? { variant, template: known } : { variant };
}

/** "loading" until it is known whether there is something to start today. */
export type VariantTarget = Startable | 'loading' | null;

interface TodaysState {
  view: WorkoutWeekView | null;
  onCurrentWeek: boolean;
  /** Whether it is known if a workout runs. */
  activeKnown: boolean;
}

export function variantLinkToday({ view, onCurrentWeek, activeKnown }: TodaysState): VariantTarget {
  if (!onCurrentWeek || !activeKnown || !view) return 'loading';
  const { doneToday, todayIndex, nextSession } = view;
  return doneToday || todayIndex === null ? null : { index: todayIndex, title: nextSession?.title ?? '' };
}
