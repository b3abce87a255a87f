/*
 * Replaces a trainee's programme with two hand-written sessions that mix warm-ups, ramp-up sets,
 * holds, rep ranges and a superset. Each row goes through the same `line` function of the coaching
 * code, and its extras are then laid over the result. It needs a trainee whose interview is
 * answered, and it has to run before the history, so that the past workouts follow this programme.
 */
import type { Exercise, PrescribedExercise } from '@/contracts/exercises/prescription';
import type { WorkoutProgram } from '@/contracts/training/records';
import { exerciseOfKey } from '../areas/exercises/catalogue';
import { requestOf, storedBasis } from '../areas/training/basis';
import { replacePlan } from '../areas/training/programs';
import { line, minutesOf } from '../coaching/prescription';
import type { ProgramRequest } from '../coaching/programRequest';
import { calendarTodayOf, weekdayOf } from '../days';
import type { Trainee } from '../trainee';

/** As short as a rest can be, for those who walk through a whole workout. */
const REST_SECONDS = 15;

/**
 * A plain number is a count of repetitions; `hold` is a time in seconds. `more` overrides what
 * `line` has written.
 */
type Row = [
  nameEn: string,
  sets: number,
  reps: number | { hold: number },
  more?: Partial<PrescribedExercise>,
];

const WARMUP = { setKind: 'warmup' } as const;

/**
 * The keys become the titles, and their order is the order of the sessions: the first one falls on
 * today.
 */
const SESSIONS: Record<string, Row[]> = {
  'קצת מהכול': [
    ['Brisk Walk', 2, { hold: 90 }, WARMUP],
    ['Barbell Back Squat', 3, 12, { repRange: { min: 8, max: 12 }, loadKg: 60 }],
    ['Machine Chest Press', 3, 10, { supersetWithNext: 'antagonist', loadKg: 30 }],
    ['Seated Cable Row', 3, 10, { loadKg: 35 }],
    ['Push-Up', 1, 12],
    ['Plank', 1, { hold: 45 }],
    ['Pec Deck Fly', 2, 12],
  ],
  'חימום בחזרות': [
    ['Dead Bug', 2, 8, WARMUP],
    ['Barbell Deadlift', 2, 6, { setKind: 'ramp_up' }],
    ['Barbell Deadlift', 3, 6],
    ['Leg Press', 3, 12],
  ],
};

function lineOf(request: ProgramRequest, [nameEn, sets, work, more]: Row): Exercise {
  const exercise = exerciseOfKey(nameEn);
  // A misspelt name stops the seeding here instead of leaving a line out.
  if (!exercise) throw new Error(`no exercise is called ${nameEn}`);
  // A count of 10 becomes the range 10 to 10, unless the row brings its own, as the squat does
  // with 8 to 12. A hold of 45 has no range, only `holdSeconds`.
  const isCounted = typeof work === 'number';
  const written = line(exercise, request, {
    setKind: more?.setKind ?? 'working',
    sets,
    repRange: isCounted ? (more?.repRange ?? { min: work, max: work }) : null,
    holdSeconds: isCounted ? null : work.hold,
    restSeconds: REST_SECONDS,
    suggestedStartKg: null,
  });
  // Loads and supersets aren't passed to `line`, so they are added here. A line without a
  // prescription stays without one.
  return { ...written, prescribed: written.prescribed && { ...written.prescribed, ...more } };
}

/** Two sessions with everything that a programme's lines can be. The first one is always today's. */
export function takeVariedProgram(trainee: Trainee): void {
  const today = weekdayOf(calendarTodayOf(trainee));
  // Must come before `requestOf`, which works from the stored answers. With today as the only
  // preferred day, the first session lands on it.
  trainee.answers = { ...trainee.answers, t02: { sessionsPerWeek: 2, preferredDays: [today] } };
  const request = requestOf(storedBasis(trainee));
  // The request is empty when answers that a programme needs are lacking.
  if (!request) throw new Error('this trainee has not answered enough');
  const sessions = Object.entries(SESSIONS).map(([title, rows]): WorkoutProgram['sessions'][number] => {
    const exercises = rows.map((row) => lineOf(request, row));
    return {
      title,
      shapeName: title,
      focus: null,
      completion: { state: 'not_started', lastCompletedAt: null, timesThisWeek: 0, attemptSessionId: null },
      estimatedMinutes: Math.round(minutesOf(exercises)),
      exercises,
    };
  });
  replacePlan(trainee, request, { sessions, source: 'coach', advisories: [] });
}
