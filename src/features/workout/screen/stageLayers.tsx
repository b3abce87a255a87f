/*
 * Draws what can cover the workout stage: map, movement sheet, swap sheet, exercise menu, finish
 * sheet and the question before a set is deleted. The cursor's phase is one value, so at most one
 * of these is open at a time. Five of them close by dispatching CLOSE, while the undo question
 * gets dispatch itself and decides where to go. The two failure notices don't look at the phase:
 * one follows the logging state, the other the skipFailed flag, so either may come up over an open
 * layer.
 */
import { memo, type ReactNode, useMemo } from 'react';
import type { MovementGuide } from '@/domain/exercises/movementGuide';
import type { SessionFlow } from '@/domain/workout/flow/useSessionFlow';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import { locateRow } from '@/domain/workout/focus/locateRow';
import type { FocusMember, FocusTrack } from '@/domain/workout/focus/station';
import { ExerciseMovementSheet } from '@/features/exercises/movement/exerciseMovementSheet';
import { ExerciseSwapSheet } from '@/features/exercises/swap/exerciseSwapSheet';
import { FinishWorkoutSheet } from '@/features/finishWorkout/finishWorkoutSheet';
import { t } from '@/session/i18n/t';
import { FailureNoticeSheet } from '@/ui/kit/sheets/failureNoticeSheet';
import { FocusMap } from '../map/focusMap';
import { FocusExerciseMenu } from './exerciseMenu';
import type { FocusMenu, FocusMenuId } from './menuRows';
import { FocusUndoAsk } from './undoSet';
import { FocusWriteFailure } from './writeFailure';

interface FocusStageLayersProps {
  /**
   * view may be missing, in which case the finish sheet gets null for its title.
   */
  flow: Pick<SessionFlow, 'logging' | 'session' | 'view'>;
  cursor: FocusCursor;
  dispatch: (action: FocusAction) => void;
  track: FocusTrack;
  /** The exercise whose sets are up. */
  member: FocusMember;
  /** Of what the stage shows, which may be the workout's warm-up. */
  guide: MovementGuide;
  menu: FocusMenu;
  onSelect: (id: FocusMenuId) => void;
  /** To an exercise that was chosen in the list. */
  onGoTo: (station: number) => void;
  /** The trainee has confirmed the end of the workout. */
  onFinish: () => void;
  /**
   * No copy is kept here: the notice stays up until the owner turns this false in answer to
   * dismissSkipFailure.
   */
  skipFailed: boolean;
  dismissSkipFailure: () => void;
}

/** All that can lie over the stage. The cursor's phase tells which of it does; failures come by themselves. */
export function FocusStageLayers({
  flow: { logging, session, view },
  cursor,
  dispatch,
  track,
  member,
  guide,
  menu,
  onSelect,
  onGoTo,
  onFinish,
  skipFailed,
  dismissSkipFailure,
}: FocusStageLayersProps) {
  // Each phase is compared twice, for the Layer and for the sheet inside it. Layer skips a render
  // only if it was closed before and still is, so the render that turns open to false gets through
  // and the sheet learns that it has to close.
  const { phase } = cursor;
  const close = () => dispatch({ type: 'CLOSE' });
  return (
    <>
      <Layer open={phase === 'map'}>
        <FocusMap
          open={phase === 'map'}
          track={track}
          station={cursor.station}
          logging={logging}
          onClose={close}
          onGoTo={onGoTo}
        />
      </Layer>
      <Layer open={phase === 'howTo'}>
        <ExerciseMovementSheet open={phase === 'howTo'} guide={guide} onClose={close} />
      </Layer>
      <Layer open={phase === 'swap'}>
        <ExerciseSwapSheet
          open={phase === 'swap'}
          sessionExerciseId={member.exerciseId}
          currentName={member.name}
          onClose={close}
        />
      </Layer>
      <Layer open={phase === 'menu'}>
        <FocusExerciseMenu open={phase === 'menu'} menu={menu} onSelect={onSelect} onClose={close} />
      </Layer>
      <Layer open={phase === 'finish'}>
        <FinishWorkoutSheet
          open={phase === 'finish'}
          sessionTitle={view?.title ?? null}
          session={session}
          track={track}
          onConfirm={onFinish}
          onCancel={close}
        />
      </Layer>
      {phase === 'undo' && (
        <FocusUndoAsk track={track} cursor={cursor} dispatch={dispatch} removeRow={logging.removeRow} />
      )}
      <RefusedSets logging={logging} track={track} />
      <FailureNoticeSheet
        open={skipFailed}
        title={t('training:session.focus.skipFailedTitle')}
        body={t('training:session.focus.skipFailedBody')}
        ack={t('training:session.focus.failureAck')}
        testID="focus-skip-failure-ack"
        onDismiss={dismissSkipFailure}
      />
    </>
  );
}

/** A closed layer isn't drawn anew at every press on the stage. */
const Layer = memo(
  ({ children }: { open: boolean; children: ReactNode }) => children,
  (before, next) => !before.open && !next.open,
);

/**
 * Turns the logging state into what the failure sheet shows. One failure is named by its operation
 * and place, two or more are only counted. The sheet opens on anything but null, so failure has to
 * be null when nothing was refused.
 */
function RefusedSets({ logging, track }: { logging: SessionFlow['logging']; track: FocusTrack }) {
  const { failure, failures, dismissFailure, retryFailures } = logging;
  // FocusWriteFailure compares this object by identity and sets state when it differs, so an
  // object made on each render would cost it a second pass every time. The track is a dependency
  // because the place has to be looked up again when exercises change.
  const refused = useMemo(
    () =>
      failure && {
        operation: failure.operation,
        at: locateRow(track, failure.key),
        count: failures.length,
      },
    [failure, failures, track],
  );
  return <FocusWriteFailure refused={refused} onDismiss={dismissFailure} onRetry={retryFailures} />;
}
