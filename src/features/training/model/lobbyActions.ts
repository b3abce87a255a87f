import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { Training } from '@/contracts/training/records';
import { sessionTitle } from '@/domain/program/planSession';
import { sessionWeekdays, weekMoves } from '@/domain/program/week/sessionWeekdays';
import type { TodayAttempt } from '@/domain/program/week/todayAttempt';
import { type LobbyWeekDay, type SessionRef, sessionRefOf } from '@/domain/program/week/weekDays';
import type { WorkoutWeekView } from '@/domain/program/week/weekView';
import { fmt, isolateName } from '@/session/format';
import { t } from '@/session/i18n/t';
import type { ProgramRow, SceneKind } from './sceneKind';

/** Something that the trainee can do now. */
export type LobbyAction = {
  /** Unique among those that are offered together. */
  key: string;
  /** In large, as the first choice. */
  title: string;
  /** On a chip. */
  label: string;
  fact: string;
} & (
  | { kind: 'walk' | 'chat' }
  | { kind: 'recap'; recapSessionId: string }
  /** `partial` takes up what is left of today's session; `again` trains one that counts as done. */
  | { kind: 'workout'; session: SessionRef; partial?: true; again?: true }
  | { kind: 'short' | 'cardio' | 'skip'; session: SessionRef }
  | { kind: 'pullIn'; session: SessionRef; toDay: { weekday: TraineeWeekday; name: string } }
  /** The latest first. */
  | { kind: 'other'; session: SessionRef; others: SessionRef[] }
);

interface Situation {
  kind: SceneKind;
  /** Of the current week. */
  view: WorkoutWeekView;
  training: Training;
  walkedMinutes: number;
  /** Whether there is no short version of a session. */
  shortHidden: (index: number) => boolean;
  week: readonly LobbyWeekDay[];
  trainedToday: boolean;
}

export interface LobbyActions {
  lead: LobbyAction | null;
  others: LobbyAction[];
}

const offer = ([lead, ...others]: LobbyAction[]): LobbyActions => ({ lead: lead ?? null, others });

/** What to do now, and what else could be done instead. */
export function lobbyActions(situation: Situation): LobbyActions {
  const { kind, view, training, walkedMinutes, shortHidden } = situation;
  if (kind === 'live' || kind === 'loading' || !view.isCurrentWeek) return offer([]);
  const hasWalked = walkedMinutes > 0;
  const { doneToday } = view;

  if (doneToday?.completion === 'completed_partial' && doneToday.index !== null) {
    return offer([restOf(doneToday.index, doneToday.title), walk(hasWalked)]);
  }
  if (doneToday) {
    return offer([walk(hasWalked), recap(doneToday.attemptSessionId), ...afterCardio(doneToday, training)]);
  }

  const todays = todaysSession(situation);
  const waiting = waitingSessions(view, training);
  const subject = todays ?? waiting[0];
  if (!subject) return offer([walk(hasWalked), ...pullIn(situation), CHAT]);

  const main = todays ? start(todays) : completeMissed(subject);
  const short = shortHidden(subject.index) ? [] : [shorten(subject, todays !== null)];
  const others = otherSessions(
    waiting.filter(({ index }) => index !== subject.index),
    subject.title,
  );
  const stroll = walk(hasWalked, todays !== null);
  const cardio = todays ? [swapForCardio(todays)] : [];
  // Nobody asks for the others, which have no day or are from before the programme.
  const isAsked = todays !== null || subject.day !== null;
  const pass = isAsked ? [skip(subject)] : [];
  return todays || (hasWalked && isAsked)
    ? offer([main, ...short, ...cardio, stroll, ...others, ...pass])
    : offer([stroll, main, ...short, ...others, ...pass]);
}

/** Only a session that nothing has become of yet. */
function todaysSession({ kind, view: { nextSession, todayIndex } }: Situation): SessionRef | null {
  if (kind !== 'training' || !nextSession || nextSession.note !== null || todayIndex === null) return null;
  return { index: todayIndex, title: nextSession.title, minutes: nextSession.estimatedMinutes, day: null };
}

/**
 * What no later day of the week brings, the latest first: sessions that were missed, those whose day was over before the
 * programme was there, and then, in their order, those that have no day.
 */
function waitingSessions(view: WorkoutWeekView, training: Training): SessionRef[] {
  const { program, preferredTrainingDays, trainingHistory } = training;
  const days = sessionWeekdays(
    program?.sessions.length ?? 0,
    preferredTrainingDays,
    weekMoves(trainingHistory),
  );
  const dayOf = ({ index }: ProgramRow) => days[index] ?? null;
  const rows = view.sessions.filter(
    (row): row is ProgramRow =>
      row.index !== null &&
      (row.completion === 'missed_unresolved' ||
        (row.completion === 'not_started' && (row.past || !days[row.index]))),
  );
  return [...rows.filter(dayOf).toReversed(), ...rows.filter((row) => !dayOf(row))].map((row) =>
    // Before there was a programme nothing was open.
    sessionRefOf(row, row.completion === 'missed_unresolved' ? dayOf(row) : null, training),
  );
}

