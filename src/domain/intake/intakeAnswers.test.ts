/*
 * Follows the answers from the form to their saved shape and back, and checks the limits on typed
 * measures, custom foods and the training background. One fully answered intake is the base of the
 * saving tests; cases lay their changes over it, so a result can be traced to the field that was
 * changed.
 */
import { traineeKycAnswersSaveInputSchema } from '@/contracts/intake/kyc';
import {
  addCustomFood,
  EMPTY_INTAKE_ANSWERS,
  type IntakeAnswers,
  intakeAnswersFromSaved,
  intakeSaveInput,
  intakeStatsValid,
} from './intakeAnswers';
import { trainingBackgroundAfterLevel, trainingExperienceLabel } from './intakeOptions';
import { STEP_IDS } from './steps';

/**
 * Each field differs from its empty default, so one that gets lost between saving and restoring
 * cannot go unnoticed.
 */
const answered: IntakeAnswers = {
  goals: { fat_loss: true, strength: false, fitness: false, energy: true },
  stats: { weight: '72.5', height: '175', age: '30' },
  activityLevel: 'moderate',
  targetWeight: '68.5',
  pace: 'gentle',
  safety: 'injury',
  injury: { regions: ['knee'], avoid: ['no_jumping'] },
  equipment: ['gym'],
  trainingLevel: 'beginner',
  trainingBackground: 'none',
  sessionLength: '45',
  sessionsPerWeek: 2,
  preferredDays: ['mon', 'wed'],
  mealsPerDay: 4,
  removedFoods: ['tuna'],
  customFoods: ['חומוס'],
  exclusions: ['kosher'],
  customExclusions: ['בלי שומשום'],
};

test('what is saved step by step comes back as it was answered', () => {
  // Steps that save nothing give null, which becomes an empty list here and vanishes in the
  // flattening.
  const inputs = STEP_IDS.flatMap((step) => intakeSaveInput(step, answered) ?? []);
  for (const input of inputs) expect(traineeKycAnswersSaveInputSchema.safeParse(input).error).toBeUndefined();
  const saved = Object.fromEntries(inputs.map(({ step, answers }) => [step, answers]));
  // The keys keep the order in which STEP_IDS yielded them, so this pins the order of saving too.
  expect(Object.keys(saved)).toEqual(['b01', 'b03', 'b04', 'b05', 't01', 't02', 'n01']);
  expect(intakeAnswersFromSaved(saved)).toEqual(answered);
  expect(intakeAnswersFromSaved({})).toEqual(EMPTY_INTAKE_ANSWERS);
});

// The last column is null when nothing is sent: '-3' is a number but not above zero, '.' is none
// at all. A missing pace or another goal does not hold the target weight back. With a medical
// answer, the injury that the intake still holds is left out.
test.each<[string, Partial<IntakeAnswers>, object | null]>([
  ['12', { targetWeight: '-3' }, null],
  ['12', { targetWeight: '.' }, null],
  ['12', { pace: null }, { targetWeightKg: 68.5, pace: null }],
  [
    '12',
    { goals: { fat_loss: false, strength: true, fitness: false, energy: false } },
    { targetWeightKg: 68.5, pace: 'gentle' },
  ],
  ['08', { safety: 'medical' }, { safety: 'medical' }],
  ['08', { injury: undefined }, { safety: 'injury', injury: { regions: [], avoid: [] } }],
  ['10', { sessionLength: null }, null],
])('step %s with %j sends %j', (step, changes, sent) => {
  // Narrows the plain string of the table to the step type that intakeSaveInput takes.
  const id = STEP_IDS.find((known) => known === step) ?? '02';
  expect(intakeSaveInput(id, { ...answered, ...changes })?.answers ?? null).toEqual(sent);
});

// The failing figures lie just outside the range: 400.5 kg, 261 cm, 17 years. Spaces around a
// number do no harm, an age must be whole, and an empty text counts as 0, which is below the least
// height.
test.each([
  ['80', '180', '30', true],
  [' 80 ', '180', '18', true],
  ['400.5', '180', '30', false],
  ['0', '180', '30', false],
  ['80', '261', '30', false],
  ['80', '180', '17', false],
  ['80', '180', '30.5', false],
  ['80', '', '30', false],
])('%s kg, %s cm, %s years: %s', (weight, height, age, isValid) => {
  expect(intakeStatsValid({ weight, height, age })).toBe(isValid);
});

test("the trainee's own foods stay few, short and different", () => {
  expect(addCustomFood(['חומוס'], '  טחינה ')).toEqual(['חומוס', 'טחינה']);
  expect(addCustomFood([], 'א'.repeat(30))).toEqual(['א'.repeat(24)]);
  for (const text of ['חומוס', '   ']) expect(addCustomFood(['חומוס'], text)).toEqual(['חומוס']);
  const full = Array.from({ length: 10 }, (_, place) => String(place));
  // Compares identity: a full list comes back as the same array, not as a copy.
  expect(addCustomFood(full, 'עוד')).toBe(full);
});

test('only a beginner may never have trained', () => {
  expect(trainingBackgroundAfterLevel('beginner', 'none')).toBe('none');
  // This level does not offer the background, so the choice is cleared; a returning trainee keeps
  // theirs.
  expect(trainingBackgroundAfterLevel('advanced', 'none')).toBeNull();
  expect(trainingBackgroundAfterLevel('advanced', 'returning')).toBe('returning');
  const label = (trainingBackground: 'regular' | 'returning') =>
    trainingExperienceLabel({ trainingLevel: 'beginner', trainingBackground }, 'feminine');
  expect(label('regular')).toBe('מתחילה');
  expect(label('returning')).toBe('מתחילה, אחרי הפסקה');
});
