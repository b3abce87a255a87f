/*
 * Lets the trainee pick from the exercise palette, either to add exercises to a session or to put
 * one in place of a row's exercise. The drawer answers with a candidate's index, which both
 * pickers turn back into the candidate before handing it to the caller; nothing is saved here.
 * Swapping joins two sources, the palette and the alternatives that the service offers for the
 * row, matched by English name. The offer decides what is suggested, and for a warm-up also what
 * can be picked at all.
 */
import { useQuery } from '@tanstack/react-query';
import type { ExercisePickCandidate } from '@/contracts/exercises/exercisePalette';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import type { PlanSwapEmptyReason } from '@/contracts/training/planEdit';
import { swapAnchorMuscles, swapLockedIndexes, swapSameSlotBand } from '@/domain/exercises/currentExercise';
import { useExercisePickCandidates } from '@/domain/exercises/exercisePalette';
import { isMuscleGroup } from '@/domain/exercises/muscles';
import type { PlanSession } from '@/domain/program/planSession';
import type { WorkoutPlanRow } from '@/domain/program/workoutPlan';
import { ExercisePickDrawer } from '@/features/exercises/pick/exercisePickDrawer';
import { ExercisePickReplacing } from '@/features/exercises/pick/exercisePickReplacing';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import type { TextKey } from '@/texts/texts';
import { useLastShown } from '@/ui/kit/useLastShown';

interface AddPickerProps {
  open: boolean;
  session: PlanSession;
  onPick: (exercises: ExercisePickCandidate[]) => void;
  onClose: () => void;
}

/** Picks exercises that the session doesn't hold yet. */
export function PlanAddPicker({ open, session, onPick, onClose }: AddPickerProps) {
  const palette = useExercisePickCandidates(open);
  // An exercise without a prescription puts undefined in the set, which matches no name.
  const present = new Set(session.exercises.map(({ prescribed }) => prescribed?.exerciseKey));
  const candidates = palette.candidates.filter(({ nameEn }) => !present.has(nameEn));
  const trained = session.exercises.flatMap(({ prescribed }) => prescribed?.primaryMuscles ?? []);
  return (
    <ExercisePickDrawer
      open={open}
      onClose={onClose}
      title={t('training:planEdit.addPickTitle')}
      candidates={candidates}
      loading={palette.status === 'fetching'}
      groups={new Set(trained.filter(isMuscleGroup))}
      placed={[]}
      onCommit={({ add }) =>
        onPick(add.flatMap((picked) => candidates.find(({ index }) => index === picked) ?? []))
      }
    />
  );
}

const NO_GROUPS: ReadonlySet<MuscleGroup> = new Set();

const NOTES: Record<PlanSwapEmptyReason, TextKey> = {
  no_active_plan: 'training:planEdit.empty.noActivePlan',
  row_not_found: 'training:planEdit.empty.rowNotFound',
  row_states_no_prescription: 'training:planEdit.empty.noPrescription',
  no_palette: 'training:planEdit.empty.noPalette',
  no_other_movement_in_group: 'training:planEdit.empty.noOther',
};

interface SwapPickerProps {
  /** null closes it. */
  row: WorkoutPlanRow | null;
  sessionIndex: number;
  onPick: (row: WorkoutPlanRow, exercise: ExercisePickCandidate) => void;
  onClose: () => void;
}

/** Picks what is done in place of an exercise. What does the same work comes first. */
export function PlanSwapPicker({ row, sessionIndex, onPick, onClose }: SwapPickerProps) {
  // Texts and filters read the last row shown, while the query and the pick go by the row itself,
  // which is null once the drawer closes.
  const shown = useLastShown(row);
  const open = row !== null;
  const { status, candidates: all } = useExercisePickCandidates(open);
  const { data: offer, isError } = usePlanAlternatives(row, sessionIndex);

  const names = offer?.kind === 'available' ? offer.alternatives.map(({ nameEn }) => nameEn) : [];
  // Only what warms up the same way serves as a warm-up.
  const candidates = shown?.prepKind ? all.filter(({ nameEn }) => names.includes(nameEn)) : all;
  // A pending addition has no place in the programme, so its query doesn't run and must not count
  // as waiting. A failed query ends the waiting too, with no names to suggest.
  const isWaiting = !offer && !isError && !shown?.pending;
  // What is done there today can't be picked; the programme's own exercise can, if it isn't that.
  const todaysId = shown?.insteadId ?? shown?.pending?.exerciseId ?? null;
  // A row swapped today for id 'x' gives { key: null, id: 'x' }, which leaves the programme's
  // exercise free to be picked back; an untouched row gives its own key and a null id.
  const current = { key: todaysId ? null : (shown?.exerciseKey ?? null), id: todaysId };
  const note = offer?.kind === 'none' ? t(NOTES[offer.reason]) : undefined;
  // Only an offer that has arrived may say that there is nothing else: after a failed query a
  // warm-up's list is empty as well.
  const hasNoOther = status === 'available' && offer !== undefined && candidates.length === 0;
  return (
    <ExercisePickDrawer
      open={open}
      onClose={onClose}
      title={t('training:planEdit.swapRow')}
      candidates={candidates}
      none={hasNoOther ? t('training:planEdit.empty.noOtherWarmup') : undefined}
      loading={status === 'fetching' || (isWaiting && Boolean(shown?.prepKind))}
      groups={NO_GROUPS}
      locked={swapLockedIndexes(all, current)}
      anchor={swapAnchorMuscles(all, current)}
      suggested={isWaiting ? null : swapSameSlotBand(candidates, names)}
      suggestedTitles={{ chosen: t('training:planEdit.sameSlotBand') }}
      lead={<ExercisePickReplacing name={shown?.name ?? ''} note={hasNoOther ? undefined : note} />}
      pickVerb={t('training:planEdit.pickVerb')}
      pickNote={shown?.pending ? undefined : t('training:planEdit.pickNote')}
      onPick={(picked) => {
        // The index is the candidate's own number and not its position, so filtering the list
        // doesn't shift it.
        const exercise = candidates.find(({ index }) => index === picked);
        if (row && exercise) onPick(row, exercise);
      }}
    />
  );
}

function usePlanAlternatives(row: WorkoutPlanRow | null, sessionIndex: number) {
  const { api } = useSession();
  // With no row this is -1, as it is for an addition of today, and the query below stays disabled.
  const exerciseIndex = row?.prescriptionIndex ?? -1;
  // The exercise's key isn't part of the request, but the same place can hold another exercise
  // after a change for good.
  return useQuery({
    queryKey: queryKeys.planAlternatives(sessionIndex, exerciseIndex, row?.exerciseKey ?? ''),
    queryFn: () => api.planEdit.alternatives({ sessionIndex, exerciseIndex }),
    enabled: exerciseIndex >= 0,
  });
}
