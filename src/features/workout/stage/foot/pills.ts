import { FOCUS_PAIR_COPY } from '@/domain/words/focusCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { type FocusPlace, pageBanked, spotAt } from '@/domain/workout/focus/places';
import { type FocusStation, isBanked } from '@/domain/workout/focus/station';
import { isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import type { LiveRest } from '@/session/shell/rest';
import { REST_NUDGE_SECONDS } from '@/ui/chrome/sessionRestBar';
import { isLocked } from '../model/stagePages';

export type PillPress =
  | 'log'
  | 'leave'
  | 'skip'
  | 'skipRest'
  /** After a rest that has run out. */
  | 'startSet'
  | 'addRest'
  /** To the next exercise, or to the end of the workout. */
  | 'goOn'
  | 'addSet';

export interface Pill {
  word: string;
  /** For screen readers, where it isn't the word. */
  label?: string;
  hint?: string;
  /** Null while there is nothing to press it for. */
  press: PillPress | null;
}

export interface Pills {
  primary: Pill;
  second: Pill;
}

interface PillsInput extends FocusPlace {
  station: FocusStation;
  member: number;
  /** The rest that is waited out on this page. */
  rest: Pick<LiveRest, 'phase'> | null;
  /** The exercise is done, and the workout goes on from this page. */
  handoff: { hasNext: boolean } | null;
  skipHint: string;
}

const LOG_SET = t('training:session.focus.logSet');
const UPDATE_SET = t('training:session.updateSet');

/** Whether a press on the word writes a set down. */
export const isLogWord = (word: string): boolean =>
  [LOG_SET, UPDATE_SET, FOCUS_PAIR_COPY.logRound, FOCUS_PAIR_COPY.updateRound].includes(word);

/** What the two buttons under a set say and do. */
export function pillsOf(page: PillsInput): Pills {
  if (page.handoff) return handoffPills(page.handoff, page.rest);
  if (page.rest) return { primary: startPill(page.rest), second: addRestPill(page.rest) };

  const { station, lane, round, member, skipHint } = page;
  const isPair = station.kind === 'superset' && lane === 'working';
  const log = isLocked(station, page) ? null : 'log';
  if (pageBanked(station, lane, round, member)) {
    const word = isPair ? FOCUS_PAIR_COPY.updateRound : UPDATE_SET;
    return { primary: { word, press: log }, second: { word: t('common:actions.cancel'), press: 'leave' } };
  }
  return {
    primary: { word: isPair ? FOCUS_PAIR_COPY.logRound : LOG_SET, press: log },
    second: {
      word: SESSION_COPY.restSkip,
      ...(log && canSkip(page) ? { hint: skipHint, press: 'skip' } : { press: null }),
    },
  };
}

/** A set may be left out while its exercise keeps another one, and no half of the round is done. */
function canSkip({ station, lane, round, member }: PillsInput): boolean {
  if (lane !== 'working') return false;
  if (station.kind === 'single') return (spotAt(station, lane, round, member)?.rows.length ?? 0) > 1;
  return station.rounds > 1 && !station.members.some(({ rows }) => isBanked(rows[round]));
}

const startPill = ({ phase }: Pick<LiveRest, 'phase'>): Pill => ({
  word: SESSION_COPY.restStartSet,
  press: phase === 'done' ? 'startSet' : 'skipRest',
});

const addRestPill = ({ phase }: Pick<LiveRest, 'phase'>): Pill => ({
  word: isolateLtr(SESSION_COPY.restAddShort(REST_NUDGE_SECONDS)),
  label: SESSION_COPY.restAdd(REST_NUDGE_SECONDS),
  press: phase === 'done' ? null : 'addRest',
});

const handoffPills = ({ hasNext }: { hasNext: boolean }, rest: PillsInput['rest']): Pills => ({
  primary: {
    word: hasNext ? t('training:session.focus.nextExerciseCta') : SESSION_COPY.finishCta,
    press: 'goOn',
  },
  second: rest ? addRestPill(rest) : { word: SESSION_COPY.addSet, press: 'addSet' },
});
