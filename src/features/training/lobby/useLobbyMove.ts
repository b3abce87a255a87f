import { useState } from 'react';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { useWeekChanges } from '@/domain/program/changes/useWeekChanges';
import { weekMoves } from '@/domain/program/week/sessionWeekdays';
import type { SessionRef } from '@/domain/program/week/weekDays';
import { deviceToday } from '@/session/days/dates';
import { isolateName } from '@/session/format';
import { t } from '@/session/i18n/t';
import { showToast } from '@/session/shell/toasts';
import type { TrainingWeekRecord } from '../model/lobbyView';
import type { Moving } from '../sheets/moveSheet';

type Movable = Pick<SessionRef, 'index' | 'title'>;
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
export function useLobbyMove(
  today: TrainingWeekRecord | null,
  timeZone: string,
  onSkip: (index: number) => void,
): LobbyMove {
  const change = useWeekChanges();
  const [moving, setMoving] = useState<Moving | null>(null);

  const moveHere = ({ index: sessionIndex, title }: Movable, { weekday, name }: NewDay) => {
    if (!today) return;
    const { localDate, trainingHistory } = today.training;
    const place = { sessionIndex, localDate, weekStart: today.view.weekStartLocalDate };
    const earlier = weekMoves(trainingHistory).find((move) => move.sessionIndex === sessionIndex);
    change({ kind: 'move', toDay: weekday, ...place });
    showToast(t('pages:workouts.lobby.movedToast', { title: isolateName(title), day: name }), {
      action: {
        label: t('common:actions.cancel'),
        // It may be tomorrow by then.
        run: () =>
          change({
            kind: 'unmove',
            back: earlier?.weekday ?? null,
            ...place,
            localDate: deviceToday(timeZone),
          }),
      },
    });
  };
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
