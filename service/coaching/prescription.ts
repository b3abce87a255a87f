/*
 * Turns a catalogue exercise, the request and the trainee's body into prescribed lines: sets,
 * repetitions or seconds, rest, a starting load and the Hebrew words for them. Prescribe picks a
 * dose and a number of sets, estimates a load from body weight and rounds it to what the equipment
 * offers. Each maker of lines ends in the function line, so text, load step and metadata are
 * derived in one place. The load helpers also serve on their own, for judging a barbell too heavy
 * or finding the next heavier weight.
 */
import type { TraineeSex } from '@/contracts/account/profile';
import type { Exercise, PrescribedExercise } from '@/contracts/exercises/prescription';
import type { TraineeTrainingLevel } from '@/contracts/intake/limits';
import { isMeasuredAlike } from '@/contracts/workoutSession/aimAfterSwap';
import type { CatalogueExercise } from '../areas/exercises/catalogue';
import { exerciseMetadata } from '../areas/exercises/exerciseRecords';
import { isCompound } from './exerciseChoice';
import type { ProgramRequest } from './programRequest';

export type Body = { weightKg: number; sex: TraineeSex };

type Dose = { repRange: { min: number; max: number }; restSeconds: number };

/** The first lifts of a session, and those that follow them. */
const DOSES: Record<ProgramRequest['emphasis'], { main: Dose; other: Dose }> = {
  strength_led: {
    main: { repRange: { min: 6, max: 8 }, restSeconds: 150 },
    other: { repRange: { min: 8, max: 12 }, restSeconds: 90 },
  },
  balanced: {
    main: { repRange: { min: 8, max: 10 }, restSeconds: 120 },
    other: { repRange: { min: 10, max: 12 }, restSeconds: 75 },
  },
  conditioning_led: {
    main: { repRange: { min: 10, max: 12 }, restSeconds: 90 },
    other: { repRange: { min: 12, max: 15 }, restSeconds: 60 },
  },
};
/** Without weights the exercise itself decides. */
const EASY_WITHOUT_WEIGHTS: Dose = { repRange: { min: 10, max: 15 }, restSeconds: 60 };
const HARD_WITHOUT_WEIGHTS: Dose = { repRange: { min: 6, max: 10 }, restSeconds: 90 };

const SHORT_SESSION_MINUTES = 30;
const SHORT_SESSION_REST_SECONDS = 75;
/**
 * A session of exactly 30 minutes still counts as short.
 */
export const isShort = ({ sessionMinutes }: ProgramRequest) => sessionMinutes <= SHORT_SESSION_MINUTES;

/**
 * Indexed by the least reserve, which reserveOf keeps between 0 and 4 for demands from -2 to 2.
 */
const RESERVE_WORDS = [
  'חזרה אחת לכל היותר',
  'חזרה אחת או שתיים',
  '2 או 3 חזרות',
  '3 או 4 חזרות',
  '4 או 5 חזרות',
];

/** Repetitions that are left in reserve at the end of a set: two or three at the usual demand. */
export function reserveOf({ demand, easedIn, gentle }: ProgramRequest) {
  // Demand 0 gives 2 to 3 and demand 2 gives 0 to 1. Demand -2 with easing in would come to 5 and
  // is held at 4, the last place in RESERVE_WORDS.
  const min = Math.min(4, 2 - demand + (easedIn || gentle ? 1 : 0));
  return { min, max: min + 1 };
}

/**
 * Demands without an entry, -1 and 0, change nothing.
 */
const MORE_MAIN_SETS: Record<number, number> = { [-2]: -1, 1: 1, 2: 1 };

/**
 * Ranges from 1 set, in a short session at demand -2, to 5, for an experienced trainee with an
 * hour or more at demand 1 or 2. The set for experience never meets a short session, since it
 * needs 60 minutes.
 */
export function mainSetsOf(request: ProgramRequest): number {
  const experienced = request.level === 'advanced' && !request.easedIn && request.sessionMinutes >= 60;
  return setsOf(request) + (experienced ? 1 : 0) + (MORE_MAIN_SETS[request.demand] ?? 0);
}

