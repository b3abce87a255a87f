import {
  swapAnchorMuscles,
  swapCandidateId,
  swapLockedIndexes,
  swapSameSlotBand,
} from '@/domain/exercises/currentExercise';
import { useExercisePickCandidates } from '@/domain/exercises/exercisePalette';
import { t } from '@/session/i18n/t';
import { FailureNoticeSheet } from '@/ui/kit/failureNoticeSheet';
import { ExercisePickDrawer } from '../pick/exercisePickDrawer';
import { ExercisePickReplacing } from '../pick/exercisePickReplacing';
import { noAlternativesCopy, swapReadFailureCopy } from './swapCopy';
import { useExerciseSwap } from './useExerciseSwap';

interface ExerciseSwapSheetProps {
  open: boolean;
  /** The exercise's place in the running workout. */
  sessionExerciseId: string | null;
  /** The exercise that goes. */
  currentName: string;
  onClose: () => void;
}

/** Picks another exercise for a place in the running workout. Keep it drawn while closed: a refusal comes later. */
export function ExerciseSwapSheet({ open, sessionExerciseId, currentName, onClose }: ExerciseSwapSheetProps) {
  const swap = useExerciseSwap({ sessionExerciseId, open, onSwapped: onClose });
  const palette = useExercisePickCandidates(open);
  const candidates = palette.status === 'available' ? palette.candidates : [];
  const current = { key: null, id: swap.currentExerciseId };
  const { alternatives: offer, readFailure } = swap;

  const note = () => {
    if (offer) return offer.kind === 'none' ? noAlternativesCopy(offer.reason) : undefined;
    if (readFailure !== null) return swapReadFailureCopy(readFailure);
    return swap.hasSlot ? undefined : t('training:swap.noLiveSlotMessage');
  };
  const suggested = () => {
    if (offer?.kind === 'available') {
      return swapSameSlotBand(
        candidates,
        offer.alternatives.map(({ nameEn }) => nameEn),
      );
    }
    return !offer && readFailure === null && swap.hasSlot ? null : [];
  };
  const pick = (index: number) => {
    const candidate = candidates.find((one) => one.index === index);
    const id = candidate && swapCandidateId(candidate);
    if (id && id !== swap.currentExerciseId) swap.commitTo(id, candidate.nameHe);
  };
  return (
    <>
      <ExercisePickDrawer
        open={open}
        onClose={onClose}
        title={t('training:session.swapExercise')}
        candidates={candidates}
        loading={palette.status === 'fetching'}
        groups={NO_GROUPS}
        locked={swapLockedIndexes(candidates, current)}
        anchor={swapAnchorMuscles(candidates, current)}
        suggested={suggested()}
        suggestedTitles={{ chosen: t('training:planEdit.sameSlotBand') }}
        lead={<ExercisePickReplacing name={currentName} note={note()} />}
        pickVerb={t('training:planEdit.pickVerb')}
        onPick={pick}
      />
      <FailureNoticeSheet
        open={swap.refusal !== null}
        title={t('training:swap.refusedTitle')}
        body={swap.refusal ?? ''}
        ack={t('training:session.focus.failureAck')}
        onDismiss={swap.dismissRefusal}
        testID="swap-refusal-ack"
      />
    </>
  );
}

const NO_GROUPS: ReadonlySet<never> = new Set();
