import { EMPTY_INTAKE_ANSWERS, type IntakeAnswers } from './intakeAnswers';
import { onboardingPrimaryDisabled, type StepAnswers } from './primaryRule';
import { onboardingMissingChoice, onboardingRequiredField } from './requiredField';
import { type OnboardingStepId, STEP_IDS } from './steps';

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

const without = (answers: Partial<StepAnswers>, intake: Partial<IntakeAnswers> = {}): StepAnswers => ({
  ...complete,
  ...answers,
  intake: { ...complete.intake, ...intake },
});

const stats = (changes: Partial<IntakeAnswers['stats']>) =>
  without({}, { stats: { ...complete.intake.stats, ...changes } });

test('with everything answered every step may be left, unless the flow is busy', () => {
  for (const step of STEP_IDS) {
    expect([step, onboardingPrimaryDisabled(step, { ...complete, busy: false })]).toEqual([step, false]);
    expect(onboardingPrimaryDisabled(step, { ...complete, busy: true })).toBe(true);
  }
});

test.each<[OnboardingStepId, string, StepAnswers, string]>([
  ['03', 'five digits', without({ code: '12345' }), 'code'],
  ['04', 'one acknowledgement', without({ ackBoundary: false }), 'consent'],
  ['05', 'a name of blanks', without({ name: '  ' }), 'name'],
  ['05', 'no sex', without({ sex: null }), 'sex'],
  ['06', 'no goal', without({}, { goals: EMPTY_INTAKE_ANSWERS.goals }), 'goals'],
  ['07', 'an empty weight', stats({ weight: '' }), 'stats'],
  ['07', 'a height that says nothing of weight', stats({ height: '90' }), 'stats'],
  ['07', 'no activity', without({}, { activityLevel: null }), 'activity'],
  ['10', 'nothing', without({}, { trainingLevel: null, equipment: [] }), 'level'],
  ['10', 'no equipment', without({}, { equipment: [] }), 'equipment'],
  ['11', 'fewer days than sessions', without({}, { preferredDays: ['sun', 'tue'] }), 'days'],
  ['11', 'no session at all', without({}, { preferredDays: [], sessionsPerWeek: 0 }), 'days'],
  ['12', 'a target that is no number', without({}, { targetWeight: '.' }), 'targetWeight'],
  ['12', 'a target of nothing', without({}, { targetWeight: '0' }), 'targetWeight'],
  ['12', 'a target beyond reason', without({}, { targetWeight: '401' }), 'targetWeight'],
  ['12', 'no pace for losing weight', without({}, { pace: null }), 'pace'],
])('step %s waits with %s', (step, _, answers, field) => {
  expect(onboardingPrimaryDisabled(step, { ...answers, busy: false })).toBe(true);
  expect(onboardingRequiredField(step, answers)).toMatchObject({ id: field, step });
});

test('a pace is asked only of those who are to lose weight', () => {
  const gaining = { fat_loss: false, strength: true, fitness: false, energy: false };
  expect(onboardingRequiredField('12', without({}, { pace: null, goals: gaining }))).toBeNull();
});

test('a height that leaves the target page empty is asked again where it was given', () => {
  const field = onboardingRequiredField('12', stats({ height: '90' }));
  expect(field).toMatchObject({ id: 'stats', step: '07' });
  expect(field && onboardingMissingChoice(field, 'neutral')).toBe('נשאר להשלים: גובה בין 100 ל-260 ס״מ');
});
