/*
 * Lets a trainee replace one exercise of the running workout. The picker joins the candidates of
 * the palette with the alternatives that the service offers for the slot, and turns a picked index
 * into a swap. It closes before the swap is sent, so the outer component owns the sending and
 * shows a refusal in a notice of its own.
 */
import type { WorkoutSessionSwapInput } from '@/contracts/workoutSession/inputs';
import {
  swapAnchorMuscles,
  swapCandidateId,
  swapLockedIndexes,
  swapSameSlotBand,
} from '@/domain/exercises/currentExercise';
import { useExercisePickCandidates } from '@/domain/exercises/exercisePalette';
import { t } from '@/session/i18n/t';
import { FailureNoticeSheet } from '@/ui/kit/sheets/failureNoticeSheet';
import { ExercisePickDrawer } from '../pick/exercisePickDrawer';
import { ExercisePickReplacing } from '../pick/exercisePickReplacing';
import { noAlternativesCopy, swapReadFailureCopy } from './swapCopy';
import { useSwapOffer } from './swapOffer';
import { useExerciseSwap } from './useExerciseSwap';

interface SwapPickerProps {
  /** The exercise's place in the running workout. */
  sessionExerciseId: string | null;
  /** The exercise that goes. */
  currentName: string;
  onClose: () => void;
}

/** Picks another exercise for a place in the running workout. Keep it drawn while closed: a refusal comes later. */
export function ExerciseSwapSheet({ open, ...picker }: SwapPickerProps & { open: boolean }) {
  // Held here and not in the picker, which is unmounted by the very press that sends the swap and
  // would take the refusal with it.
  const { swap, refusal, dismissRefusal } = useExerciseSwap();
  return (
    <>
      {open && <SwapPicker {...picker} onSwap={swap} />}
      <FailureNoticeSheet
        open={refusal !== null}
        title={t('training:swap.refusedTitle')}
        body={refusal ?? ''}
        ack={t('training:session.focus.failureAck')}
        onDismiss={dismissRefusal}
        testID="swap-refusal-ack"
      />
    </>
  );
}

const NO_GROUPS: ReadonlySet<never> = new Set();

function SwapPicker({
  sessionExerciseId,
  currentName,
  onClose,
  onSwap,
}: SwapPickerProps & { onSwap: (input: WorkoutSessionSwapInput) => void }) {
  // The offer stays undefined until it is read. An older offer wins over a failed new reading, as
  // the failure is only reported when there is no data.
  const { target, alternatives: offer, readFailure } = useSwapOffer(sessionExerciseId);
  const { status, candidates } = useExercisePickCandidates(true);
  const current = { key: null, id: target?.performedExerciseId ?? null };

  // The order counts: an offer first, then a failed reading, then a slot that the workout doesn't
  // hold. While the offer is still being read there is no note. The failure is compared with null,
  // because one without a known code has to be told too.
  const note = () => {
    if (offer) return offer.kind === 'none' ? noAlternativesCopy(offer.reason) : undefined;
    if (readFailure !== null) return swapReadFailureCopy(readFailure);
    return target ? undefined : t('training:swap.noLiveSlotMessage');
  };
  // Null means that the alternatives are still on their way, an empty list that there are none to
  // wait for: none offered, a failed reading or no slot.
  const suggested = () => {
    if (offer?.kind === 'available') {
      return swapSameSlotBand(
        candidates,
        offer.alternatives.map(({ nameEn }) => nameEn),
      );
    }
    return !offer && readFailure === null && target ? null : [];
  };
  const pick = (index: number) => {
    const candidate = candidates.find((one) => one.index === index);
    const exerciseId = candidate && swapCandidateId(candidate);
    // Nothing is sent, and the picker stays open, without a live slot, without an id for the
    // candidate, or for the exercise that is already being done.
    if (!target || !exerciseId || exerciseId === current.id) return;
    const { sessionId, sessionExerciseId } = target;
    onClose();
    // The name travels with the id: a refusal is later dropped when the slot's performed name
    // equals it.
    const name = candidate.nameHe;
    onSwap({ sessionId, sessionExerciseId, target: { kind: 'catalogue', exerciseId, name } });
  };
  // Always open, since it is only mounted while the sheet is. Each opening thus mounts a new
  // picker, which reads the offer again.
  return (
    <ExercisePickDrawer
      open
      onClose={onClose}
      title={t('training:session.swapExercise')}
      candidates={candidates}
      loading={status === 'fetching'}
      groups={NO_GROUPS}
      locked={swapLockedIndexes(candidates, current)}
      anchor={swapAnchorMuscles(candidates, current)}
      suggested={suggested()}
      suggestedTitles={{ chosen: t('training:planEdit.sameSlotBand') }}
      lead={<ExercisePickReplacing name={currentName} note={note()} />}
      pickVerb={t('training:planEdit.pickVerb')}
      onPick={pick}
    />
  );
}
