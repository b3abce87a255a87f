/*
 * Checks which dishes a trainee is offered, given intake answers, stated dislikes, chat memories,
 * a search or the foods at home. Most cases go through the API of a freshly signed-in trainee and
 * compare Hebrew dish names with the real recipe book, so editing a dish's name, ingredients,
 * allergens or tags can change the expected results.
 */
import { randomUUID } from 'node:crypto';
import type { TraineeN01Answers } from '@/contracts/intake/kyc';
import { signedInWith } from '../../clientForTests';
import { todayOf } from '../../days';
import type { Trainee } from '../../trainee';
import { remember } from '../chat/memories';
import { logMeal } from '../nutrition/ledger';
import { ruledOutBy } from './avoided';
import { RECIPE_BOOK } from './recipeBook';

const LENTILS = 'תבשיל עדשים ועגבניות';
const HUMMUS = 'קערת חומוס עם ירקות';
const PEANUT_BUTTER = 'בננה עם חמאת בוטנים';

// Each row adds answers to the usual intake and names all the dishes that remain. With 'vegan'
// three are left; the nut allergy takes away the peanut butter, and the sesame allergy the hummus,
// whose allergens list sesame.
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
  // Both sides are sorted because the service orders dishes by their reasons, which depend on the
  // hour.
  expect(recipes.map(({ nameHe }) => nameHe).sort()).toEqual(dishes.sort());
});

// The second phrase occurs in the book only as a substitution for pasta, and a search reads names
// and ingredient labels alone.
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

// The number is how many dishes of the book are ruled out. Cucumber is in two: the chicken plate
// and the hummus bowl.
test.each([
  ['אני לא אוהבת ניוקי', 0],
  ['אני לא אוהבת מלפפונים', 2],
  ['אני כבר לא צמחונית', 0],
])('"%s" rules out what is made of it, and nothing that only begins alike', (told, count) => {
  expect(RECIPE_BOOK.filter((recipe) => ruledOutBy(told).some(({ isIn }) => isIn(recipe)))).toHaveLength(
    count,
  );
});

test.each([
  ['בלי זיתים', null, 'תבשיל עדשים ועגבניות'],
  ['בשר', 'חזה עוף, אורז וסלט', 'שקשוקה'],
  ['בשר בקר', null, 'חזה עוף, אורז וסלט'],
  ['לקטוז', 'מג׳דרה עם יוגורט', 'שקשוקה'],
  ['חיטה', 'פסטה עם טונה ועגבניות', 'שקשוקה'],
  ['אלרגיה לבוטנים', PEANUT_BUTTER, 'שקשוקה'],
  ['אלרגיה לבטנים', PEANUT_BUTTER, 'שקשוקה'],
])('"%s" is understood alike wherever it is told: without %s, but with %s', async (told, hidden, shown) => {
  const ways: ((trainee: Trainee) => void)[] = [
    ({ answers }) => {
      answers.n01 = answers.n01 && { ...answers.n01, customExclusions: [told] };
    },
    ({ foodPreferences }) =>
      foodPreferences.push({ id: randomUUID(), kind: 'dislike', strength: null, labelHe: told }),
    (trainee) => remember(trainee, `אני בלי ${told}`),
  ];
  // A new trainee for each way, so that what was told in one can't hide the dish in the next.
  for (const tell of ways) {
    const { api, trainee } = signedInWith('joined');
    tell(trainee);
    const { recipes } = await api.mealDiscovery.recommendations({});
    const names = recipes.map(({ nameHe }) => nameHe);
    expect(names).toContain(shown);
    expect(names).not.toContain(hidden);
  }
});

test('a recipe names nothing to use instead that the trainee doesn’t eat', async () => {
  const { api, trainee } = signedInWith('joined');
  remember(trainee, 'אני לא אוכלת עוף');
  const { recipeId, recipeVersionId } = RECIPE_BOOK.find(({ nameHe }) => nameHe.startsWith('מוקפץ')) ?? {};
  if (!recipeId || !recipeVersionId) throw new Error('no such dish');
  const { ingredients } = await api.mealDiscovery.recipe({ recipeId, recipeVersionId });
  // The turkey comes first in the stir-fry and lists chicken and tofu as substitutes, so only tofu
  // may remain.
  expect(ingredients[0]?.substitutions).toEqual(['טופו']);
});
