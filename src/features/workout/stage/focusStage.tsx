import { useCallback, useEffect } from 'react';
import { View } from 'react-native';
import { hasMovementDoor } from '@/domain/exercises/movementGuide';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import type { SessionFlow } from '@/domain/workout/flow/useSessionFlow';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import { stationAfter, stationDone } from '@/domain/workout/focus/progress';
import { focusRestLandsOn } from '@/domain/workout/focus/restPlace';
import { type FocusTrack, stationName } from '@/domain/workout/focus/station';
import { t } from '@/session/i18n/t';
import { NumericText } from '@/ui/kit/bidiText';
import { Text } from '@/ui/kit/text';
import { FOCUS_BAR_HEIGHT, FocusBar } from '../screen/focusBar';
import { useFocusTopInset } from '../screen/insets';
import { type FocusMenu, focusMenuAct, focusMenuRows } from '../screen/menuRows';
import { FocusStageLayers } from '../screen/stageLayers';
import { useRestActions, useSessionRest } from '../screen/useSessionRest';
import { RestClock } from './restClock';
import { SetFigures } from './setFigures';
import { placeOf, type StagePlace, stageActions } from './stageActions';
import { StageFoot, stageFoot } from './stageFoot';
import { useSkipExercise } from './useSkipExercise';

interface FocusStageProps {
  cursor: FocusCursor;
  dispatch: (action: FocusAction) => void;
  flow: SessionFlow;
  goToFinish: () => void;
  /** An ISO time; null before the service has told it. */
  startedAt: string | null;
  /** With a station at least. */
  track: FocusTrack;
}

/** The live workout between its bar and its foot. */
export function FocusStage(props: FocusStageProps) {
  const place = placeOf(props.track, props.cursor);
  return place && <Stage {...props} place={place} />;
}

function Stage({
  cursor,
  dispatch,
  flow,
  goToFinish,
  startedAt,
  track,
  place,
}: FocusStageProps & { place: StagePlace }) {
  const { station, member, spot, row } = place;
  const { logging } = flow;
  const open = (phase: FocusCursor['phase']) => dispatch({ type: 'OPEN', phase });
  const { rest, actions: restActions } = useStageRest(track, cursor, dispatch);
  const skipping = useSkipExercise(flow.session?.id ?? null);
  const act = stageActions({ track, cursor, place, dispatch, logging });
  const next = stationAfter(track, cursor.station);

  const isOver = cursor.phase === 'handoff' || (cursor.phase !== 'fix' && stationDone(station));
  const isCorrecting = spot.banked && !isOver;
  const foot = stageFoot({
    phase: isOver ? 'handoff' : isCorrecting ? 'correction' : rest ? 'rest' : 'set',
    hasNext: next >= 0,
    presses: {
      ...act,
      leave: () => dispatch({ type: 'LEAVE_FIX' }),
      startSet: restActions.skip,
      goOn: () => dispatch({ type: 'GO_TO_STATION', station: next }),
      finish: () => open('finish'),
    },
  });
  return (
    <View className="flex-1">
      <Heading place={place} />
      <View className="flex-1 justify-center px-5">
        {rest && !isCorrecting ? (
          <RestClock rest={rest} actions={restActions} />
        ) : isOver ? (
          <UpNext name={track[next] && stationName(track[next], true)} />
        ) : (
          row && <SetFigures row={row} onChange={(values) => logging.setDraft(row, values)} />
        )}
      </View>
      <StageFoot {...foot} />
      <FocusBar startedAt={startedAt} onOpenExerciseMap={() => open('map')} onOpenMenu={() => open('menu')} />
      <FocusStageLayers
        flow={flow}
        cursor={cursor}
        dispatch={dispatch}
        track={track}
        member={member}
        menu={menuOf(place)}
        onSelect={focusMenuAct({
          dispatch,
          track,
          station: cursor.station,
          skipped: member.skipped,
          skip: (value) => skipping.skip(member.exerciseId, value),
          pair: () => open('pair'),
          split: () => {},
          addSet: act.addSet,
          askUndo: () => open('undo'),
          openFinish: () => open('finish'),
        })}
        onFinish={goToFinish}
        skipFailed={skipping.failed}
        dismissSkipFailure={skipping.dismiss}
      />
    </View>
  );
}

function menuOf({ station, member, spot, row }: StagePlace): FocusMenu {
  const menu = focusMenuRows({
    name: member.name,
    hasMovement: hasMovementDoor(member.guide),
    skipped: member.skipped,
    canAddSet: true,
    canDeleteSet: spot.banked,
    paired: station.kind === 'superset',
    cardio: row?.cardio,
  });
  // Nothing makes or splits supersets yet.
  return { ...menu, exercise: menu.exercise.filter(({ id }) => id !== 'pair' && id !== 'split') };
}

/** The rest before the cursor's set, or after the last one of its exercise. */
function useStageRest(track: FocusTrack, cursor: FocusCursor, dispatch: FocusStageProps['dispatch']) {
  const live = useSessionRest();
  const running = live?.phase === 'done' ? null : live;
  const isOver = cursor.phase === 'rest' && running === null;
  const end = useCallback(() => dispatch({ type: 'END_REST' }), [dispatch]);
  useEffect(() => {
    if (isOver) end();
  }, [isOver, end]);
  const station = track[cursor.station];
  const isHere = (station && stationDone(station)) || focusRestLandsOn(track, cursor, running);
  return { rest: isHere ? running : null, actions: useRestActions(end) };
}

function Heading({ place: { station, member, spot } }: { place: StagePlace }) {
  const top = useFocusTopInset() + FOCUS_BAR_HEIGHT;
  const { ordinal, total, kind } = spot;
  const set = kind
    ? t('training:session.focus.prepOf', { done: ordinal, total })
    : station.kind === 'superset'
      ? SESSION_COPY.roundNowOf(ordinal, total)
      : SESSION_COPY.setNowOf(ordinal, total);
  return (
    <View className="gap-1 px-5 pt-4" style={{ marginTop: top }}>
      <Text numberOfLines={2} className="font-sans-bold text-3xl text-session-fg">
        {member.name}
      </Text>
      <NumericText className="font-sans-medium text-session-muted">{set}</NumericText>
    </View>
  );
}

const UpNext = ({ name }: { name: string | undefined }) => (
  <View className="items-center gap-2">
    <Text className="text-center text-session-muted">
      {name ? SESSION_COPY.restUpNext : SESSION_COPY.finishTitle}
    </Text>
    {name && <Text className="text-center font-sans-bold text-4xl text-session-fg">{name}</Text>}
  </View>
);
