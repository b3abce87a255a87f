/*
 * Checks which answers each intake step takes or refuses on saving, and that stored answers in
 * older forms are read as the current ones.
 */
import { EMPTY_GOAL_SET } from './goals';
import { traineeKycAnswersSaveInputSchema, traineeKycAnswersSchema } from './kyc';

/**
 * A valid set of answers that the rows below spread and then change. Its background of "none" is
 * only valid together with the level "beginner".
 */
const t01 = {
  equipment: ['gym'],
  trainingLevel: 'beginner',
  trainingBackground: 'none',
  sessionLength: '45',
};
/**
 * The weight and the age lie exactly on their bounds of 400 and 18, so the accepting row also
 * proves that the bounds are inclusive.
 */
const b03 = { weightKg: 400, heightCm: 170, age: 18, activityLevel: 'very' };
const injury = { regions: ['knee'], avoid: ['no_jumping'] };

const save = (step: string, answers: unknown) =>
  traineeKycAnswersSaveInputSchema.safeParse({ step, answers });

// The injury answer is valid with or without details, a leading zero in the session length is
// accepted, and seven sessions need no preferred days.
test.each([
  ['b03', b03],
  ['b05', { safety: 'injury' }],
  ['b05', { safety: 'injury', injury }],
  ['t01', { ...t01, sessionLength: '045' }],
  ['t01', { ...t01, sessionLength: '120', trainingLevel: 'advanced', trainingBackground: 'returning' }],
  ['t02', { sessionsPerWeek: 7, preferredDays: [] }],
])('%s takes %j', (step, answers) => {
  expect(save(step, answers).error).toBeUndefined();
});

test.each([
  ['b01', { goals: EMPTY_GOAL_SET }, 'at least one goal must be selected'],
  ['b03', { ...b03, age: 17 }, 'expected number to be >=18'],
  ['b03', { ...b03, weightKg: 400.1 }, 'expected number to be <=400'],
  ['b03', { ...b03, name: 'Noa' }, 'Unrecognized key: "name"'],
  ['b05', { safety: 'none', injury }, 'injury details require the injury answer'],
  ['t01', { ...t01, trainingLevel: 'intermediate' }, 'a trainee who has never trained is a beginner'],
  ['t01', { ...t01, sessionLength: '47' }, 'session length must be 20-120 minutes in 5-minute steps'],
  ['t01', { ...t01, sessionLength: '5' }, 'session length must be 20-120 minutes in 5-minute steps'],
  ['t01', { ...t01, sessionLength: '125' }, 'session length must be 20-120 minutes in 5-minute steps'],
  ['t02', { sessionsPerWeek: 8, preferredDays: [] }, 'expected number to be <=7'],
  ['b02', {}, 'Invalid'],
])('%s refuses %j', (step, answers, message) => {
  // Only the first issue is looked at, and only for a part of its text, since zod puts its own
  // words around the bounds.
  expect(save(step, answers).error?.issues[0]?.message).toContain(message);
});

test('answers in their older forms are read as the current ones', () => {
  // Three older forms: goals as a list, food answers without mealsPerDay, and one
  // strengthExperience in place of level and background. The custom food has spaces around it,
  // which are trimmed on reading.
  const stored = {
    b01: { goals: ['energy', 'fat_loss'] },
    n01: { removedFoods: [], customFoods: [' חומוס '], exclusions: [], customExclusions: [] },
    t01: { equipment: ['bands'], strengthExperience: 'regular', sessionLength: '30' },
  };
  expect(traineeKycAnswersSchema.parse(stored)).toEqual({
    b01: { goals: { fat_loss: true, strength: false, fitness: false, energy: true } },
    n01: { ...stored.n01, customFoods: ['חומוס'], mealsPerDay: null },
    t01: {
      equipment: ['bands'],
      trainingLevel: 'intermediate',
      trainingBackground: 'regular',
      sessionLength: '30',
    },
  });
  // An empty list fits neither form: it is not an object of flags, and the list form needs at
  // least one goal.
  expect(traineeKycAnswersSchema.safeParse({ b01: { goals: [] } }).success).toBe(false);
});
