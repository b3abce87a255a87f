import { traineeWith } from '../../traineeWith';
import { applyAnswers, applyCorrections, applySentence, commitDraft } from './drafts';
import { loggedMealOf } from './ledger';
import { draftOfPhotos } from './photoReading';
import type { Draft } from './records';

test.each<[string, string, (draft: Draft) => void]>([
  [
    'what a food was answered to be',
    'חזה עוף, בורגול וסלט ירקות',
    (draft) => applyAnswers(draft, [{ questionId: 'which', option: 'בורגול' }]),
  ],
  [
    'a food that wasn’t there',
    'חזה עוף, סלט ירקות ועגבניות שרי',
    (draft) => applyCorrections(draft, [{ itemId: 'rice', removed: true }]),
  ],
  ['an amount not', 'עוף, אורז וסלט', (draft) => applyCorrections(draft, [{ itemId: 'rice', grams: 90 }])],
  [
    'the trainee’s own name stays',
    'הצהריים שלי',
    (draft) => {
      Object.assign(draft, { name: 'הצהריים שלי', isNamed: true });
      applySentence(draft, 'בלי אורז');
    },
  ],
])('a photographed meal’s name follows its foods: %s', (_, name, change) => {
  const trainee = traineeWith('joined');
  const draft = draftOfPhotos(trainee, { images: [], note: 'שאלה' });
  change(draft);
  expect(loggedMealOf(trainee, commitDraft(trainee, draft))?.meal.name).toBe(name);
});

test.each<[string, number | undefined, (draft: Draft) => void]>([
  ['two thirds', undefined, (draft) => applyAnswers(draft, [{ questionId: 'share', option: 'שני שליש' }])],
  ['twice as much', 10, (draft) => applySentence(draft, 'אכלתי כפול')],
  ['so many grams', 2, (draft) => applyCorrections(draft, [{ itemId: 'tomatoes', grams: 24 }])],
])('of five tomatoes %s are counted as what they are', (_, count, change) => {
  const draft = draftOfPhotos(traineeWith('joined'), { images: [], note: 'שאלות' });
  change(draft);
  expect(draft.items.find(({ id }) => id === 'tomatoes')?.count).toBe(count);
});
