import type { SessionLogging } from '@/domain/workout/flow/useSessionLogging';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import { type FocusAction, focusCursorReducer } from '@/domain/workout/focus/cursorReducer';
import type { FocusTrack } from '@/domain/workout/focus/station';
import type { ValueField } from '@/domain/workout/sets/setValues';
import { REST_NUDGE_SECONDS } from '@/ui/chrome/sessionRestBar';
import type { RestActions } from '../screen/useSessionRest';
import type { PillPress } from './foot/pills';
import { placeOf, type StageActions, type StagePlace, stageActions } from './model/stageActions';
import { isSamePage, type StagePage } from './model/stagePages';
import { useValueEditing } from './values/useValueEditing';

interface StagePressesInput {
  track: FocusTrack;
  cursor: FocusCursor;
  place: StagePlace;
  dispatch: (action: FocusAction) => void;
  logging: SessionLogging;
  rest: RestActions;
  bringBack: (exerciseId: string) => void;
  /** To the next exercise, or to the end of the workout. */
  goOn: () => void;
}

/** Everything that a touch on the sets does. */
export function useStagePresses(input: StagePressesInput) {
  const { track, cursor, place, dispatch, logging, rest, bringBack, goOn } = input;
  const values = useValueEditing(place, logging);

  const browse = ({ station, lane, round }: StagePage): FocusCursor => {
    const action = { type: 'BROWSE_SET', station, lane, round } as const;
    dispatch(action);
    return focusCursorReducer(cursor, action, track);
  };

  const edit = (field: ValueField, at: FocusCursor, member: number) => {
    const target = placeOf(track, { ...at, member });
    if (!target) return;
    // A logged set is corrected: the buttons have to say so.
    if (target.spot.banked && at.phase !== 'fix') browse(at);
    if (member !== at.member) dispatch({ type: 'TAP_MEMBER', member });
    values.open(field, target);
  };
  const actionsAt = (at: FocusCursor): StageActions | null => {
    const target = at === cursor ? place : placeOf(track, at);
    const askCount = (member: number) => edit('reps', at, member);
    return (
      target && stageActions({ track, cursor: at, place: target, dispatch, logging, askCount, bringBack })
    );
  };

  return {
    editing: values.editing,
    browse,
    act: actionsAt(cursor),
    edit: (field: ValueField, member?: number) => edit(field, cursor, member ?? cursor.member),

    /** The press belongs to the page whose words were seen, even while the pages still move. */
    press(what: PillPress, page: StagePage) {
      const act = actionsAt(isSamePage(page, cursor) ? cursor : browse(page));
      if (!act) return;
      const presses: Record<PillPress, () => void> = {
        ...act,
        skipRest: rest.skip,
        startSet: rest.startSet,
        addRest: () => rest.add(REST_NUDGE_SECONDS),
        goOn,
      };
      // The last set of an exercise stays at hand once it is corrected.
      values.close();
      presses[what]();
    },
  };
}
