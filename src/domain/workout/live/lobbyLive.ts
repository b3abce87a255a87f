/*
 * Turns the scene of a running workout into the record a lobby card shows: rows numbered through
 * the whole workout, gathered by muscle, with the load as text. A single pass over the rows makes
 * both the flat list and the groups, and both hold the same row objects, so the current row is the
 * very object that stands in its group. Two small helpers write the card's badge and a row's line
 * from these values.
 */
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { weightLabel } from '@/domain/words/weightLabel';
import { t } from '@/session/i18n/t';
import type { LiveScene, LiveSceneRow } from './liveScene';

export interface LobbyLiveRow extends Omit<LiveSceneRow, 'muscle' | 'loadKg'> {
  /** Its place in the whole workout, from 1. */
  ordinal: number;
  /** That of the last working set. */
  load: string | null;
}

export interface LobbyLiveGroup {
  muscle: string;
  rows: LobbyLiveRow[];
}

export interface LobbyLiveRecord {
  /** The exercises by what they train, in the order of the workout. */
  groups: LobbyLiveGroup[];
  current: LobbyLiveRow | null;
  /** How many exercises there are. */
  total: number;
  cardio: boolean;
}

export function lobbyLive({ rows, cardio }: LiveScene): LobbyLiveRecord {
  const groups: LobbyLiveGroup[] = [];
  const all = rows.map(({ muscle, loadKg, ...row }, index) => {
    const shown: LobbyLiveRow = {
      ...row,
      ordinal: index + 1,
      load: loadKg === null ? null : weightLabel(loadKg),
    };
    const label = muscle ?? t('app:workout.otherTitle');
    // Groups stand in the order their muscle first appears. Chest, back, chest gives chest with
    // ordinals 1 and 3, then back with 2.
    const group = groups.find((one) => one.muscle === label);
    if (group) group.rows.push(shown);
    else groups.push({ muscle: label, rows: [shown] });
    return shown;
  });
  return {
    groups,
    current: all.find(({ state }) => state === 'current') ?? null,
    total: rows.length,
    cardio: cardio === true,
  };
}

/** "חזה · תרגיל 2 מתוך 6" */
export const liveCardBadge = (muscle: string, ordinal: number, total: number, cardio: boolean): string =>
  `${muscle} · ${
    cardio
      ? t('training:session.segmentOf', { done: ordinal, total })
      : SESSION_COPY.exerciseOf(ordinal, total)
  }`;

/** "8-12 · 60 ק״ג" */
export const liveRowLine = ({ effort, load }: Pick<LobbyLiveRow, 'effort' | 'load'>): string =>
  [effort, load].filter(Boolean).join(' · ');
