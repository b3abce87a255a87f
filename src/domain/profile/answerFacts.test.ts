import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { t } from '@/session/i18n/t';
import { profileFacts, profileFactsForTopic } from './answerFacts';
import { goalsLine, nutritionLine, trainingLine } from './profileLines';
import { answeredLine, memberSinceLine } from './since';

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
    'days in the order of the week',
    { t02: { sessionsPerWeek: 2, preferredDays: ['tue', 'sun'] } },
    'days',
    'ראשון, שלישי',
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
  ['2026-03-10', 'ענית היום'],
  ['2026-03-09', 'ענית אתמול'],
  ['2026-03-08', 'ענית ב־8 במרץ, לפני יומיים'],
  ['2026-02-09', 'ענית ב־9 בפברואר, לפני 29 ימים'],
  ['2026-02-08', 'ענית ב־8 בפברואר, לפני חודש אחד'],
  ['2025-12-11', 'ענית ב־11 בדצמבר 2025, לפני חודשיים'],
  ['2025-12-10', 'ענית ב־10 בדצמבר 2025, לפני 3 חודשים'],
  // The phone's clock was put back.
  ['2026-03-11', 'ענית היום'],
])('of answers from %s one reads "%s"', (answeredOn, line) => {
  expect(answeredLine(answeredOn, '2026-03-10')).toBe(line);
});

test('who joined in another year reads in which', () => {
  const lineOf = (since: string) => memberSinceLine(since, '2026-03-10');
  expect(['2026-03-10', '2026-03-09', '2025-03-10'].map(lineOf)).toEqual([
    'ביחד מהיום',
    'ביחד מאז 9 במרץ',
    'ביחד מאז 10 במרץ 2025',
  ]);
});
