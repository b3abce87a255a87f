/*
 * Holds which session is being moved in the move sheet and sends the choice made there as a change
 * to the week. `open` puts a session in `moving`; `moveTo` and `skip` clear it and act on that
 * session, while `close` only clears it. `moveHere` moves a session without the sheet, and
 * `moveTo` ends in it too.
 */
import { useState } from 'react';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { weekChanges } from '@/domain/program/changes/weekChanges';
import { weekMoves } from '@/domain/program/week/sessionWeekdays';
import { isolateName } from '@/session/format';
import { t } from '@/session/i18n/t';
import { useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import type { TrainingWeekRecord } from '../model/lobbyView';
import type { Moving } from '../sheets/moveSheet';

type Movable = Moving['session'];
type NewDay = { weekday: TraineeWeekday; name: string };

export interface LobbyMove {
  moving: Moving | null;
  open: (session: Movable, fromSkip: boolean) => void;
  close: () => void;
  moveTo: (day: NewDay) => void;
  moveHere: (session: Movable, day: NewDay) => void;
  /** Skips the session instead. */
  skip: () => void;
}

/** Moves sessions of the current week, which `today` holds. */
export function useLobbyMove(today: TrainingWeekRecord | null, onSkip: (index: number) => void): LobbyMove {
  const change = useSessionObject(weekChanges);
  const [moving, setMoving] = useState<Moving | null>(null);

  const moveHere = ({ index: sessionIndex, title }: Movable, { weekday, name }: NewDay) => {
    if (!today) return;
    // Read for the undo below: a session already moved to Wednesday and now moved to Friday goes
    // back to Wednesday, while one without a move gets `back: null`.
    const earlier = weekMoves(today.training.trainingHistory).find(
      (move) => move.sessionIndex === sessionIndex,
    );
    change({ kind: 'move', sessionIndex, toDay: weekday });
    showToast(t('pages:workouts.lobby.movedToast', { title: isolateName(title), day: name }), {
      action: {
        label: t('common:actions.cancel'),
        run: () => change({ kind: 'unmove', sessionIndex, back: earlier?.weekday ?? null }),
      },
    });
  };
  // `moving` is still the value of this render after `setMoving(null)`, so the session is at hand
  // though the sheet is closing. With no session open, nothing is done.
  const finish = (act: (session: Movable) => void) => {
    setMoving(null);
    if (moving) act(moving.session);
  };
  return {
    moving,
    open: (session, fromSkip) => setMoving({ session, fromSkip }),
    close: () => setMoving(null),
    moveTo: (day) => finish((session) => moveHere(session, day)),
    moveHere,
    skip: () => finish(({ index }) => onSkip(index)),
  };
}
