import type { LoadOffer } from '@/contracts/training/offers';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { SessionSummaryView } from '@/domain/workout/flow/summaryView';

/** The service offers loads for all of the programme; at the end of a workout one thinks of what was done in it. */
export function offersOfWorkout<Offer extends LoadOffer>(
  offers: readonly Offer[],
  { exercises }: SessionSummaryView,
  program: WorkoutProgram | null,
): Offer[] {
  const done = exercises.filter(({ sets }) => sets > 0).map(({ name }) => name);
  const keys = (program?.sessions ?? [])
    .flatMap((session) => session.exercises)
    .flatMap(({ name, prescribed }) => (prescribed && done.includes(name) ? prescribed.exerciseKey : []));
  return offers.filter(({ exerciseKey }) => keys.includes(exerciseKey));
}
