/*
 * Shows the workout's track as a sheet of rows that can be opened, reordered, removed or added to.
 * Moves and removals go through `useMapEdit`, whose refusal text appears in the sheet's dock.
 * Pressing a row remembers its exercise and opens the exercise editor beside the sheet, while the
 * menu opens the adding view or turns on editing. Both are tied to `open`, so closing the map
 * closes them as well.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { WarningIcon } from 'phosphor-react-native/src/icons/Warning';
import { useState } from 'react';
import { type ScrollViewInstance, useWindowDimensions } from 'react-native';
import { useAnimatedRef } from 'react-native-reanimated';
import { FOCUS_MAP_COPY } from '@/domain/words/focusCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import type { FocusTrack } from '@/domain/workout/focus/station';
import { OverflowMenu } from '@/ui/chrome/overflowMenu';
import { DragList } from '@/ui/dragList/dragList';
import { ROW_OVERHANG } from '@/ui/dragList/dragRow';
import { Icon } from '@/ui/kit/icon';
import { useReduceTransparency } from '@/ui/kit/motion';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SHEET_CLOSE_CONTROL_SIZE, SHEET_GLASS_TINT_CLASSNAME } from '@/ui/kit/sheets/sheetMetrics';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { FocusExerciseEdit } from '../edit/focusExerciseEdit';
import { FocusMapAdd } from '../edit/focusMapAdd';
import { mapHeight } from './mapHeight';
import { MapRow } from './mapRow';
import { useMapEdit } from './useMapEdit';

interface FocusMapProps {
  open: boolean;
  track: FocusTrack;
  /** The one that the trainee stands on. */
  station: number;
  logging: SessionLogging;
  onClose: () => void;
  onGoTo: (station: number) => void;
}

/** All exercises of the workout: how far each has come, and the ways to change them and their order. */
export function FocusMap({ open, track, station, logging, onClose, onGoTo }: FocusMapProps) {
  const { height } = useWindowDimensions();
  const opaque = useReduceTransparency();
  const viewport = useAnimatedRef<ScrollViewInstance>();
  const edit = useMapEdit({ open, track, logging });
  const { editing, refusal } = edit;
  const [adding, setAdding] = useState(false);
  // While a row is dragged the sheet can't be dismissed, its content doesn't scroll and the remove
  // buttons do nothing, so the drag is the only thing that acts on the list.
  const [dragging, setDragging] = useState(false);
  const { lastingSlotId } = useLiveWorkout();
  /** The exercise that is being changed, as long as it is there. */
  const [edited, setEdited] = useState<string | null>(null);
  // `edited` holds a lasting id, whereas the editor needs the id the track uses now. The search
  // goes through all members of each station and gives undefined once the exercise is gone.
  const editedSlot = track
    .flatMap(({ members }) => members.map(({ exerciseId }) => exerciseId))
    .find((slotId) => lastingSlotId(slotId) === edited);
  // Reset during render, so a map that is opened again doesn't bring the adding view back with it.
  if (!open && adding) setAdding(false);
  // Forgets the exercise when the map closes or the exercise leaves the track; otherwise the
  // editor would open by itself if either came back. The null check ends the repeated render.
  if (edited !== null && !(open && editedSlot)) setEdited(null);

  // A row is known by the lasting id of its first member, not by its place, so it keeps its
  // identity when the order changes.
  const keys = track.map(({ members }) => lastingSlotId(members[0]?.exerciseId ?? ''));

  const menu = [
    { key: 'add', label: FOCUS_MAP_COPY.addExercise, onPress: () => setAdding(true) },
    { key: 'edit', label: FOCUS_MAP_COPY.editList, onPress: () => edit.setEditing(true) },
  ];
  // The subtitle is capped because the station may lie past the last row: with 5 rows, station 5
  // still reads as exercise 5 of 5. `mapHeight` answers undefined for a long list, which leaves
  // the height to the sheet. The editor stands outside the sheet and gets a null slot when nothing
  // is being edited.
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
              // The same key names the row for the list and the exercise for the editor, so
              // pressing a superset opens its first member. With a single station left `onRemove`
              // is undefined, which keeps the workout from being emptied here.
              const key = keys[index] ?? '';
              return {
                key,
                row: (
                  <MapRow
                    station={one}
                    ordinal={index + 1}
                    current={index === station}
                    editing={editing}
                    onPress={() => setEdited(key)}
                    onRemove={track.length > 1 ? () => !dragging && edit.remove(index) : undefined}
                  />
                ),
              };
            })}
          />
        </SheetScrollView>
      </Sheet>
      {open && adding && <FocusMapAdd onClose={() => setAdding(false)} />}
      <FocusExerciseEdit
        open={open && editedSlot !== undefined}
        slotId={editedSlot ?? null}
        track={track}
        logging={logging}
        onGoTo={onGoTo}
        onRemove={edit.remove}
        onClose={() => setEdited(null)}
      />
    </>
  );
}
