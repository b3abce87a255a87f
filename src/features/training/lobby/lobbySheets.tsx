/*
 * Wires the lobby's sheets for a day, a move, cardio and other sessions to the lobby's state. They
 * are all rendered side by side and nothing is kept here: which one is up follows from that state,
 * and closing goes back through the lobby's own functions.
 */
import type { LobbyWeekSession } from '@/domain/program/week/weekDays';
import { LobbyCardioSheet } from '@/features/cardio/cardioSheet';
import { LobbyDaySheet } from '../sheets/daySheet';
import { lobbyMoveDays } from '../sheets/moveDays';
import { LobbyMoveSheet } from '../sheets/moveSheet';
import { LobbyOtherSheet } from '../sheets/otherSheet';
import type { WorkoutLobby } from './useWorkoutLobby';

interface WorkoutLobbySheetsProps {
  lobby: WorkoutLobby;
  onOpenRecap: (sessionId: string) => void;
}

export function WorkoutLobbySheets({ lobby, onOpenRecap }: WorkoutLobbySheetsProps) {
  // In the current week canMove is true for an ordinary session without a look at its days. One
  // marked before needs a day whose taken is null: two taken and one free will do, three taken
  // won't.
  const { view, move, cardio } = lobby;
  // One from before the programme can't be skipped, so without a free day its sheet would offer nothing.
  const canMove = (session: LobbyWeekSession) =>
    view.isCurrentWeek &&
    (!session.before || lobbyMoveDays(view.thisWeek, session).some(({ taken }) => taken === null));
  return (
    <>
      <LobbyDaySheet
        day={lobby.day}
        log={view.log}
        canMove={canMove}
        onClose={lobby.closeDay}
        onOpenRecap={onOpenRecap}
        onMove={lobby.moveFromDay}
      />
      <LobbyMoveSheet
        moving={move.moving}
        week={view.thisWeek}
        onMove={move.moveTo}
        onSkip={move.skip}
        onClose={move.close}
      />
      <LobbyCardioSheet
        open={cardio.open}
        onClose={cardio.close}
        onStarted={cardio.started}
        onNotice={cardio.notice}
      />
      <LobbyOtherSheet sessions={lobby.others} onPick={lobby.pickOther} onClose={lobby.closeOthers} />
    </>
  );
}
