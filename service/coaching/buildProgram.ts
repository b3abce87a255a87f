import { randomUUID } from 'node:crypto';
import type { Exercise } from '@/contracts/exercises/prescription';
import type { ProgramSplit } from '@/contracts/training/generation';
import type {
  ProgramExerciseRationale,
  ProgramRationale,
  ProgramSlotConstraint,
} from '@/contracts/training/rationale';
import type { WorkoutProgram } from '@/contracts/training/records';
import { CATALOGUE, type CatalogueExercise, type ExerciseCard } from '../areas/exercises/catalogue';
import { type Choice, chooseExercise, distinct, objectionTo } from './exerciseChoice';
import { outOfReach } from './missingEquipment';
import { type Body, floorWarmup, isShort, minutesOf, prescribe, timedLine } from './prescription';
import type { ProgramRequest } from './programRequest';
import { FULL_BODY, type SessionShape, sessionsOfSplit, splitForDays } from './splits';
import { VOLUME } from './weekChecks';
import { workingSets } from './weeklySets';

export type BuiltProgram = {
  split: ProgramSplit;
  program: WorkoutProgram;
  rationale: ProgramRationale;
  longestSessionMinutes: number;
  /** Injuries or missing equipment left too little of some session, which became a full-body one. */
  reshaped: boolean;
};

type Session = {
  shape: SessionShape;
  minutes: number;
  exercises: Exercise[];
  /** One for each exercise. */
  reasons: ProgramExerciseRationale[];
};

/** What is chosen for a session before its numbers are set. */
type Draft = { shape: SessionShape; choices: Choice[]; minutesLeft: number };

function exerciseOfCard(card: ExerciseCard): CatalogueExercise {
  const exercise = CATALOGUE.find((one) => one.card === card);
  if (!exercise) throw new Error(`no exercise has the card ${card}`);
  return exercise;
}

const WALK = exerciseOfCard('brisk-walk');
const DEAD_BUG = exerciseOfCard('dead-bug');
const canWalk = (request: ProgramRequest) => !objectionTo(WALK, request);

const FEWEST_EXERCISES = 3;
const FULL_SESSION = 5;
const PROGRAM_WEEKS = 8;

/** Null when next to nothing is left that the trainee can safely do. */
export function buildProgram(request: ProgramRequest, body: Body): BuiltProgram | null {
  const { split: wish, sessionsPerWeek } = request;
  const split = wish && sessionsOfSplit(wish, sessionsPerWeek) ? wish : splitForDays(sessionsPerWeek);
  const shapes = sessionsOfSplit(split, sessionsPerWeek) ?? [];
  const week: CatalogueExercise[] = [];
  const sessions: Session[] = [];
  for (const shape of shapes) {
    let draft = draftSession(shape, request, body, week);
    if (isThin(draft, request)) {
      const fullBody = draftSession(FULL_BODY, request, body, week);
      if (fullBody.minutesLeft < draft.minutesLeft) draft = fullBody;
    }
    if (draft.choices.length < FEWEST_EXERCISES) return null;
    week.push(...draft.choices.map(({ exercise }) => exercise));
    sessions.push(sessionOf(draft, request, body));
  }
  return {
    split,
    program: programOf(sessions),
    rationale: rationaleOf(split, sessions, request),
    longestSessionMinutes: Math.max(...sessions.map(({ minutes }) => minutes)),
    reshaped: sessions.some(({ shape }, place) => shape !== shapes[place]),
  };
}

const isThin = ({ choices, minutesLeft }: Draft, { sessionMinutes }: ProgramRequest) =>
  choices.length < FEWEST_EXERCISES || (choices.length < FULL_SESSION && minutesLeft > sessionMinutes / 3);

/** As many exercises as the trainee's time allows, in the order of the shape's muscles. */
function draftSession(
  shape: SessionShape,
  request: ProgramRequest,
  body: Body,
  week: readonly CatalogueExercise[],
): Draft {
  const circumstances = shape.light ? { ...request, outOfReach: outOfReach([]) } : request;
  const most = request.sessionsPerWeek <= 2 ? 10 : 7;
  const choices: Choice[] = [];
  let minutesLeft = request.sessionMinutes - warmupMinutes(request) - finisherMinutes(request);
  for (const muscle of [...shape.muscles, ...shape.muscles]) {
    const session = choices.map(({ exercise }) => exercise);
    const choice = chooseExercise(muscle, circumstances, week, session);
    if (!choice) continue;
    // More demand doesn't take exercises away: it takes more time, which the trainee is asked for.
    const lines = prescribe(choice.exercise, choices.length, { ...request, demand: 0 }, body);
    const minutes = minutesOf(lines);
    if (choices.length === most || (choices.length >= FEWEST_EXERCISES && minutes > minutesLeft)) break;
    choices.push(shape.light ? { ...choice, shapedBy: [] } : choice);
    minutesLeft -= minutes;
  }
  return { shape, choices, minutesLeft };
}

