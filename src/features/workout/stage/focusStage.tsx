/*
 * Turns the cursor and the track into the live stage: the carousel, a card that may lie over it,
 * the bar, the layers and the spoken news. What is shown is derived on each render from the place
 * under the cursor, the rest and an open warm-up. Presses travel back either as actions for the
 * cursor or as changes to the workout, through `logging` and the skipping hook. An open warm-up
 * comes first: it covers the carousel and takes over the menu and its skip.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import type { SessionFlow } from '@/domain/workout/flow/useSessionFlow';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import { openingPlace, spotAt } from '@/domain/workout/focus/places';
import { hasOpenRound, stationAfter } from '@/domain/workout/focus/progress';
import { restWaitsAt } from '@/domain/workout/focus/restPlace';
import {
  type FocusLane,
  type FocusStation,
  type FocusTrack,
  stationName,
} from '@/domain/workout/focus/station';
import { dropClockOf } from '@/domain/workout/timed/setClock';
import { openWarmupOf } from '@/domain/workout/view/openWarmup';
import { swapTargetOf, useWarmSessionAlternatives } from '@/features/exercises/swap/swapOffer';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { Sealed } from '@/ui/kit/sealed';
import { useExerciseEdit } from '../edit/useExerciseEdit';
import { FocusBar } from '../screen/focusBar';
import { useFocusBottomPad } from '../screen/insets';
import { type FocusMenuId, focusMenuAct } from '../screen/menuRows';
import { FocusSceneFrame } from '../screen/sceneFrame';
import { FocusStageLayers } from '../screen/stageLayers';
import { SetCarousel } from './carousel/setCarousel';
import { placeOf, type StagePlace } from './model/stageActions';
import type { NextExercise } from './rest/restSide';
import { exerciseMenu, warmupMenu } from './stageMenu';
import { StageNews } from './stageNews';
import { SupersetLayers } from './supersetLayers';
import { CardioCard } from './timed/cardioCard';
import { skipWarmup, WarmupCard } from './timed/warmupCard';
import { useSkipExercise } from './useSkipExercise';
import { useStagePresses } from './useStagePresses';
import { useStageRest } from './useStageRest';
import { useSteadyPresses } from './useSteadyPresses';
import { ValueEditor } from './values/valueEditor';

interface FocusStageProps {
  cursor: FocusCursor;
  dispatch: (action: FocusAction) => void;
  flow: SessionFlow;
  /**
   * Given to the layers as their `onFinish`. Opening the `finish` phase is a separate step that
   * only goes through the cursor.
   */
  goToFinish: () => void;
  /** With a station at least. */
  track: FocusTrack;
}

/** The live workout between its bar and the screen's foot. */
export function FocusStage(props: FocusStageProps) {
  // Checked out here because `Stage` reads the place at once and its hooks can't be called
  // conditionally. Without a place nothing is drawn.
  const place = placeOf(props.track, props.cursor);
  return place && <Stage {...props} place={place} />;
}

/**
 * Derives the state of the current exercise first, then builds the presses from it, and last lays
 * out the carousel with whatever covers it.
 */
