import { createHash, randomUUID } from 'node:crypto';
import type { Exercise, PrescribedExercise } from '@/contracts/exercises/prescription';
import type {
  ProgramGenerationOutcome,
  ProgramPresetFit,
  ProgramPreview,
  ProgramPreviewReadout,
  ProgramSplit,
} from '@/contracts/training/generation';
import type { WorkoutProgram } from '@/contracts/training/records';
import { type BuiltProgram, buildProgram, summaryOf } from '../../coaching/buildProgram';
import { type Body, mainSetsOf, minutesOf, prescriptionText, reserveOf } from '../../coaching/prescription';
import { type ProgramRequest, programRequest } from '../../coaching/programRequest';
import { sessionsOfSplit } from '../../coaching/splits';
import { calendarTodayOf } from '../../days';
import type { Trainee } from '../../trainee';
import { newTraining, type Plan, type ProgramBasis } from './records';
import { moveWorkouts } from './trainingWeek';

export const bodyOf = ({ answers, account }: Trainee): Body => ({
  weightKg: answers.b03?.weightKg ?? 70,
  sex: account.sex ?? 'f',
});

export const storedBasis = ({ answers, training: { split, demand } }: Trainee): ProgramBasis => ({
  answers,
  split,
  demand,
});

export const requestOf = (basis: ProgramBasis) => programRequest(basis.answers, basis);

/** The week goes on under another programme: what was done of the sessions that both have stays done. */
const idsSoFar = ({ training: { plan } }: Trainee): string[] =>
  plan ? [...plan.earlierIds, plan.program.id] : [];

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
  trainee.answers = answers;
  const earlierIds = idsSoFar(trainee);
  const plan = { ...built, request, builtOn: calendarTodayOf(trainee), earlierIds };
  moveWorkouts(trainee, daysOfTitles(built.program, trainee.training.plan?.program));
  trainee.training = { ...newTraining(), split, demand, plan };
  return { status: 'active' };
}

/** Which session of the last programme each one goes on from: what was trained as "chest" isn't "push, done". */
function daysOfTitles({ sessions }: WorkoutProgram, last: WorkoutProgram | undefined): number[] {
  const left = last?.sessions.map(({ title }) => title) ?? [];
  return sessions.map(({ title }) => {
    const day = left.indexOf(title);
    if (day >= 0) left[day] = '';
    return day;
  });
}

/** Puts a week that the trainee brought in place of the last programme. */
export function replacePlan(
  trainee: Trainee,
  request: ProgramRequest,
  { sessions, ...origin }: Pick<WorkoutProgram, 'sessions' | 'source' | 'advisories'>,
): string {
  const { split, demand } = trainee.training;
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
  const plan = {
    program,
    rationale,
    split: null,
    request,
    builtOn: calendarTodayOf(trainee),
    earlierIds: idsSoFar(trainee),
  };
  trainee.training = { ...newTraining(), split, demand, plan };
  return id;
}

/** Changes the present programme. Workouts that began under it stay its own. */
export function revisePlan(trainee: Trainee, plan: Plan, changes: Partial<WorkoutProgram>): string {
  const id = randomUUID();
  if (changes.sessions) plan.rationale = explained(plan, changes.sessions);
  plan.earlierIds.push(plan.program.id);
  plan.program = { ...plan.program, ...changes, id };
  trainee.training.prepared = null;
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

/** The programme's sessions with the numbers of some lines changed, and what follows from them. */
export const withNumbers = (
  { sessions }: WorkoutProgram,
  change: (numbers: PrescribedExercise) => Partial<PrescribedExercise>,
): Pick<WorkoutProgram, 'sessions'> => ({
  sessions: sessions.map((session) => {
    const exercises = session.exercises.map((line): Exercise => {
      if (!line.prescribed) return line;
      const prescribed = { ...line.prescribed, ...change(line.prescribed) };
      return { ...line, prescribed, prescriptionText: prescriptionText(prescribed) };
    });
    return { ...session, exercises, estimatedMinutes: Math.round(minutesOf(exercises)) };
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
