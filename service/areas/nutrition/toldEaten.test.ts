/*
 * Sends sentences through the meal job and checks that food which was denied, skipped or merely
 * asked about doesn't reach the trainee's meals.
 */
import { randomUUID } from 'node:crypto';
import { signedInWith } from '../../clientForTests';
import { pace } from './pace';

beforeEach(() => {
  pace.stepMs = 0;
});

test.each([
  ['סלט, לא אכלתי לחם', ['סלט ירקות']],
  ['לא אכלתי את הלחם, רק את הגבינה', ['גבינה לבנה 5%']],
  ['לא אכלתי כלום חוץ מתפוח', ['תפוח']],
  ['שניצל, לא אכלתי את כל הפירה', ['שניצל', 'פירה']],
  ['ממולאים של סבתא', ['ממולאים של סבתא']],
  ['לא אכלתי כלום', []],
  ['דילגתי על ארוחת הבוקר', []],
  ['כמה חלבון אכלתי היום?', []],
  ['כמה קלוריות יש בבננה', []],
])('"%s" logs only what was eaten', async (sentence, foods) => {
  const { api, trainee } = signedInWith('joined');
  const { jobId } = await api.nutrition.enqueueMeal({ kind: 'text', requestId: randomUUID(), sentence });
  const [job] = await api.nutrition.backgroundMeals({ jobIds: [jobId] });
  // An empty list expects the job to fail, not to complete with a meal that holds no food.
  expect(job?.status).toBe(foods.length > 0 ? 'completed' : 'failed');
  expect(trainee.meals.flatMap(({ meal }) => meal.items.map(({ name }) => name))).toEqual(foods);
});
