import { createHash, randomUUID } from 'node:crypto';
import type { Exercise } from '@/contracts/exercises/prescription';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import type {
  ProgramGenerationOutcome,
  ProgramPresetFit,
  ProgramPreview,
  ProgramPreviewReadout,
  ProgramSplit,
} from '@/contracts/training/generation';
import type { WorkoutProgram } from '@/contracts/training/records';
import { type BuiltProgram, buildProgram, summaryOf } from '../../coaching/buildProgram';
import { type Body, mainSetsOf, reserveOf } from '../../coaching/prescription';
import type { ProgramRequest } from '../../coaching/programRequest';
import { sessionsOfSplit } from '../../coaching/splits';
import { calendarTodayOf, inWeekOrder, weekdayOf, weekStartOf } from '../../days';
import type { Trainee } from '../../trainee';
import { bodyOf, requestOf, storedBasis } from './basis';
import type { Plan, ProgramBasis, TrainingRecords } from './records';
import { spreadDays } from './spreadDays';
import { moveWorkouts } from './trainingWeek';

/** A smaller week counts at once, a bigger one from the next week on: what was reached stays reached. */
function targetsWith(trainee: Trainee, sessions: number): TrainingRecords['targets'] {
  const { targets, plan } = trainee.training;
  const before = plan?.program.sessionsPerWeek;
  if (sessions === before) return targets;
  const week = weekStartOf(calendarTodayOf(trainee));
  const since = before && sessions > before ? shiftDayKey(week, 7) : week;
  return [...targets.filter((target) => target.since < since), { since, sessions }];
}

/** What was decided for the weeks, by the new places of the sessions. A move holds while its session keeps its own day. */
const weeksAfter = (
  { weeks, plan: last }: TrainingRecords,
  days: Plan['days'],
  before: readonly (number | null)[],
): TrainingRecords['weeks'] =>
  Object.fromEntries(
    Object.entries(weeks).map(([week, { skipped, moves }]) => {
      const movesNow = before.flatMap((index, place) => {
        const day = moves[index ?? -1];
        return day && days[place] === last?.days[index ?? -1] ? [[place, day]] : [];
      });
      const skippedNow = before.flatMap((index, place) => (skipped.includes(index ?? -1) ? place : []));
      return [week, { skipped: skippedNow, moves: Object.fromEntries(movesNow) }];
    }),
  );

/**
 * Puts a programme in place of the last one. What the weeks asked for and what was decided for them stays. `before`: which
 * of the last one's sessions each one was.
 */
function begin(
  trainee: Trainee,
  { program, ...built }: Pick<Plan, 'program' | 'rationale' | 'split' | 'request'>,
  before: readonly (number | null)[],
): void {
  moveWorkouts(trainee, before);
  const { plan: last } = trainee.training;
  const builtOn = calendarTodayOf(trainee);
  const days = likedDays(trainee, program).map((weekday, place) => {
    const day = last?.days[before[place] ?? -1];
    return day?.weekday === weekday ? day : { weekday, since: builtOn };
  });
  const plan: Plan = {
    ...built,
    program,
    dropSets: {},
    days,
    builtOn,
    // The week goes on under another programme: what was done of the sessions that both have stays done.
    earlierIds: last ? [...last.earlierIds, last.program.id] : [],
  };
  const targets = targetsWith(trainee, program.sessionsPerWeek);
  const weeks = weeksAfter(trainee.training, days, before);
  const ofLast = { proposal: null, prepared: null, review: null };
  trainee.training = { ...trainee.training, ...ofLast, targets, weeks, plan };
}

/**
 * The trainee likes other days than `before`. Sessions stay on days that are still liked, and a new day takes the place of
 * one that isn't; else they are spread anew. What keeps its day may have been missed on it.
 */
export function followDays(trainee: Trainee, before: readonly TraineeWeekday[]): void {
  const { plan } = trainee.training;
  if (!plan) return;
  const today = calendarTodayOf(trainee);
  const liked = trainee.answers.t02?.preferredDays ?? [];
  const count = plan.program.sessions.length;
  const left = plan.days.map(({ weekday }) => weekday).filter((day) => liked.includes(day));
  const added = liked.filter((day) => !before.includes(day));
  const days = left.length === count ? left : inWeekOrder([...left, ...added]);
  plan.days = (days.length === count ? days : likedDays(trainee, plan.program)).map((weekday, place) => {
    const before = plan.days[place];
    return before?.weekday === weekday ? before : { weekday, since: today };
  });
}

const likedDays = ({ answers }: Trainee, { sessions }: WorkoutProgram): TraineeWeekday[] =>
  spreadDays(answers.t02?.preferredDays ?? [], sessions.length);

/** The trainee's days for so many sessions. When some are too many, those go first that are over this week. */
export function daysFor(trainee: Trainee, sessions: number): TraineeWeekday[] {
  const today = WEEKDAYS.indexOf(weekdayOf(calendarTodayOf(trainee)));
  return spreadDays(trainee.answers.t02?.preferredDays ?? [], sessions, WEEKDAYS.slice(today));
}

