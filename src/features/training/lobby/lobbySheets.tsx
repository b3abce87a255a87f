import { LobbyCardioSheet } from '@/features/cardio/cardioSheet';
import { LobbyDaySheet } from '../sheets/daySheet';
import { LobbyMoveSheet } from '../sheets/moveSheet';
import { LobbyOtherSheet } from '../sheets/otherSheet';
import type { WorkoutLobby } from './useWorkoutLobby';

interface WorkoutLobbySheetsProps {
  lobby: WorkoutLobby;
  onOpenRecap: (sessionId: string) => void;
}

export function WorkoutLobbySheets({ lobby, onOpenRecap }: WorkoutLobbySheetsProps) {
  const { view, move, cardio } = lobby;
  return (
    <>
      <LobbyDaySheet
        day={lobby.day}
        log={view.log}
        canMove={view.isCurrentWeek}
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