const factOf = ({ title, minutes }: SessionRef): string =>
  minutes === null ? isolateName(title) : t('pages:workouts.lobby.workoutFact', { minutes: fmt(minutes) });

const start = (session: SessionRef) => ({
  kind: 'workout' as const,
  key: `full-${session.index}`,
  title: t('training:session.startCta'),
  label: session.title,
  fact: factOf(session),
  session,
});

/** Who did cardio in the place of a session may still want to train it. */
function afterCardio({ attemptSessionId, index }: TodayAttempt, training: Training): LobbyAction[] {
  const attempt = training.trainingHistory?.entries.find(({ id }) => id === attemptSessionId);
  const session = training.program?.sessions[index ?? -1];
  if (attempt?.kind !== 'cardio' || index === null || !session) return [];
  const ref = sessionRefOf({ index, title: sessionTitle(session) }, null, training);
  return [{ ...start(ref), again: true }];
}

const completeMissed = (session: SessionRef): LobbyAction => ({
  ...start(session),
  title: session.day
    ? t('pages:workouts.lobby.completeOpen', { title: isolateName(session.title) })
    : session.title,
});

const restOf = (index: number, title: string): LobbyAction => ({
  kind: 'workout',
  key: 'partial',
  title: t('training:session.completeRemaining'),
  label: title,
  fact: t('pages:workouts.lobby.restFact'),
  session: { index, title, minutes: null, day: null },
  partial: true,
});

const shorten = (session: SessionRef, isTodays: boolean): LobbyAction => ({
  kind: 'short',
  key: `short-${session.index}`,
  title: t('pages:workouts.scene.missedShort'),
  // The day's headline names its session already.
  label: isTodays
    ? t('pages:workouts.scene.missedShort')
    : t('pages:workouts.lobby.shortChip', { title: isolateName(session.title) }),
  fact: t('pages:workouts.scene.missedShortDetail'),
  session,
});

const swapForCardio = (session: SessionRef): LobbyAction => ({
  kind: 'cardio',
  key: `cardio-${session.index}`,
  title: t('pages:workouts.lobby.cardioTitle'),
  label: t('pages:workouts.lobby.cardioChip'),
  fact: t('pages:workouts.lobby.cardioSubtitle'),
  session,
});

const skip = (session: SessionRef): LobbyAction => ({
  kind: 'skip',
  key: `skip-${session.index}`,
  title: t('pages:workouts.scene.missedMoveOn'),
  label: t('pages:workouts.lobby.skipChip'),
  fact: t('pages:workouts.scene.missedMoveOnDetail'),
  session,
});

function walk(hasWalked: boolean, insteadOfTraining = false): LobbyAction {
  const more = t('pages:workouts.lobby.walkMore');
  const first = insteadOfTraining
    ? t('pages:workouts.lobby.walkOnly')
    : t('pages:workouts.scene.restWalkTitle');
  return {
    kind: 'walk',
    key: 'walk',
    title: hasWalked ? more : first,
    label: hasWalked ? more : t('app:walk.title'),
    fact: t('pages:workouts.lobby.walkFact'),
  };
}

const recap = (recapSessionId: string): LobbyAction => ({
  kind: 'recap',
  key: `recap-${recapSessionId}`,
  title: t('pages:workouts.lobby.recapTitle'),
  label: t('pages:workouts.lobby.recapTitle'),
  fact: t('pages:workouts.lobby.recapDetail'),
  recapSessionId,
});

const CHAT: LobbyAction = {
  kind: 'chat',
  key: 'chat',
  title: t('common:actions.talkToUmo'),
  label: t('common:actions.talkToUmo'),
  fact: t('pages:workouts.lobby.talkFact'),
};

/** Sessions of one name, such as those of a beginner, are told apart by "another". */
function otherSessions(others: SessionRef[], besides: string): LobbyAction[] {
  const [session] = others;
  if (!session) return [];
  const name = t('pages:workouts.lobby.otherChip');
  if (others.length === 1) {
    const label = session.title === besides ? name : session.title;
    const key = `other-${session.index}`;
    return [{ ...completeMissed(session), kind: 'other', key, label, session, others }];
  }
  const titles = others.map(({ title }) => isolateName(title)).join(', ');
  const fact = t('pages:workouts.lobby.otherFact', { count: others.length, titles });
  return [{ kind: 'other', key: 'other', title: name, label: name, fact, session, others }];
}

/** On a free day, a later session can come today instead. */
function pullIn({ week, trainedToday }: Situation): LobbyAction[] {
  const today = week.find((day) => day.today);
  const weekday = WEEKDAYS[today?.index ?? -1];
  if (!today || !weekday || today.session || today.heldBy || trainedToday) return [];
  const session = week
    .filter(({ index }) => index > today.index)
    .find((day) => day.session?.movable && !day.session.attemptSessionId)?.session;
  if (!session) return [];
  const title = t('pages:workouts.lobby.pullIn', { title: isolateName(session.title) });
  return [
    {
      kind: 'pullIn',
      key: `pullIn-${session.index}`,
      title,
      label: title,
      fact: session.day ? t('pages:workouts.lobby.pullInFrees', { day: session.day }) : factOf(session),
      session,
      toDay: { weekday, name: today.name },
    },
  ];
}
