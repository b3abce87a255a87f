/*
 * Holds the button rule and the lookup of the missing field to the same answers, so that a button
 * that waits can always be explained by a field. The cases start from one complete set of answers
 * and spoil a part of it, which ties each result to that part. The last ones carry the field that
 * was found on into the Hebrew sentence shown to the trainee.
 */
import { EMPTY_INTAKE_ANSWERS, type IntakeAnswers } from './intakeAnswers';
import { onboardingPrimaryDisabled, type StepAnswers } from './primaryRule';
import { onboardingMissingChoice, onboardingRequiredField } from './requiredField';
import { type OnboardingStepId, STEP, STEP_IDS } from './steps';

/**
 * Has to pass the checks of every step, or the cases below would trip over something they did not
 * change. Losing fat is the goal, so that a pace is asked for. The days and the sessions per week
 * come from the empty answers, which must pass as they are.
 */
const complete: StepAnswers = {
  phoneValid: true,
  code: '123456',
  ackAge: true,
  ackBoundary: true,
  name: 'נועה',
  sex: 'f',
  intake: {
    ...EMPTY_INTAKE_ANSWERS,
    goals: { fat_loss: true, strength: false, fitness: false, energy: false },
    stats: { weight: '80', height: '175', age: '30' },
    activityLevel: 'very',
    targetWeight: '76.5',
    pace: 'standard',
    safety: 'none',
    equipment: ['gym'],
    trainingLevel: 'advanced',
    trainingBackground: 'regular',
    sessionLength: '60',
  },
};

/**
 * The intake is merged one level deep: `stats` or `goals` given here replace the whole object.
 */
const without = (answers: Partial<StepAnswers>, intake: Partial<IntakeAnswers> = {}): StepAnswers => ({
  ...complete,
  ...answers,
  intake: { ...complete.intake, ...intake },
});

/**
 * Keeps the other two figures. With a height alone, the missing weight would be found first.
 */
const stats = (changes: Partial<IntakeAnswers['stats']>) =>
  without({}, { stats: { ...complete.intake.stats, ...changes } });

test('with everything answered every step may be left, unless the flow is busy', () => {
  for (const step of STEP_IDS) {
    // The step stands on both sides so that a failure names it.
    expect([step, onboardingPrimaryDisabled(step, { ...complete, busy: false })]).toEqual([step, false]);
    expect(onboardingPrimaryDisabled(step, { ...complete, busy: true })).toBe(true);
  }
});

// The last column is the field on the page, so a missing `ackBoundary` shows up as `consent`.
// Where level and equipment are both open, the level is found first. No days for no sessions would
// pass the comparison, as 0 is not below 0, and is caught by the check for at least one session.
test.each<[OnboardingStepId, string, StepAnswers, string]>([
  [STEP.code, 'five digits', without({ code: '12345' }), 'code'],
  [STEP.consent, 'one acknowledgement', without({ ackBoundary: false }), 'consent'],
  [STEP.name, 'a name of blanks', without({ name: '  ' }), 'name'],
  [STEP.name, 'no sex', without({ sex: null }), 'sex'],
  [STEP.goals, 'no goal', without({}, { goals: EMPTY_INTAKE_ANSWERS.goals }), 'goals'],
  [STEP.body, 'an empty weight', stats({ weight: '' }), 'stats'],
  [STEP.body, 'a height that says nothing of weight', stats({ height: '90' }), 'stats'],
  [STEP.body, 'no activity', without({}, { activityLevel: null }), 'activity'],
  [STEP.training, 'nothing', without({}, { trainingLevel: null, equipment: [] }), 'level'],
  [STEP.training, 'no equipment', without({}, { equipment: [] }), 'equipment'],
  [STEP.week, 'fewer days than sessions', without({}, { preferredDays: ['sun', 'tue'] }), 'days'],
  [STEP.week, 'no session at all', without({}, { preferredDays: [], sessionsPerWeek: 0 }), 'days'],
  [STEP.targetWeight, 'a target that is no number', without({}, { targetWeight: '.' }), 'targetWeight'],
  [STEP.targetWeight, 'a target of nothing', without({}, { targetWeight: '0' }), 'targetWeight'],
  [STEP.targetWeight, 'no pace for losing weight', without({}, { pace: null }), 'pace'],
])('step %s waits with %s', (step, _, answers, field) => {
  expect(onboardingPrimaryDisabled(step, { ...answers, busy: false })).toBe(true);
  expect(onboardingRequiredField(step, answers)).toMatchObject({ id: field, step });
});

test('a pace is asked only of those who are to lose weight', () => {
  const gaining = { fat_loss: false, strength: true, fitness: false, energy: false };
  expect(onboardingRequiredField(STEP.targetWeight, without({}, { pace: null, goals: gaining }))).toBeNull();
});

test('a height that leaves the target page empty is asked again where it was given', () => {
  // The target page repeats the checks of the body page, but the answer leads back to the page
  // that asks for the height.
  const field = onboardingRequiredField(STEP.targetWeight, stats({ height: '90' }));
  expect(field).toMatchObject({ id: 'stats', step: STEP.body });
  expect(field && onboardingMissingChoice(field, 'neutral')).toBe('הגובה: בין 100 ל־260 ס״מ');
});

// Shows the order of the checks. Three empty figures give one sentence together, and a single
// empty one is named alone. An age of 17 is stopped by the adult check before its range is looked
// at, while 130 passes that check and fails the range.
test.each([
  [{ weight: '', height: '', age: '' }, 'נשאר להשלים: משקל, גובה וגיל'],
  [{ height: '' }, 'נשאר להשלים: גובה'],
  [{ weight: '8' }, 'המשקל: בין 30 ל־400 ק״ג'],
  [{ weight: '820' }, 'המשקל: בין 30 ל־400 ק״ג'],
  [{ height: '90' }, 'הגובה: בין 100 ל־260 ס״מ'],
  [{ age: '17' }, 'רק מגיל 18 ומעלה'],
  [{ age: '130' }, 'כדאי לבדוק את הגיל'],
])('a body of %j: %s', (changes, sentence) => {
  const field = onboardingRequiredField(STEP.body, stats(changes));
  expect(field && onboardingMissingChoice(field, 'neutral')).toBe(sentence);
});
