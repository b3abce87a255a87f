/*
 * Checks how a session is split into slots, laid out as a plan, counted and named. Most tests
 * share one mixed session that holds the awkward cases together: warm-ups before, between and
 * after the work, a hold, a rest of zero and an exercise with no prescription.
 */
import type { Exercise, PrescribedExercise } from '@/contracts/exercises/prescription';
import { sampleExercise, sampleProgramSession } from '@/testing/sampleTraining';
import {
  planSlots,
  sessionFocusSubtitle,
  sessionMuscleFamilies,
  sessionSetCounts,
  sessionSummary,
  sessionTitle,
} from './planSession';
import { addressOf, buildWorkoutPlan, dominantMuscleFamily } from './workoutPlan';

const prescribed = (changes: Partial<PrescribedExercise>): PrescribedExercise => ({
  ...(sampleExercise().prescribed as PrescribedExercise),
  ...changes,
});

/**
 * A null muscle leaves the exercise without any prescription, and `changes` is then ignored.
 */
const exercise = (name: string, muscle: string | null, changes: Partial<PrescribedExercise> = {}): Exercise =>
  sampleExercise({
    name,
    prescribed: muscle === null ? null : prescribed({ primaryMuscles: [muscle], ...changes }),
  });

/**
 * The order matters: each preparing block belongs to the next working exercise, and the last
 * warm-up has none after it.
 */
const mixed = sampleProgramSession({
  title: 'Day A',
  focus: 'כוח',
  exercises: [
    exercise('חימום', 'chest', { setKind: 'warmup', sets: 1 }),
    exercise('לחיצת חזה', 'Chest', { sets: 2, repRange: { min: 5, max: 5 } }),
    exercise('חימום לסקוואט', 'quadriceps', { setKind: 'ramp_up', sets: 2 }),
    exercise('סקוואט', 'quadriceps', { restSeconds: 0 }),
    exercise('פלאנק', 'abdominals', { repRange: null, holdSeconds: 45, loadKg: null }),
    exercise('משהו משלי', null),
    exercise('מתיחות', 'calves', { setKind: 'warmup', sets: 1 }),
  ],
});

test('the sets that prepare stand with the exercise that they prepare for', () => {
  expect(
    planSlots(mixed).map((slot) => [slot.exercise.name, slot.preparation.map(({ name }) => name)]),
  ).toEqual([
    ['לחיצת חזה', ['חימום']],
    ['סקוואט', ['חימום לסקוואט']],
    ['פלאנק', []],
    ['משהו משלי', []],
  ]);
  // The preparing sets are 1 + 2 + 1: the warm-up at the end is in no slot, yet it is counted
  // here.
  expect(sessionSetCounts(mixed)).toEqual({ working: 8, prep: 4 });
});

test('a plan reads warm-up, families in their order, the rest, and the core last', () => {
  const sections = buildWorkoutPlan(mixed);
  expect(sections.map(({ key, rows }) => [key, ...rows.map((row) => `${row.ordinal} ${row.name}`)])).toEqual([
    ['preparation', '1 חימום', '2 חימום לסקוואט'],
    ['chest', '1 לחיצת חזה'],
    ['legs', '1 סקוואט'],
    ['other', '1 משהו משלי'],
    ['core', '1 פלאנק'],
  ]);
  // Preparing rows go by their place in the session's exercises, the others by their slot number.
  // The plank is the third slot but is listed last, so 4 comes before 3.
  expect(sections.flatMap(({ rows }) => rows.map(addressOf))).toEqual([
    'prep:0',
    'prep:2',
    'slot:1',
    'slot:2',
    'slot:4',
    'slot:3',
  ]);
  // The gap skips the section of the exercise without a prescription.
  const [press, squat, , plank] = sections.slice(1).map(({ rows }) => rows[0]);
  expect(press?.sets.map((set) => [set.position, set.effort, set.load])).toEqual([
    ['פתיחה', '5 חזרות', '60 ק״ג'],
    ['סיום', '5 חזרות', '60 ק״ג'],
  ]);
  expect(squat?.rest).toBeNull();
  expect(plank?.sets[0]?.effort).toContain('45');
  expect(dominantMuscleFamily(sections)).toBe('chest');
  expect(dominantMuscleFamily(sections.filter(({ key }) => key === 'other'))).toBeNull();
});

test('a session is called by what it trains, as far as that is known', () => {
  const push = sampleProgramSession({
    shapeName: 'Push',
    exercises: [exercise('א', 'chest'), exercise('ב', 'quadriceps'), exercise('ג', 'chest')],
  });
  expect(sessionMuscleFamilies(push)).toEqual(['chest', 'legs']);
  // An empty muscle list marks an exercise that trains no muscle, so it is left out; a missing
  // prescription would make the whole answer null.
  const walk = exercise('הליכה', '', { primaryMuscles: [], substitutionGroup: 'conditioning_low_impact' });
  expect(sessionMuscleFamilies({ ...push, exercises: [...push.exercises, walk] })).toEqual(['chest', 'legs']);
  expect([sessionTitle(push), sessionFocusSubtitle(push)]).toEqual(['Push', 'רגליים וחזה']);
  expect(sessionSummary(push)).toBe('רגליים וחזה · 3 תרגילים');
  // One exercise of its own is enough to leave the muscles unnamed.
  expect([sessionTitle(mixed), sessionFocusSubtitle(mixed)]).toEqual(['כוח', null]);
  // "Full body" has Latin letters and the muscles can't be told, so the Hebrew focus steps in.
  expect(sessionFocusSubtitle({ ...mixed, shapeName: 'Full body' })).toBe('כוח');
  // Only a warm-up is left, so there is no working exercise to name a muscle by.
  expect(sessionMuscleFamilies({ ...mixed, exercises: mixed.exercises.slice(0, 1) })).toBeNull();
});