const setsOf = (request: ProgramRequest) => (isShort(request) ? 2 : 3);

function doseOf(exercise: CatalogueExercise, isMain: boolean, request: ProgramRequest): Dose {
  // Without a startShare there is no load to set, so the exercise's own level picks the dose and
  // neither the emphasis nor gentle has a say.
  if (exercise.startShare === undefined) {
    return exercise.level === 'beginner' ? EASY_WITHOUT_WEIGHTS : HARD_WITHOUT_WEIGHTS;
  }
  // Gentle overrides the emphasis: a main lift of 6 to 8 repetitions becomes one of 10 to 12,
  // which calls for less weight.
  const doses = DOSES[request.gentle ? 'conditioning_led' : request.emphasis];
  return isMain ? doses.main : doses.other;
}

const RAMP_UP_FROM_KG = 20;

/** The lines of one exercise: its working sets and, when a session opens heavy, the sets that lead up to them. */
export function prescribe(
  exercise: CatalogueExercise,
  place: number,
  request: ProgramRequest,
  body: Body,
  extraSets = 0,
): Exercise[] {
  // Places count from 0, so only the first two exercises can be main, and only if they are
  // compound.
  const isMain = place < 2 && isCompound(exercise);
  const { repRange, restSeconds } = doseOf(exercise, isMain, request);
  const suggestedStartKg = startLoad(exercise, request, body);
  const working = line(exercise, request, {
    setKind: 'working',
    sets: extraSets + (isMain ? mainSetsOf(request) : setsOf(request)),
    repRange: exercise.holdSeconds ? null : repRange,
    holdSeconds: exercise.holdSeconds ?? null,
    restSeconds: isShort(request) ? Math.min(restSeconds, SHORT_SESSION_REST_SECONDS) : restSeconds,
    suggestedStartKg,
  });
  // Only the opening exercise is led up to, and only above 20 kg; at exactly 20 kg, or without a
  // load, the working line stands alone.
  if (place > 0 || !suggestedStartKg || suggestedStartKg <= RAMP_UP_FROM_KG) return [working];
  // Half the working load, rounded like any other: 60 kg on a barbell gives 30, while 30 kg with a
  // bar of 20 gives 20, since nothing is lighter than the bar.
  const rampUp = line(exercise, request, {
    setKind: 'ramp_up',
    sets: isShort(request) ? 1 : 2,
    repRange: { min: 6, max: 8 },
    holdSeconds: null,
    restSeconds: 45,
    suggestedStartKg: roundedLoad(exercise, suggestedStartKg / 2, request),
  });
  return [rampUp, working];
}

/**
 * With no rest, minutesOf counts only the time itself, plus the minute to set up if the line is a
 * working one.
 */
const ONE_TIMED_SET = { sets: 1, repRange: null, restSeconds: 0, suggestedStartKg: null };

export const timedLine = (
  exercise: CatalogueExercise,
  request: ProgramRequest,
  setKind: 'warmup' | 'working',
  minutes: number,
) => line(exercise, request, { ...ONE_TIMED_SET, setKind, holdSeconds: minutes * 60 });

/** For those who had better not walk. */
export const floorWarmup = (exercise: CatalogueExercise, request: ProgramRequest) =>
  line(exercise, request, {
    setKind: 'warmup',
    sets: 2,
    repRange: { min: 8, max: 10 },
    holdSeconds: null,
    restSeconds: 30,
    suggestedStartKg: null,
  });

/** An exercise in the place of another one, whose numbers it keeps as far as they suit it. */
export function inPlaceOf(
  previous: PrescribedExercise,
  exercise: CatalogueExercise,
  request: ProgramRequest,
  body: Body,
): Exercise {
  const { setKind, sets, restSeconds } = previous;
  const holdSeconds = exercise.holdSeconds ?? null;
  // A timed line has no range to hand on, so the new exercise then gets the dose of one that isn't
  // main.
  const repRange = previous.repRange ?? doseOf(exercise, false, request).repRange;
  // The load is worked out anew, as the previous one was meant for another exercise; lines other
  // than working ones get none.
  return line(exercise, request, {
    setKind,
    sets,
    restSeconds,
    // A warm-up keeps its length, but nobody holds a plank as long as a walk.
    holdSeconds: isMeasuredAlike(previous.holdSeconds, holdSeconds) ? previous.holdSeconds : holdSeconds,
    repRange: holdSeconds ? null : repRange,
    suggestedStartKg: setKind === 'working' ? startLoad(exercise, request, body) : null,
  });
}

