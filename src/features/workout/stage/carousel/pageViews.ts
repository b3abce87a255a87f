import type { FocusCursor } from '@/domain/workout/focus/cursor';
import { type FocusSpot, spotAt } from '@/domain/workout/focus/places';
import { focusRestLandsOn } from '@/domain/workout/focus/restPlace';
import type { FocusMember, FocusStation, FocusTrack } from '@/domain/workout/focus/station';
import type { LiveRest } from '@/session/shell/rest';
import { type Pills, pillsOf } from '../foot/pills';
import { exercisePages, isLocked, isSamePage, pairOf, type StagePage, setPages } from '../model/stagePages';
import type { NextExercise } from '../rest/restSide';

export interface StageScene {
  track: FocusTrack;
  /** On a station of the track. */
  cursor: FocusCursor;
  station: FocusStation;
  rest: LiveRest | null;
  /** The set before which the rest is waited out. */
  restPage: StagePage | null;
  /** The exercise is done; `next` is null at the end of the workout. */
  handoff: { next: NextExercise | null } | null;
  skipHint: string;
}

/** All that stands on a page of the stage. */
export interface PageView {
  page: StagePage;
  station: FocusStation;
  spot: FocusSpot | null;
  member: FocusMember | undefined;
  /** The half at hand, where the page is a superset's round. */
  half: number;
  pair: FocusStation | null;
  /** The rest that is waited out here, and the exercise that it leads to where that is another one. */
  rest: LiveRest | null;
  next: NextExercise | null;
  pills: Pills;
}

/** What a slot shows of a page. */
export const slotOf = ({ page, station, spot, rest, next, pair, half }: PageView) => ({
  row: spot?.row,
  rest,
  next,
  pair: pair?.members ?? null,
  round: page.round,
  locked: isLocked(station, page),
  half,
});

/** The exercises side by side, and the sets of the current one. */
export interface PageViews {
  exercises: PageView[];
  sets: PageView[];
  /** The places of the current ones. */
  here: number;
  set: number;
}

export function pageViews(scene: StageScene): PageViews {
  const { track, cursor, station } = scene;
  const views = (pages: readonly StagePage[]) => pages.map((page) => viewOf(scene, page));
  const sets = setPages(station, cursor.station);
  return {
    exercises: views(exercisePages(track, cursor)),
    sets: views(sets),
    here: cursor.station,
    set: sets.findIndex((page) => isSamePage(page, cursor)),
  };
}

function viewOf(scene: StageScene, page: StagePage): PageView {
  const { track, cursor, restPage, skipHint } = scene;
  const station = track[page.station] ?? scene.station;
  const isHere = isSamePage(page, cursor);
  const half = isHere ? cursor.member : 0;
  const handoff = isHere ? scene.handoff : null;
  const spot = spotAt(station, page.lane, page.round, half);
  const restsHere =
    page.station === cursor.station
      ? restPage !== null && isSamePage(page, restPage)
      : focusRestLandsOn(track, page, scene.rest);
  const rest = restsHere && scene.rest && spot ? restBeforeSpot(scene.rest, spot) : null;
  return {
    page,
    station,
    spot,
    member: station.members[spot?.member ?? 0],
    half,
    pair: pairOf(track, page),
    rest,
    next: handoff?.next ?? null,
    pills: pillsOf({
      station,
      lane: page.lane,
      round: page.round,
      member: half,
      rest,
      handoff: handoff && { hasNext: handoff.next !== null },
      skipHint,
    }),
  };
}

/** Sets may have been added or deleted since the rest began. */
const restBeforeSpot = (rest: LiveRest, { ordinal, total }: FocusSpot): LiveRest => ({
  ...rest,
  context: { ...rest.context, setOrdinal: ordinal, setTotal: total },
});
