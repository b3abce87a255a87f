/*
 * Turns a workout session, and its planned counterpart if there is one, into rows and a glance for
 * the tab. The glance is worked out first, because it decides which row is current. Progress is
 * counted alike for both kinds of workout, while effort, muscle, weight and guide come from a
 * cardio or a strength variant chosen once for the whole scene.
 */
import type { WorkoutSessionExercise, WorkoutSessionView } from '@/contracts/workoutSession/records';
import type { CardMedia } from '@/domain/exercises/cardMedia';
import { guideOf, type MovementGuide } from '@/domain/exercises/movementGuide';
import type { PlanSession } from '@/domain/program/planSession';
import { effortText } from '@/domain/program/workoutPlan';
import { MUSCLE_FAMILY_LABELS, trainedFamilyOf } from '@/domain/words/muscleFamilies';
import type { FocusCursorMark } from '../focus/cursorMark';
import { lastLoadOf, liveSessionGlance, type SessionGlance } from '../focus/liveSessionGlance';
import { plannedRow, slotSets } from '../view/plannedSets';
import { slotTarget } from '../view/slotTarget';

/**
 * One exercise as shown in the list. Its state and counts come from the session, and the plan only
 * fills in what the slot itself doesn't tell.
 */
export interface LiveSceneRow {
  /** That of the slot. */
  id: string;
  name: string;
  state: 'current' | 'skipped' | 'done' | 'upcoming';
  /** Working sets that are logged. */
  worked: number;
  /** null while their number is open. */
  total: number | null;
  effort: string | null;
  muscle: string | null;
  media: CardMedia | null;
  loadKg: number | null;
  guide: MovementGuide | null;
}

/** A workout with all its exercises, as the tab shows it while it runs or stands open. */
export interface LiveScene {
  glance: SessionGlance | null;
  rows: LiveSceneRow[];
  cardio?: true;
}

export function liveSceneOf(
  live: WorkoutSessionView,
  plannedSession: PlanSession | null | undefined,
  mark: FocusCursorMark | null = null,
): LiveScene {
  const isCardio = live.kind === 'cardio';
  // A cardio workout drops the plan even when one is passed, so neither its glance nor its totals
  // draw on it.
  const planned = isCardio ? null : (plannedSession ?? null);
  const glance = liveSessionGlance(live, planned, mark);
  const rowOf = isCardio ? cardioRow(live.planSessionTitle) : strengthRow(planned);
  return {
    glance,
    rows: live.exercises.map((slot) => {
      const worked = workingSetsOf(slot).length;
      // An open total is null and can't make the row full. With a total of 3, the third working
      // set does; more than 3 count as full too.
      const total = slotSets(planned, slot);
      return {
        id: slot.id,
        name: slot.performedName,
        state: stateOf(slot, glance?.exerciseId === slot.id, total !== null && worked >= total),
        worked,
        total,
        media: slot.metadata?.media ?? null,
        ...rowOf(slot),
      };
    }),
    ...(isCardio && { cardio: true }),
  };
}

/**
 * Warm-up sets are left out, so they don't bring an exercise nearer to done.
 */
const workingSetsOf = ({ sets }: WorkoutSessionExercise) =>
  sets.filter(({ setKind }) => setKind === 'working');

function stateOf(
  { skippedAt, outcome }: WorkoutSessionExercise,
  isCurrent: boolean,
  isFull: boolean,
): LiveSceneRow['state'] {
  // The order matters: the exercise the glance points at is current even if it was skipped or is
  // full. Skipped comes before done, so an exercise with all its sets logged still shows as
  // skipped once it has been marked so.
  if (isCurrent) return 'current';
  if (skippedAt !== null) return 'skipped';
  // A completed outcome is enough by itself, even with fewer sets than planned.
  return outcome === 'completed' || isFull ? 'done' : 'upcoming';
}

type RowWords = Pick<LiveSceneRow, 'effort' | 'muscle' | 'loadKg' | 'guide'>;

/** The parts of a cardio workout stand together under its name. */
const cardioRow =
  (title: string | null) =>
  ({ plannedPrescription }: WorkoutSessionExercise): RowWords => ({
    effort: plannedPrescription,
    muscle: title,
    loadKg: null,
    guide: null,
  });

const strengthRow =
  (planned: PlanSession | null) =>
  (slot: WorkoutSessionExercise): RowWords => {
    // The plan may have no row for this slot, as when it was added or there is no plan; everything
    // taken from it below then falls back to null or an empty list.
    const exercise = plannedRow(planned, slot);
    const prescribed = exercise?.prescribed ?? null;
    // With today's numbers, as in the workout itself.
    const target = slotTarget(slot, exercise && { exercise }).rows;
    const substitutionGroup = prescribed?.substitutionGroup ?? null;
    const performed = slot.metadata?.primaryMuscles ?? [];
    // The muscles of the exercise actually performed go first, so a swapped one isn't filed under
    // the muscles of the one it replaced. The plan's are used only when the slot names none.
    const primaryMuscles = performed.length > 0 ? performed : (prescribed?.primaryMuscles ?? []);
    const family = trainedFamilyOf({ primaryMuscles, substitutionGroup });
    // An empty effort text becomes null, so the row has one way of saying that there is no aim.
    return {
      effort: (target && effortText(target)) || null,
      muscle: family && MUSCLE_FAMILY_LABELS[family],
      loadKg: lastLoadOf(slot),
      guide: slot.metadata && guideOf(slot.metadata, slot.performedName),
    };
  };