type Numbers = Pick<
  PrescribedExercise,
  'setKind' | 'sets' | 'repRange' | 'holdSeconds' | 'restSeconds' | 'suggestedStartKg'
>;

/**
 * The numbers go into prescribed, and the fields of the same kind outside it stay null. An
 * exercise with a startShare but no suggested load gets its step as if from 0 kg.
 */
export function line(exercise: CatalogueExercise, request: ProgramRequest, numbers: Numbers): Exercise {
  // Timed sets and those that warm up or lead up to the work say nothing of repetitions in
  // reserve.
  const isCounted = numbers.setKind === 'working' && numbers.repRange !== null;
  return {
    name: exercise.nameHe,
    prescriptionText: prescriptionText(numbers),
    prescriptionBase: null,
    effortNote: isCounted ? effortNote(request) : null,
    prescribed: {
      exerciseKey: exercise.nameEn,
      ...numbers,
      loadKg: null,
      substitutionGroup: exercise.pattern === 'locomotion' ? 'conditioning_low_impact' : exercise.pattern,
      primaryMuscles: [...exercise.muscles],
      supersetWithNext: null,
      loadStepKg:
        exercise.startShare === undefined ? null : loadStep(exercise, numbers.suggestedStartKg ?? 0, request),
    },
    sets: null,
    reps: null,
    loadKg: null,
    restSeconds: null,
    metadata: exerciseMetadata(exercise),
  };
}

const SECONDS_A_REPETITION = 4;
const MINUTES_TO_SET_UP = 1;

/**
 * Takes the top of the range and a rest after every set, the last one included. Three sets of 12
 * with 75 seconds of rest take 3 * (48 + 75) / 60 = 6.15 minutes, and a working line adds one to
 * set up. Lines without prescribed numbers add nothing.
 */
export function minutesOf(lines: readonly Exercise[]): number {
  return lines.reduce((minutes, { prescribed }) => {
    if (!prescribed) return minutes;
    const { sets, repRange, holdSeconds, restSeconds, setKind } = prescribed;
    const work = holdSeconds ?? (repRange?.max ?? 0) * SECONDS_A_REPETITION;
    return minutes + (sets * (work + restSeconds)) / 60 + (setKind === 'working' ? MINUTES_TO_SET_UP : 0);
  }, 0);
}

const LEVEL_FACTOR: Record<TraineeTrainingLevel, number> = {
  beginner: 0.65,
  intermediate: 1,
  advanced: 1.25,
};

/** A first guess to the light side; the trainee's own sets correct it. */
export function startLoad(exercise: CatalogueExercise, request: ProgramRequest, body: Body) {
  const kg = strengthFor(exercise, request, body);
  return kg === null ? null : roundedLoad(exercise, kg, request);
}

/**
 * Unrounded, so that isTooHeavy can compare it with the bar. An intermediate woman of 60 kg with a
 * startShare of 0.5 gets 0.5 * 60 * 0.65 = 19.5 kg. Easing in or gentle brings that to about 16.6,
 * and both together lower it only once.
 */
function strengthFor(
  { startShare }: CatalogueExercise,
  { level, easedIn, gentle }: ProgramRequest,
  body: Body,
): number | null {
  if (startShare === undefined) return null;
  const strength = LEVEL_FACTOR[level] * (body.sex === 'f' ? 0.65 : 1) * (easedIn || gentle ? 0.85 : 1);
  return startShare * body.weightKg * strength;
}

