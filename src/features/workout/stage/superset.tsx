/*
 * Pairs the exercise at hand with another one. The hook sets up the edit for the station's
 * exercise, and the layers show what belongs to it: a picker while the cursor is in its 'pair'
 * phase, and a notice while the edit holds a refusal.
 */
import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import type { FocusStation, FocusTrack } from '@/domain/workout/focus/station';
import { t } from '@/session/i18n/t';
import { FailureNoticeSheet } from '@/ui/kit/sheets/failureNoticeSheet';
import { FocusPairPick } from '../edit/focusPairPick';
import { type ExerciseEdit, useExerciseEdit } from '../edit/useExerciseEdit';

interface SupersetInput {
  logging: SessionLogging;
  track: FocusTrack;
  /**
   * Its first member stands for the whole station in the edit; a station without members gives a
   * null slotId.
   */
  station: FocusStation;
}

/** Joins the exercise at hand with another one, or parts the two. */
export const useSuperset = ({ logging, track, station }: SupersetInput): ExerciseEdit =>
  useExerciseEdit({
    open: true,
    slotId: station.members[0]?.exerciseId ?? null,
    track,
    logging,
  });

interface SupersetLayersProps extends Pick<SupersetInput, 'track'> {
  cursor: FocusCursor;
  dispatch: (action: FocusAction) => void;
  edit: ExerciseEdit;
}

/**
 * Closing the picker goes to the cursor, but a refusal is read from the edit, so the notice can be
 * open after the phase has left 'pair'.
 */
export const SupersetLayers = ({ cursor, dispatch, track, edit }: SupersetLayersProps) => (
  <>
    {cursor.phase === 'pair' && (
      <FocusPairPick
        station={cursor.station}
        track={track}
        onClose={() => dispatch({ type: 'CLOSE' })}
        onPaired={edit.pairWith}
      />
    )}
    <FailureNoticeSheet
      open={edit.refusal !== null}
      title={t('training:session.focus.supersetFailedTitle')}
      body={t('training:session.focus.supersetFailedBody')}
      ack={t('training:session.focus.failureAck')}
      testID="focus-superset-failure-ack"
      onDismiss={edit.clearRefusal}
    />
  </>
);