const MINUTES_A_SET = 2.5;

/** Who trains seldom and has time left gets more out of each exercise. */
const extraSetsOf = ({ choices, minutesLeft }: Draft, { sessionsPerWeek }: ProgramRequest) =>
  sessionsPerWeek > 3
    ? 0
    : Math.min(2, Math.max(0, Math.floor(minutesLeft / MINUTES_A_SET / choices.length)));

function sessionOf(draft: Draft, request: ProgramRequest, body: Body): Session {
  const { shape, choices } = draft;
  const extraSets = extraSetsOf(draft, request);
  const finisher = finisherMinutes(request);
  const unchosen = { consideredCount: null, shapedBy: [] };
  /** With so many sets fewer in all; the last exercises give first. */
  const exercisesWithout = (fewer: number) =>
    choices.map(({ exercise, ...reason }, place) => {
      const sets = extraSets - Math.floor((fewer + place) / choices.length);
      return { lines: prescribe(exercise, place, request, body, sets), reason };
    });
  const usualSets = workingSets(exercisesWithout(0).flatMap(({ lines }) => lines)) + (finisher ? 1 : 0);
  const warmup = canWalk(request)
    ? timedLine(WALK, request, 'warmup', warmupMinutes(request))
    : floorWarmup(DEAD_BUG, request);
  const blocks = [
    { lines: [warmup], reason: unchosen },
    ...exercisesWithout(Math.max(0, usualSets - VOLUME.sessionSets)),
    ...(finisher ? [{ lines: [timedLine(WALK, request, 'working', finisher)], reason: unchosen }] : []),
  ];
  const exercises = blocks.flatMap(({ lines }) => lines);
  return {
    shape,
    exercises,
    minutes: Math.round(minutesOf(exercises)),
    reasons: blocks.flatMap(({ lines, reason }) => lines.map(() => reason)),
  };
}

const programOf = (sessions: Session[]): WorkoutProgram => ({
  id: randomUUID(),
  title: null,
  weeklySummary: summaryOf(sessions.map(({ shape }) => shape.title)),
  sessionsPerWeek: sessions.length,
  source: 'onboarding',
  advisories: [],
  phase: null,
  currentWeek: 1,
  totalWeeks: PROGRAM_WEEKS,
  sessions: sessions.map(({ shape, minutes, exercises }) => ({
    title: shape.title,
    shapeName: shape.title,
    focus: null,
    completion: { state: 'not_started', lastCompletedAt: null, timesThisWeek: 0, attemptSessionId: null },
    estimatedMinutes: minutes,
    exercises,
  })),
});

export function summaryOf(titles: readonly string[]): string {
  const count = ['אימון אחד', 'שני אימונים'][titles.length - 1] ?? `${titles.length} אימונים`;
  return `${count} בשבוע: ${new Intl.ListFormat('he').format(new Set(titles))}`;
}

const rationaleOf = (
  split: ProgramSplit,
  sessions: Session[],
  request: ProgramRequest,
): ProgramRationale => ({
  template: { reason: split === request.split ? 'preference_match' : 'availability_match' },
  targets: [
    { metric: 'sessions_per_week', value: sessions.length },
    { metric: 'session_minutes', value: request.sessionMinutes },
    { metric: 'weekly_sets', value: workingSets(sessions.flatMap(({ exercises }) => exercises)) },
    { metric: 'warmup_minutes', value: warmupMinutes(request) },
  ],
  constraints: distinct([
    ...safetyConstraints(request),
    ...sessions.flatMap(({ reasons }) => reasons.flatMap(({ shapedBy }) => shapedBy)),
  ]),
  sessions: sessions.map(({ reasons }) => ({ exercises: reasons })),
});

/** What the programme minds from the start, whether or not an exercise had to give way to it. */
function safetyConstraints({ injury, gentle }: ProgramRequest): ProgramSlotConstraint[] {
  const constraints: ProgramSlotConstraint[] = injury.regions.map((token) => ({
    reason: 'protected_region',
    evidence: { kind: 'body_region', token },
  }));
  if (injury.avoid.some((one) => one !== 'avoid_heavy_lifting')) {
    constraints.push({ reason: 'contraindicated_pattern', evidence: { kind: 'contraindication' } });
  }
  if (gentle) constraints.push({ reason: 'soften_compounds', evidence: null });
  return constraints;
}

const warmupMinutes = (request: ProgramRequest) => (isShort(request) ? 3 : 5);

const FINISHER_SHARE = { strength_led: 0, balanced: 0.15, conditioning_led: 0.25 };

/** A walk at the end, for those who want to lose fat or get fit. */
function finisherMinutes(request: ProgramRequest): number {
  const { emphasis, sessionMinutes } = request;
  if (sessionMinutes < 30 || !canWalk(request)) return 0;
  return Math.min(20, Math.round((sessionMinutes * FINISHER_SHARE[emphasis]) / 5) * 5);
}
