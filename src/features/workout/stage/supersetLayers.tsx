/*
 * Draws two layers that don't depend on each other: the picker follows the phase of the cursor,
 * the notice follows the refusal in the edit. No state is kept here, so both open and close only
 * through what the caller passes in.
 */
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import type { FocusTrack } from '@/domain/workout/focus/station';
import { t } from '@/session/i18n/t';
import { FailureNoticeSheet } from '@/ui/kit/sheets/failureNoticeSheet';
import { FocusPairPick } from '../edit/focusPairPick';
import type { ExerciseEdit } from '../edit/useExerciseEdit';

interface SupersetLayersProps {
  track: FocusTrack;
  cursor: FocusCursor;
  /**
   * Gets CLOSE when the picker is closed; a choice goes to edit.pairWith instead.
   */
  dispatch: (action: FocusAction) => void;
  /**
   * Dismissing the notice calls its clearRefusal, and the notice is open for as long as refusal
   * isn't null.
   */
  edit: ExerciseEdit;
}

/** Picks the other half of a superset, and tells when the service won't have it. */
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
