import type { MuscleGroup } from '@/contracts/exercises/muscles';
import type { TraineeWeekday } from '@/contracts/intake/kyc';

/** Where the trainee stands in the builder. */
export type BuilderPosition = { chapter: 'intro' | 'week' | 'review' } | { chapter: 'day'; dayIndex: number };

const DAY_SECTIONS = ['muscles', 'exercises', 'name'] as const;
/** What there is to decide of a day, in this order. */
export type DaySection = (typeof DAY_SECTIONS)[number];

/** What is decided of a day and isn't part of the draft. */
export type DayPlace = {
  /** The section that was last open. */
  section: DaySection;
  /** Muscles that the trainee chose, and those that they took off, though an exercise of the day trains them. */
  picked: readonly MuscleGroup[];
  dismissed: readonly MuscleGroup[];
  /** The name that the day was last given for its muscles. */
  givenName: string | null;
  /** The name that the trainee chose. */
  ownName?: string;
};

export const NEW_DAY: DayPlace = { section: 'muscles', picked: [], dismissed: [], givenName: null };

/** Kept with the draft, so that a trainee who comes back finds everything as it was. */
export type BuilderPlace = {
  position: BuilderPosition;
  days: Readonly<Record<number, DayPlace>>;
  /** The training days that were chosen and not gone on with. */
  weekdays: readonly TraineeWeekday[] | null;
  /** Those on which the draft trains, if they are others than the trainee's: they become theirs with the programme. */
  trainingDays?: readonly TraineeWeekday[];
};

export const BUILDER_START: BuilderPlace = { position: { chapter: 'intro' }, days: {}, weekdays: null };

export function nextPosition(at: BuilderPosition, dayCount: number): BuilderPosition {
  if (at.chapter === 'intro') return { chapter: 'week' };
  const dayIndex = at.chapter === 'day' ? at.dayIndex + 1 : 0;
  return at.chapter === 'review' || dayIndex >= dayCount
    ? { chapter: 'review' }
    : { chapter: 'day', dayIndex };
}

/** Null before the first page. */
export function previousPosition(at: BuilderPosition, dayCount: number): BuilderPosition | null {
  if (at.chapter === 'intro') return null;
  if (at.chapter === 'week') return { chapter: 'intro' };
  const dayIndex = (at.chapter === 'day' ? at.dayIndex : dayCount) - 1;
  return dayIndex < 0 ? { chapter: 'week' } : { chapter: 'day', dayIndex };
}

/** The nearest place that the week has. */
export function clampPosition(at: BuilderPosition, dayCount: number): BuilderPosition {
  if (at.chapter !== 'day' || at.dayIndex < dayCount) return at;
  return dayCount === 0 ? { chapter: 'week' } : { chapter: 'day', dayIndex: dayCount - 1 };
}

export const nextDaySection = (section: DaySection): DaySection | undefined =>
  DAY_SECTIONS[DAY_SECTIONS.indexOf(section) + 1];

type BuilderArc = { id: 'week' | 'day' | 'review'; fill: number };

/** How far the trainee has come. The days fill up only at the review, and the review only with the programme itself. */
export function builderArcs(at: BuilderPosition, dayCount: number, section: DaySection): BuilderArc[] {
  const steps = Math.max(1, dayCount) * DAY_SECTIONS.length;
  const done =
    at.chapter === 'day' ? at.dayIndex * DAY_SECTIONS.length + DAY_SECTIONS.indexOf(section) + 1 : 0;
  const isReview = at.chapter === 'review';
  return [
    { id: 'week', fill: at.chapter === 'intro' ? 0.12 : 1 },
    { id: 'day', fill: isReview ? 1 : done / (steps + 1) },
    { id: 'review', fill: isReview ? 0.7 : 0 },
  ];
}