function Stage({
  cursor,
  dispatch,
  flow,
  goToFinish,
  track,
  place,
}: FocusStageProps & { place: StagePlace }) {
  const { station, member, spot, row } = place;
  const { logging, session } = flow;
  const paddingBottom = useFocusBottomPad();
  const skipHint = t(`training:session.focus.skipSet${useAddressSuffix()}`);
  const open = (phase: FocusCursor['phase']) => dispatch({ type: 'OPEN', phase });
  const goTo = (index: number) => dispatch({ type: 'GO_TO_STATION', station: index });

  // The `handoff` phase always counts as over. Otherwise an exercise is over once no round is
  // open, except in `fix`: there a finished exercise stays on its sets, so that one of them can be
  // corrected.
  const isOver = cursor.phase === 'handoff' || (cursor.phase !== 'fix' && !hasOpenRound(station));
  const next = stationAfter(track, cursor.station);
  // A negative index means that no station follows, so the finish opens instead. With `next` at 2,
  // the cursor goes to station 2.
  const goOn = () => (next < 0 ? open('finish') : goTo(next));
  const { rest, actions: restActions } = useStageRest(track, cursor, dispatch);
  const skipping = useSkipExercise(session?.id ?? null);
  // The same call that skips an exercise takes the skip back when it is given false.
  const bringBack = (exerciseId: string) => skipping.skip(exerciseId, false);
  // Tied to the station's first member, whichever half is at hand. The menu's split and the
  // superset's layers share this one edit.
  const superset = useExerciseEdit({
    open: true,
    slotId: station.members[0]?.exerciseId ?? null,
    track,
    logging,
  });
  const { act, browse, edit, editing, press } = useStagePresses({
    track,
    cursor,
    place,
    dispatch,
    logging,
    rest: restActions,
    bringBack,
    goOn,
  });
  useWarmSessionAlternatives(swapTargetOf(session, member.exerciseId));

  const warmup = openWarmupOf(flow);
  // Does nothing without an open warm-up, so it can be called without asking first.
  const endWarmup = () => warmup && skipWarmup(warmup, logging);
  const actFromMenu = focusMenuAct({
    dispatch,
    track,
    station: cursor.station,
    skipped: member.skipped,
    skip(value) {
      // Skipping drops the clock of the exercise's rows before the skip is passed on. Taking a
      // skip back leaves the clocks alone.
      if (value) dropClockOf(member.rows);
      skipping.skip(member.exerciseId, value);
    },
    pair: () => open('pair'),
    split: superset.split,
    addSet: () => act?.addSet(),
    askUndo: () => open('undo'),
    openFinish: () => open('finish'),
  });
  // While a warm-up is open, skipping from the menu ends the warm-up and leaves the exercise as it
  // is. Every other choice goes the usual way.
  const selectFromMenu = (id: FocusMenuId) => (warmup && id === 'skip' ? endWarmup() : actFromMenu(id));
  // An exercise that is skipped already is just left behind. With several rows, say three, only
  // the one at hand is skipped; with a single row, skipping it means skipping the exercise, so it
  // goes the menu's way.
  const skipRun = () => {
    if (member.skipped) goOn();
    else if (spot.rows.length > 1) act?.skip();
    else selectFromMenu('skip');
  };
  const presses = useSteadyPresses({
    onPress: press,
    onBrowse: browse,
    onGoTo: (lane: FocusLane, round: number) => dispatch({ type: 'GO_TO_SET', lane, round }),
    onHowTo: () => open('howTo'),
    onEdit: edit,
    onLogHalf: (half: number) => act?.logHalf(half),
    // Moves the cursor to that half and logs nothing, unlike the press above.
    onLight: (half: number) => dispatch({ type: 'TAP_MEMBER', member: half }),
    onToggleRest: restActions.toggle,
  });
  // Kept between renders while its inputs stay the same, as is the handoff below.
  const restPage = useMemo(() => restWaitsAt(track, cursor, rest, isOver), [track, cursor, rest, isOver]);
  // At the last station `next` is negative, so this is undefined.
  const following = track[next];
  // Null means that the exercise isn't over. An object whose `next` is null means that it is over
  // and nothing follows, so the two must be told apart.
  const handoff = useMemo(() => (isOver ? { next: nextExercise(following) } : null), [isOver, following]);
  // A rest may wait at another station than the current one, and then it doesn't count here.
  // Without a rest page this is false.
  const isResting = restPage?.station === cursor.station;
  // The clock's card is for a cardio row of a single exercise that is still to be done. Once the
  // set is banked, the exercise is over or a rest waits here, the carousel is uncovered again. The
  // value can be undefined, hence the comparison with true below.
  const isAgainstClock = row?.cardio && station.kind === 'single' && !spot.banked && !isOver && !isResting;
  return (
    <View className="flex-1" style={{ paddingBottom }}>
      <Sealed when={cursor.phase === 'undo'} className="min-h-0 flex-1">
        <FocusSceneFrame>
          <SetCarousel
            covered={warmup !== null || isAgainstClock === true}
            scene={{ track, cursor, station, rest, restPage, handoff, skipHint }}
            presses={presses}
            editor={editing && <ValueEditor {...editing} name={member.name} />}
          />
          {warmup ? (
            <WarmupCard flow={flow} {...warmup} />
          ) : (
            isAgainstClock &&
            session && (
              <CardioCard
                session={session}
                logging={logging}
                track={track}
                cursor={cursor}
                member={member}
                row={row}
                // Who ends the workout before the clock does has done it, too.
                onStart={() => member.skipped && bringBack(member.exerciseId)}
                onDone={() => {
                  // The skip is lifted before the set is logged, so the set doesn't go to an
                  // exercise that still counts as skipped.
                  if (member.skipped) bringBack(member.exerciseId);
                  dispatch({ type: 'LOG_SET' });
                }}
                onSkip={skipRun}
                onGoTo={goTo}
              />
            )
          )}
        </FocusSceneFrame>
        <FocusBar onOpenExerciseMap={() => open('map')} onOpenMenu={() => open('menu')} />
      </Sealed>
      <FocusStageLayers
        flow={flow}
        cursor={cursor}
        dispatch={dispatch}
        track={track}
        member={member}
        guide={warmup?.warmup.guide ?? member.guide}
        menu={warmup ? warmupMenu(warmup.warmup) : exerciseMenu(place)}
        onSelect={selectFromMenu}
        onGoTo={(index) => {
          // An open warm-up would go on covering the carousel at the station that was picked, so
          // it is ended before the cursor moves.
          endWarmup();
          goTo(index);
        }}
        onFinish={goToFinish}
        skipFailed={skipping.failed}
        dismissSkipFailure={skipping.dismiss}
      />
      <StageNews
        track={track}
        cursor={cursor}
        rest={rest}
        handoff={handoff}
        warmup={warmup?.warmup.name ?? null}
      />
      <SupersetLayers cursor={cursor} dispatch={dispatch} track={track} edit={superset} />
    </View>
  );
}

/**
 * Describes a station by its name and the row it would open on. A superset is shown by the row of
 * its first half, member 0; where no spot is found, the row is undefined.
 */
function nextExercise(station: FocusStation | undefined): NextExercise | null {
  if (!station) return null;
  const { lane, round } = openingPlace(station);
  return { name: stationName(station, false), row: spotAt(station, lane, round, 0)?.row };
}