/** Builds a programme in place of the trainee's last one; what it was built for is kept with it. */
export function activateProgram(
  trainee: Trainee,
  basis: ProgramBasis = storedBasis(trainee),
): ProgramGenerationOutcome {
  const request = requestOf(basis);
  if (!request) return { status: 'refused', reason: 'invalid_request', failedChecks: [] };
  const built = buildProgram(request, bodyOf(trainee));
  if (!built) return { status: 'refused', reason: 'validation_failed', failedChecks: ['safety_constraints'] };
  const { answers, split, demand } = basis;
  const { program, rationale, split: builtSplit } = built;
  trainee.answers = answers;
  Object.assign(trainee.training, { split, demand });
  begin(trainee, { program, rationale, split: builtSplit, request }, daysOfTitles(trainee, program));
  return { status: 'active' };
}

/** Which session of the last programme each one goes on from: what was trained as "chest" isn't "push, done". */
function daysOfTitles({ training }: Trainee, { sessions }: Pick<WorkoutProgram, 'sessions'>): number[] {
  const left = training.plan?.program.sessions.map(({ title }) => title) ?? [];
  return sessions.map(({ title }) => {
    const day = left.indexOf(title);
    if (day >= 0) left[day] = '';
    return day;
  });
}

/** Puts a week that the trainee brought in place of the last programme. `before`: which of its sessions each one was. */
export function replacePlan(
  trainee: Trainee,
  request: ProgramRequest,
  { sessions, ...origin }: Pick<WorkoutProgram, 'sessions' | 'source' | 'advisories'>,
  before: readonly (number | null)[] = daysOfTitles(trainee, { sessions }),
): string {
  const id = randomUUID();
  const program: WorkoutProgram = {
    ...origin,
    id,
    title: null,
    weeklySummary: summaryOf(sessions.map(({ title }) => title)),
    sessionsPerWeek: sessions.length,
    phase: null,
    currentWeek: 1,
    totalWeeks: null,
    sessions,
  };
  const unexplained = { consideredCount: null, shapedBy: [] };
  const rationale = {
    template: null,
    targets: [{ metric: 'sessions_per_week' as const, value: sessions.length }],
    constraints: [],
    sessions: sessions.map(({ exercises }) => ({ exercises: exercises.map(() => unexplained) })),
  };
  begin(trainee, { program, rationale, split: null, request }, before);
  return id;
}

/** Changes the present programme. Workouts that began under it stay its own, and can be taken up again. */
export function revisePlan(trainee: Trainee, plan: Plan, changes: Partial<WorkoutProgram>): string {
  const id = randomUUID();
  if (changes.sessions) plan.rationale = explained(plan, changes.sessions);
  for (const { session } of trainee.workouts) {
    if (session.workoutPlanId === plan.program.id) session.workoutPlanId = id;
  }
  plan.program = { ...plan.program, ...changes, id };
  if (changes.sessions) trainee.training.prepared = null;
  return id;
}

/** The reasons follow their exercises; what the trainee chose has none. */
const explained = (
  { program, rationale }: Plan,
  sessions: WorkoutProgram['sessions'],
): Plan['rationale'] => ({
  ...rationale,
  sessions: sessions.map(({ exercises }, day) => {
    const before = program.sessions[day]?.exercises ?? [];
    const reasonOf = ({ metadata, prescribed }: Exercise) =>
      rationale.sessions[day]?.exercises[
        before.findIndex(
          (line) => line.metadata?.id === metadata?.id && line.prescribed?.setKind === prescribed?.setKind,
        )
      ] ?? { consideredCount: null, shapedBy: [] };
    return { exercises: exercises.map(reasonOf) };
  }),
});

const TOLERANCE_MINUTES = 3;

/** The time that a trainee gives a session, and the time that the session takes. */
export function sessionTime(request: ProgramRequest, { longestSessionMinutes }: BuiltProgram) {
  const needsMore = longestSessionMinutes > request.sessionMinutes + TOLERANCE_MINUTES;
  return {
    requestFingerprint: createHash('sha256').update(JSON.stringify(request)).digest('hex').slice(0, 32),
    requestedMinutes: request.sessionMinutes,
    demandBudgetMinutes: longestSessionMinutes,
    sessionMinutes: needsMore ? Math.ceil(longestSessionMinutes / 5) * 5 : request.sessionMinutes,
  };
}

export function fitOf(split: ProgramSplit, request: ProgramRequest, body: Body): ProgramPresetFit {
  if (!sessionsOfSplit(split, request.sessionsPerWeek)) return 'availability_mismatch';
  const trainsMusclesOnce = split !== 'full_body_2_4' && request.sessionsPerWeek <= 3;
  if (trainsMusclesOnce && request.level === 'beginner') return 'experience_mismatch';
  const built = buildProgram({ ...request, split }, body);
  if (!built) return 'unavailable';
  return built.reshaped ? 'equipment_insufficient' : 'fits';
}

/** The week that a request would give, beside the same week at the usual demand. */
export function previewWeek(request: ProgramRequest, body: Body): ProgramPreview['week'] {
  const usualRequest = { ...request, demand: 0 };
  const built = buildProgram(request, body);
  const usual = buildProgram(usualRequest, body);
  if (!built || !usual) return null;
  return {
    ...sessionTime(request, built),
    split: built.split,
    demand: request.demand,
    program: built.program,
    readout: readoutOf(request, built),
    baseReadout: readoutOf(usualRequest, usual),
  };
}

const readoutOf = (request: ProgramRequest, built: BuiltProgram): ProgramPreviewReadout => ({
  mostRir: reserveOf(request),
  heavyRir: null,
  primarySets: mainSetsOf(request),
  sessionMinutes: built.longestSessionMinutes,
  supersetsPerSession: 0,
});
