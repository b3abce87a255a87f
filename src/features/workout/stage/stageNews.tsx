import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { durationLabel } from '@/domain/words/durations';
import { FOCUS_EDIT_COPY, FOCUS_PAIR_COPY } from '@/domain/words/focusCopy';
import { SESSION_REST_COPY } from '@/domain/words/sessionCopy';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import { pageBanked, spotAt } from '@/domain/workout/focus/places';
import { type FocusStation, type FocusTrack, isBanked, stationName } from '@/domain/workout/focus/station';
import { t } from '@/session/i18n/t';
import type { LiveRest } from '@/session/shell/rest';
import { READ_OUT } from '@/ui/kit/readOut';
import { Text } from '@/ui/kit/text/text';
import { pairOf, setsKey } from './model/stagePages';
import { countOf } from './shelf/stageShelf';

export interface StageMoment {
  track: FocusTrack;
  cursor: FocusCursor;
  rest: LiveRest | null;
  /** The exercise is done; `next` is null at the end of the workout. */
  handoff: { next: { name: string } | null } | null;
  /** The warm-up that has the stage to itself. */
  warmup: string | null;
}

/** A press changes several things one after the other: what they come to is told once. */
const SETTLE_MS = 150;

/** Tells those who can't see the stage what has happened on it, and what is up now. It stands as long as the stage. */
export function StageNews(now: StageMoment) {
  const [told, setTold] = useState({ moment: now, text: '' });
  const { track, cursor, rest, handoff, warmup } = now;
  useEffect(() => {
    const moment = { track, cursor, rest, handoff, warmup };
    const tell = () =>
      setTold((last) => ({ moment, text: newsSince(last.moment, moment).join(', ') || last.text }));
    const timer = setTimeout(tell, SETTLE_MS);
    return () => clearTimeout(timer);
  }, [track, cursor, rest, handoff, warmup]);
  return (
    <View {...READ_OUT} testID="focus-news" className="absolute size-px overflow-hidden">
      <Text className="text-transparent">{told.text}</Text>
    </View>
  );
}

function newsSince(before: StageMoment, now: StageMoment): string[] {
  const { rest, handoff } = now;
  const restBegins = rest?.phase === 'running' && rest.restId !== before.rest?.restId;
  const restIsOver = rest?.phase === 'done' && before.rest?.phase !== 'done';
  const isSkipped = rest === null && before.rest !== null && before.rest.phase !== 'done';
  const [up, last] = [upNow(now), upNow(before)];
  const isOther = up.name !== last.name;
  const isNew = isOther || up.set !== last.set || restIsOver || isSkipped;
  // Within an exercise the next set is told once the rest is over.
  const tellsUp = isNew && (!restBegins || handoff !== null);
  return [
    ...loggedSince(before, now),
    restBegins && t('training:session.focus.newsRest', { duration: durationLabel(rest.target) }),
    restIsOver && SESSION_REST_COPY.restFinished,
    tellsUp && (isOther || !up.set) && up.name,
    tellsUp && up.set,
  ].flatMap((news) => news || []);
}

/** The exercise that is up, and which set of it. */
function upNow({ track, cursor, handoff, warmup }: StageMoment): { name: string; set?: string } {
  if (warmup) return { name: warmup };
  if (handoff) {
    const { next } = handoff;
    return {
      name: next
        ? t('training:session.focus.newsNext', { name: next.name })
        : t('training:session.focus.newsLast'),
    };
  }
  const { station: index, lane, round, member } = cursor;
  const station = track[index];
  const spot = station && spotAt(station, lane, round, member);
  if (!spot) return { name: '' };
  const pair = pairOf(track, cursor);
  const isHalfDone =
    pair?.members.some(({ rows }) => isBanked(rows[round])) && !pageBanked(station, lane, round, member);
  return {
    name: stationName(station, true),
    set: isHalfDone ? station.members[member]?.name : countOf(spot, pair !== null),
  };
}

/** The set that the trainee stood on is logged now, or a half of its round. */
function loggedSince({ track, cursor }: StageMoment, now: StageMoment): string[] {
  const { station: index, lane, round, member } = cursor;
  const before = track[index];
  const after = before && now.track.find((station) => setsKey(station) === setsKey(before));
  const spot = before && spotAt(before, lane, round, member);
  if (!before || !after || !spot) return [];
  const isDone = (station: FocusStation) => pageBanked(station, lane, round, member);
  if (!isDone(before) && isDone(after)) {
    const set = spot.kind
      ? countOf(spot, false)
      : FOCUS_EDIT_COPY.setOrdinal(spot.ordinal, before.kind === 'superset');
    return [t('training:session.focus.newsLogged', { set })];
  }
  if (lane === 'prep') return [];
  const halves = after.members.filter(
    ({ rows }, half) => isBanked(rows[round]) && !isBanked(before.members[half]?.rows[round]),
  );
  return halves.map(({ name }) => FOCUS_PAIR_COPY.halfLogged(name));
}
