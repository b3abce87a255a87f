import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { CircleIcon } from 'phosphor-react-native/src/icons/Circle';
import { SkipForwardIcon } from 'phosphor-react-native/src/icons/SkipForward';
import { FOCUS_MAP_COPY } from '@/domain/words/focusCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import type { FocusLanding } from '@/domain/workout/focus/cursorReducer';
import { roundsDone } from '@/domain/workout/focus/progress';
import { type FocusStation, type FocusTrack, stationName } from '@/domain/workout/focus/station';
import { ActionRow } from '@/ui/kit/actionRow';
import { Icon } from '@/ui/kit/icon';
import { Sheet } from '@/ui/kit/sheet';
import { SheetScrollView } from '@/ui/kit/sheetScrollView';

export interface FocusMapProps {
  open: boolean;
  track: FocusTrack;
  /** The one that the trainee stands on. */
  station: number;
  logging: SessionLogging;
  onClose: () => void;
  onGoTo: (station: number) => void;
  /** The station that the trainee stands on is somewhere else now, or will be once an edit shows. */
  onFollowStation: (station: number) => void;
  onFollowSlot: (landing: FocusLanding) => void;
}

/** All exercises of the workout, and the way to any of them. */
export const FocusMap = ({ open, track, station, onClose, onGoTo }: FocusMapProps) => (
  <Sheet open={open} onClose={onClose} title={FOCUS_MAP_COPY.mapTitle} initialSize="large">
    <SheetScrollView>
      {track.map((one, index) => (
        <MapRow key={one.slotIndex} station={one} here={index === station} onPress={() => onGoTo(index)} />
      ))}
    </SheetScrollView>
  </Sheet>
);

const ICONS = { done: CheckCircleIcon, skipped: SkipForwardIcon, current: CircleIcon, upcoming: CircleIcon };

interface MapRowProps {
  station: FocusStation;
  here: boolean;
  onPress: () => void;
}

const MapRow = ({ station, here, onPress }: MapRowProps) => (
  <ActionRow
    testID="focus-map-row"
    label={stationName(station, true)}
    supporting={SESSION_COPY.setsOf(roundsDone(station), station.rounds)}
    icon={
      <Icon
        as={ICONS[station.state]}
        preset="tab"
        weight={here || station.state === 'done' ? 'fill' : 'regular'}
        className={here || station.state === 'done' ? 'text-brand' : 'text-muted-foreground'}
      />
    }
    onPress={onPress}
  />
);
