import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { WarningIcon } from 'phosphor-react-native/src/icons/Warning';
import { useState } from 'react';
import { type ScrollViewInstance, useWindowDimensions } from 'react-native';
import { useAnimatedRef } from 'react-native-reanimated';
import { FOCUS_MAP_COPY } from '@/domain/words/focusCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { isProvisionalSlotId } from '@/domain/workout/cache/provisional';
import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import { stationOf } from '@/domain/workout/focus/cursorMark';
import type { FocusLanding } from '@/domain/workout/focus/cursorReducer';
import type { FocusTrack } from '@/domain/workout/focus/station';
import { OverflowMenu } from '@/ui/chrome/overflowMenu';
import { DragList } from '@/ui/dragList/dragList';
import { ROW_OVERHANG } from '@/ui/dragList/dragRow';
import { GlassIconButton } from '@/ui/kit/glassIconButton';
import { Icon } from '@/ui/kit/icon';
import { useReduceTransparency } from '@/ui/kit/motion';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { Sheet } from '@/ui/kit/sheet';
import { SHEET_CLOSE_CONTROL_SIZE, SHEET_GLASS_TINT_CLASSNAME } from '@/ui/kit/sheetMetrics';
import { SheetScrollView } from '@/ui/kit/sheetScrollView';
import { FocusExerciseEdit } from '../edit/focusExerciseEdit';
import { FocusMapAdd } from '../edit/focusMapAdd';
import { mapHeight } from './mapHeight';
import { MapRow } from './mapRow';
import { useMapEdit } from './useMapEdit';

export interface FocusMapProps {
  open: boolean;
  track: FocusTrack;
  /** The one that the trainee stands on. */
  station: number;
  logging: SessionLogging;
  onClose: () => void;
  onGoTo: (station: number) => void;
  /** The exercise that the trainee stands on will be somewhere else once an edit shows. */
  onFollowSlot: (landing: FocusLanding) => void;
}

/** All exercises of the workout: how far each has come, and the ways to change them and their order. */
export function FocusMap({ open, track, station, logging, onClose, onGoTo, onFollowSlot }: FocusMapProps) {
  const { height } = useWindowDimensions();
  const opaque = useReduceTransparency();
  const viewport = useAnimatedRef<ScrollViewInstance>();
  const edit = useMapEdit({ open, track, station, onFollowSlot });
  const { editing, refusal } = edit;
  const [adding, setAdding] = useState(false);
  const [dragging, setDragging] = useState(false);
  const [edited, setEdited] = useEditedSlot(track);
  if (!open && adding) setAdding(false);
  if (!open && edited) setEdited(null);

  const menu = [
    { key: 'add', label: FOCUS_MAP_COPY.addExercise, onPress: () => setAdding(true) },
    { key: 'edit', label: FOCUS_MAP_COPY.editList, onPress: () => edit.setEditing(true) },
  ];
  return (
    <>
      <Sheet
        open={open}
        onClose={onClose}
        dismissible={!dragging}
        title={FOCUS_MAP_COPY.mapTitle}
        subtitle={SESSION_COPY.exerciseOf(Math.min(station + 1, track.length), track.length)}
        initialSize="large"
        height={mapHeight(track, height)}
        bodyBleed
        surfaceClassName={opaque ? undefined : SHEET_GLASS_TINT_CLASSNAME}
        titleAction={
          editing ? (
            <GlassIconButton
              size={SHEET_CLOSE_CONTROL_SIZE}
              fallbackIcon={<Icon as={CheckIcon} preset="navigation" weight="bold" className="text-brand" />}
              accessibilityLabel={FOCUS_MAP_COPY.editListDone}
              onPress={() => edit.setEditing(false)}
            />
          ) : (
            <OverflowMenu
              items={menu}
              accessibilityLabel={FOCUS_MAP_COPY.listMenu}
              size={SHEET_CLOSE_CONTROL_SIZE}
            />
          )
        }
        dock={
          refusal && (
            <NoticeBanner
              testID="focus-map-failure"
              tone="caution"
              icon={WarningIcon}
              title={FOCUS_MAP_COPY.editList}
              message={refusal}
            />
          )
        }
      >
        <SheetScrollView
          ref={viewport}
          testID="focus-map"
          scrollEnabled={!dragging}
          contentContainerClassName="px-5"
          contentContainerStyle={{ paddingTop: ROW_OVERHANG }}
        >
          <DragList
            testID="focus-map-list"
            editing={editing}
            onBeginEditing={() => edit.setEditing(true)}
            onDragChange={setDragging}
            onMove={edit.move}
            viewport={viewport}
            items={track.map((one, index) => {
              const slotId = one.members[0]?.exerciseId;
              return {
                key: slotId ?? String(index),
                row: (
                  <MapRow
                    station={one}
                    ordinal={index + 1}
                    current={index === station}
                    editing={editing}
                    onPress={() => slotId !== undefined && setEdited(slotId)}
                    onRemove={() => edit.remove(index)}
                  />
                ),
              };
            })}
          />
        </SheetScrollView>
      </Sheet>
      {open && adding && <FocusMapAdd onClose={() => setAdding(false)} />}
      <FocusExerciseEdit
        open={open && edited !== null}
        slotId={edited}
        track={track}
        cursorStation={station}
        logging={logging}
        onFollowSlot={onFollowSlot}
        onGoTo={onGoTo}
        onRemove={edit.remove}
        onClose={() => setEdited(null)}
      />
    </>
  );
}

/** The exercise that is being changed, as long as it is there. One that was just added gets another id meanwhile. */
function useEditedSlot(track: FocusTrack): [string | null, (slotId: string | null) => void] {
  const [edited, setEdited] = useState<{ slotId: string; station: number } | null>(null);
  const open = (slotId: string | null) =>
    setEdited(slotId === null ? null : { slotId, station: stationOf(track, slotId) });
  if (edited) {
    const station = stationOf(track, edited.slotId);
    if (station < 0) {
      const isRenamed = isProvisionalSlotId(edited.slotId);
      open((isRenamed && track[edited.station]?.members[0]?.exerciseId) || null);
    } else if (station !== edited.station) {
      setEdited({ ...edited, station });
    }
  }
  return [edited?.slotId ?? null, open];
}
