/*
 * Lays out the stage as two pagers, one for the exercises' pictures and one on the shelf below for
 * the sets of the current exercise. pageViews turns the scene into a view for each page, and both
 * pagers draw from those views. A swipe moves no state here: it is reported through
 * presses.onBrowse, and the current place is read from the scene's cursor. Each pager's motion is
 * shared with the parts that move along with it. While the exercise stays the same, the pages lag
 * one frame behind the foot.
 */
import { type ReactNode, useDeferredValue, useEffect, useMemo, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { isStageBare } from '@/domain/workout/focus/cursor';
import type { FocusLane } from '@/domain/workout/focus/station';
import { unchangedParts } from '@/domain/workout/view/unchangedParts';
import { bringCards } from '@/features/exercises/cards/useCardImage';
import { useSystemBack } from '@/ui/chrome/useSystemBack';
import { cn } from '@/ui/kit/classList';
import { impactLight } from '@/ui/kit/press/haptics';
import { Sealed } from '@/ui/kit/sealed';
import { useOneFrameLater } from '@/ui/kit/useOneFrameLater';
import { FOCUS_BAR_HEIGHT } from '../../screen/focusBar';
import { useFocusTopInset } from '../../screen/insets';
import type { PillPress } from '../foot/pills';
import { SetFoot } from '../foot/setFoot';
import { pageKey, type StagePage, setsKey } from '../model/stagePages';
import { usePagerMotion } from '../pager/pagerMotion';
import { PagerScroll } from '../pager/pagerScroll';
import { ExerciseGround, StageAmbient } from '../picture/ambient';
import { StageShelf } from '../shelf/stageShelf';
import { ExercisePage, SetPage, SideShelf, SLOT_HEIGHT } from './pages';
import { type PageView, type PageViews, pageViews, type StageScene, slotOf } from './pageViews';
import type { SetSlotPresses } from './setSlot';
import { LiveShelfPage } from './shelfPage';
import { TravelPage } from './travelPage';

/** Of the part of the shelf that goes along with the exercises. */
const TRAVEL_HEIGHT = 250;

/**
 * The memoised pages below get these handlers as props, so new functions on each render would draw
 * all of them again.
 */
interface StagePresses extends SetSlotPresses {
  onPress: (press: PillPress, page: StagePage) => void;
  /**
   * Serves both pagers: a page carries its station, lane and round, so a swipe to another exercise
   * and one to another set look alike to the caller.
   */
  onBrowse: (page: StagePage) => void;
  onGoTo: (lane: FocusLane, round: number) => void;
  onHowTo: () => void;
}

interface SetCarouselProps {
  /** Something else has the whole stage. */
  covered: boolean;
  scene: StageScene;
  /** The same ones for good. */
  presses: StagePresses;
  /** Lies over the sets while a value is chosen. */
  editor: ReactNode;
}

/** The exercises side by side, and below them the sets of the current one. */
export function SetCarousel({ covered, scene, presses, editor }: SetCarouselProps) {
  // Taken apart so that the memo below depends on the single fields. A new scene object with the
  // same contents then costs nothing.
  const { track, cursor, station, rest, restPage, handoff, skipHint } = scene;
  // React calls unchangedParts once and keeps the function that it returns. One made on each
  // render would have no earlier views to compare with, and the memoised pages need unchanged
  // views to stay the same objects in order to skip a render.
  const [withUnchangedParts] = useState(unchangedParts<PageViews>);
  // Not anew for every page that a finger passes.
  const views = useMemo(
    () => withUnchangedParts(pageViews({ track, cursor, station, rest, restPage, handoff, skipHint })),
    [withUnchangedParts, track, cursor, station, rest, restPage, handoff, skipHint],
  );
  // A string is compared by value, so a new track with the same exercises, as after a logged set,
  // doesn't start the effect below again.
  const exerciseNames = track.map(setsKey).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the names stand for the exercises.
  useEffect(() => {
    // Takes in every exercise and both halves of a superset, not just the pages near the current
    // one, so pictures are asked for before their pages are drawn.
    bringCards(track.flatMap(({ members }) => members.map(({ guide }) => guide.media)));
  }, [exerciseNames]);
  const { width } = useWindowDimensions();
  const top = useFocusTopInset() + FOCUS_BAR_HEIGHT;
  // Stays 0 until the first layout, and the exercise pager is held back until then because its
  // pages need a real height.
  const [height, setHeight] = useState(0);
  // Kept here and not in the shelf page, so that the system's back can close the rail.
  const [railOpen, setRailOpen] = useState(false);
  // What lies over the sets hears it first, and may lead on from here.
  useSystemBack(railOpen && isStageBare(cursor.phase) ? () => setRailOpen(false) : undefined);

  // The button that was pressed answers first. What it changes in the sets above follows in the next frame.
  const earlier = useOneFrameLater(views);
  // The editor itself appears at once; the sets beneath it are hidden and sealed one frame later.
  const isEditing = useOneFrameLater(editor !== null);
  // All four values come from one object, so the indexes always fit their lists. Logging a set
  // leaves here as it was, and the older views serve for one more frame. Going from exercise 1 to
  // 2 makes the two differ, and the new views are taken at once, since the old ones would still
  // point to the exercise that was left.
  const { exercises, sets, here, set } = earlier.here === views.here ? earlier : views;
  const exerciseMotion = usePagerMotion(here);
  const setMotion = usePagerMotion(set);
  // One page at a swipe: the next neighbour is drawn once the pages rest, and after all that answers a touch.
  const settledAt = useDeferredValue(here);
  // Going from 3 to 4, settledAt is still 3 at first, so 2, 3 and 4 are near; 5 is drawn once the
  // deferred value catches up. A jump from 1 to 6 draws 6 right away because the current page
  // always counts as near.
  const isNear = (index: number) => index === here || Math.abs(index - settledAt) <= 1;
  // Filters by station while the pager below asks by index. Both give the same answer only as long
  // as there is one page for each station, in the order of the track.
  const nearby = exercises.filter(({ page }) => isNear(page.station));

  // Bound to a list and its current index, so both pagers can use it. An index outside the list,
  // or a swipe that falls back to where it began, gives neither a tap nor a call.
  const settle = (views: readonly PageView[], current: number) => (index: number) => {
    const view = views[index];
    if (!view || index === current) return;
    impactLight();
    presses.onBrowse(view.page);
  };

  // The grounds are reversed so that later exercises are drawn first and earlier ones lie over
  // them: of 2, 3 and 4, number 2 ends on top. The reversal works on the array that map has just
  // made, so nearby keeps its order.
  return (
    <Sealed when={covered} testID="focus-set-carousel" className="flex-1">
      <StageAmbient>
        {nearby
          .map(({ page, member }) => (
            <ExerciseGround
              key={page.station}
              media={member?.guide.media ?? null}
              index={page.station}
              motion={exerciseMotion}
            />
          ))
          .reverse()}
      </StageAmbient>
      <View
        className="min-h-0 flex-1"
        style={{ marginTop: top }}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        {height > 0 && (
          <PagerScroll
            testID="focus-exercise-carousel"
            page={here}
            motion={exerciseMotion}
            width={width}
            height={height}
            onSettle={settle(exercises, here)}
          >
            {exercises.map((view, index) => (
              <ExercisePage
                key={setsKey(view.station)}
                view={view}
                isHere={index === here}
                isNear={isNear(index)}
                total={track.length}
                motion={exerciseMotion}
                width={width}
                height={height}
                onLight={presses.onLight}
                onHowTo={presses.onHowTo}
              />
            ))}
          </PagerScroll>
        )}
      </View>
      <StageShelf covered={covered}>
        <View className="mb-7" style={{ height: TRAVEL_HEIGHT }}>
          <Sealed when={isEditing} className={cn('flex-1', isEditing && 'opacity-0')}>
            {nearby.map((view) => {
              // The place in the whole track, not in nearby: with 2, 3 and 4 drawn, the first of
              // them travels as 2.
              const { station: index } = view.page;
              // A neighbour shows a single slot and has no set pager. When it becomes the current
              // one, its key stays but the component type changes, so React mounts the shelf page
              // anew.
              if (index !== here) {
                return (
                  <SideShelf
                    key={index}
                    view={view}
                    motion={exerciseMotion}
                    width={width}
                    presses={presses}
                  />
                );
              }
              // sets, set and setMotion belong to the current exercise, so this is the one page
              // that may hold the set pager and the rail.
              return (
                <TravelPage
                  key={index}
                  className="absolute inset-0"
                  travels
                  index={index}
                  motion={exerciseMotion}
                  width={width}
                >
                  <LiveShelfPage
                    sets={{ pages: sets, current: set, motion: setMotion }}
                    railOpen={railOpen}
                    onRailOpenChange={setRailOpen}
                    onGoTo={presses.onGoTo}
                  >
                    <PagerScroll
                      // Another exercise begins at its own set, without a way there.
                      key={setsKey(view.station)}
                      testID="focus-set-pager"
                      page={set}
                      motion={setMotion}
                      width={width}
                      height={SLOT_HEIGHT}
                      onSettle={settle(sets, set)}
                    >
                      {sets.map((one, place) => (
                        <SetPage
                          key={pageKey(one.page)}
                          {...slotOf(one)}
                          isCurrent={place === set}
                          width={width}
                          presses={presses}
                        />
                      ))}
                    </PagerScroll>
                  </LiveShelfPage>
                </TravelPage>
              );
            })}
          </Sealed>
          {editor}
        </View>
        <SetFoot
          covered={covered}
          exercises={{ pages: views.exercises, current: views.here, motion: exerciseMotion }}
          sets={{ pages: views.sets, current: views.set, motion: setMotion }}
          onPress={presses.onPress}
        />
      </StageShelf>
    </Sealed>
  );
}
