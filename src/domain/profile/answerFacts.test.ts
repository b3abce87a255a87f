import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { t } from '@/session/i18n/t';
import { profileFacts, profileFactsForTopic } from './answerFacts';
import { goalsLine, nutritionLine, trainingLine } from './profileLines';
import { answersAge } from './since';

const UNSET = t('app:profile.factUnset');
const B03 = { weightKg: 72.36, heightCm: 168, age: 34, activityLevel: 'moderate' } as const;
const N01 = { mealsPerDay: null, removedFoods: [], customFoods: [], exclusions: [], customExclusions: [] };
const T01 = {
  equipment: [],
  trainingLevel: 'beginner',
  trainingBackground: 'returning',
  sessionLength: '45',
} as const;

const factOf = (answers: TraineeKycAnswers, key: string) =>
  profileFacts(answers, 'feminine').find((fact) => fact.key === key);

test.each<[string, TraineeKycAnswers, string, string]>([
  ['a weight has one decimal', { b03: B03 }, 'startWeight', '72.4 ק״ג'],
  ['a level that is offered no more is open', { b03: { ...B03, activityLevel: 'extra' } }, 'activity', UNSET],
  ['nothing told is open', {}, 'injuries', UNSET],
  ['no limits are none', { b05: { safety: 'none' } }, 'injuries', 'אין'],
  ['an illness is named', { b05: { safety: 'medical' } }, 'injuries', t('onboarding:intake.safety.medical')],
  [
    'an injury without details',
    { b05: { safety: 'injury' } },
    'injuries',
    t('onboarding:injury.unspecified'),
  ],
  ['meals without a number are open', { n01: N01 }, 'meals', UNSET],
  [
    'limits of both kinds',
    { n01: { ...N01, exclusions: ['vegan'], customExclusions: ['קיווי'] } },
    'exclusions',
    'טבעונות, קיווי',
  ],
  ['no equipment', { t01: { ...T01, equipment: [] } }, 'equipment', t('training:programPresets.noKit')],
  [
    'days in the order in which they were chosen',
    { t02: { sessionsPerWeek: 2, preferredDays: ['tue', 'sun'] } },
    'days',
    'שלישי, ראשון',
  ],
])('%s', (_, answers, key, value) => {
  expect(factOf(answers, key)?.value).toBe(value);
});

test('days that nobody chose are marked as assumed', () => {
  const [, days] = profileFactsForTopic('training', { t02: { sessionsPerWeek: 3, preferredDays: [] } });
  expect(days).toMatchObject({ value: '3 אימונים בשבוע', assumed: true });
});

test('the lines of the profile tell what is known', () => {
  const t02 = { sessionsPerWeek: 1, preferredDays: [] };
  expect(trainingLine({ t02 })).toBe('אימון אחד בשבוע');
  expect(trainingLine({ t01: { ...T01, equipment: [] }, t02 }, 'neutral')).toMatch(
    /^אימון אחד בשבוע · 45 דקות · /,
  );
  expect(trainingLine(undefined)).toBe(UNSET);
  expect(nutritionLine({ n01: N01 })).toBe('בלי הגבלות');
  expect(nutritionLine({ n01: { ...N01, mealsPerDay: 2, exclusions: ['vegan'] } })).toBe(
    'שתי ארוחות ביום · טבעונות',
  );
  expect(goalsLine(undefined)).toBe(t('app:profile.goalsUnset'));
});

test.each([
  [0, 'היום'],
  [1, 'לפני יום'],
  [2, 'לפני יומיים'],
  [29, 'לפני 29 ימים'],
  [30, 'לפני חודש אחד'],
  [89, 'לפני חודשיים'],
  [90, 'לפני 3 חודשים'],
  [-1, 'היום'],
])('answers from %s days ago are of %s', (days, ago) => {
  const answeredAt = new Date(2026, 0, 5, 12);
  const now = new Date(answeredAt.getTime() + days * 86_400_000);
  expect(answersAge(answeredAt, now)).toEqual({ date: '5 בינואר', ago });
});