/** Even the empty bar is far too heavy. */
export function isTooHeavy(exercise: CatalogueExercise, request: ProgramRequest, body: Body): boolean {
  const kg = strengthFor(exercise, request, body);
  // Rounding would lift the load to the bar and hide the gap. With a bar of 20 kg, 9 kg of
  // strength is too little and 10 is enough.
  return kg !== null && exercise.equipment.includes('barbell') && kg < request.barKg / 2;
}

type Weights = Pick<ProgramRequest, 'barKg' | 'dumbbells'>;

/** Down to one that is there; up to the lightest of all. */
export function roundedLoad(exercise: CatalogueExercise, kg: number, weights: Weights): number {
  const step = loadStep(exercise, kg, weights);
  const dumbbells = exercise.equipment.includes('dumbbell') ? weights.dumbbells : undefined;
  // Without a barbell or told dumbbells the lightest load is one step, 2 kg for dumbbells and 5
  // for the rest, so rounding down never ends at zero.
  const lightest = exercise.equipment.includes('barbell') ? weights.barKg : (dumbbells?.minKg ?? step);
  // On a barbell 43 kg becomes 42.5, and 12 kg rises to a bar of 20. With dumbbells from 5 to 10
  // kg in steps of 5, 3 kg gives 5, 8 gives 5 and 17 gives 10.
  return Math.min(dumbbells?.maxKg ?? Infinity, Math.max(lightest, Math.floor(kg / step) * step));
}

/** A load that somebody has lifted, or the nearest of the dumbbells that they have told of. */
export const loadAtHand = (exercise: CatalogueExercise, kg: number, weights: Weights): number =>
  weights.dumbbells && exercise.equipment.includes('dumbbell') ? roundedLoad(exercise, kg, weights) : kg;

/** Null where there is none. */
export function nextHeavier(exercise: CatalogueExercise, kg: number, weights: Weights): number | null {
  // Told dumbbells round and cap the raised load again, so at the heaviest one it comes back no
  // greater and the answer is null. Elsewhere it is simply one step more: 40 kg on a barbell gives
  // 42.5.
  const nextKg = loadAtHand(exercise, kg + loadStep(exercise, kg, weights), weights);
  return nextKg > kg ? nextKg : null;
}

/**
 * A barbell is asked for first and wins where an exercise lists both. For dumbbells the last band
 * that starts at or below kg gives the step, which relies on bands in rising order of fromKg; 2 kg
 * stands in when no band fits.
 */
function loadStep({ equipment }: CatalogueExercise, kg: number, { dumbbells }: Weights): number {
  if (equipment.includes('barbell')) return 2.5;
  if (!equipment.includes('dumbbell')) return 5;
  return dumbbells?.bands.findLast(({ fromKg }) => fromKg <= kg)?.stepKg ?? 2;
}

/**
 * Minutes are used from two up and only when whole: 60, 90 and 150 stay in seconds, 300 becomes 5
 * minutes.
 */
const timeWords = (seconds: number): string =>
  seconds >= 120 && seconds % 60 === 0 ? `${seconds / 60} דקות` : `${seconds} שניות`;

/**
 * Hebrew puts the number one after its noun, so a single repetition needs words of its own.
 */
function repWords({ min, max }: { min: number; max: number }): string {
  if (min !== max) return `${min} עד ${max} חזרות`;
  return max === 1 ? 'חזרה אחת' : `${max} חזרות`;
}

export function prescriptionText({
  sets,
  repRange,
  holdSeconds,
}: Pick<Numbers, 'sets' | 'repRange' | 'holdSeconds'>): string {
  // Time goes before repetitions when both are given.
  const work = holdSeconds ? timeWords(holdSeconds) : repRange ? repWords(repRange) : '';
  if (sets > 1) return `${sets} סטים של ${work}`;
  // A single timed set is told by its length alone; a single counted one still says that it is one
  // set.
  return holdSeconds ? work : `סט אחד של ${work}`;
}

const effortNote = (request: ProgramRequest) =>
  `לסיים כל סט כשנשאר כוח לעוד ${RESERVE_WORDS[reserveOf(request).min]}`;
