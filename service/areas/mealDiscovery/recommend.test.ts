import type { TraineeN01Answers } from '@/contracts/intake/kyc';
import { signedInWith } from '../../clientForTests';
import { todayOf } from '../../days';
import { logMeal } from '../nutrition/ledger';
import { ruledOutBy } from './avoided';
import { RECIPE_BOOK } from './recipeBook';

const LENTILS = 'תבשיל עדשים ועגבניות';
const HUMMUS = 'קערת חומוס עם ירקות';
const PEANUT_BUTTER = 'בננה עם חמאת בוטנים';

test.each<[Partial<TraineeN01Answers>, string[]]>([
  [{ exclusions: ['vegan'] }, [LENTILS, HUMMUS, PEANUT_BUTTER]],
  [{ exclusions: ['vegan', 'nut_allergy'] }, [LENTILS, HUMMUS]],
  [{ exclusions: ['vegan', 'nut_allergy'], customExclusions: ['אלרגיה לשומשום'] }, [LENTILS]],
  [
    { exclusions: ['vegetarian', 'dairy_allergy'], customExclusions: ['ביצה'] },
    [LENTILS, HUMMUS, PEANUT_BUTTER],
  ],
  [{ exclusions: ['vegan'], removedFoods: ['fruit', 'legumes'] }, []],
])('whoever answered %j is offered %j', async (answers, dishes) => {
  const { api, trainee } = signedInWith('joined');
  const { n01 } = trainee.answers;
  trainee.answers.n01 = n01 && { ...n01, ...answers };
  const { recipes } = await api.mealDiscovery.recommendations({});
  expect(recipes.map(({ nameHe }) => nameHe).sort()).toEqual(dishes.sort());
});

test.each([
  ['סלמון', ['סלמון בתנור עם ירקות']],
  ['ללא גלוטן', []],
])('a search for "%s" finds what is called so, not what it warns of', async (query, dishes) => {
  const { recipes } = await signedInWith('joined').api.mealDiscovery.recommendations({ query });
  expect(recipes.map(({ nameHe }) => nameHe)).toEqual(dishes);
});

test('a full day has dinner too', async () => {
  const { api, trainee } = signedInWith('joined');
  const totals = { kcal: 4000, proteinG: 90, carbsG: 400, fatG: 200, fiberG: 9 };
  logMeal(trainee, todayOf(trainee), { name: 'חתונה', items: [], totals });
  const pantry = { items: ['ביצים', 'קוטג׳', 'לחם'], maxMinutes: 10 };
  const { recipes } = await api.mealDiscovery.fromPantry(pantry);
  expect(recipes[0]).toMatchObject({ nameHe: 'טוסט עם קוטג׳ וביצה', missing: [] });
});

test.each([
  ['אני לא אוהבת ניוקי', 0],
  ['אני לא אוהבת מלפפונים', 2],
])('"%s" rules out what is made of it, and nothing that only begins alike', (told, count) => {
  expect(RECIPE_BOOK.filter((recipe) => ruledOutBy(told).some(({ isIn }) => isIn(recipe)))).toHaveLength(
    count,
  );
});
