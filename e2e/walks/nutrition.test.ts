/*
 * Follows a day's food from a typed sentence to a recipe, and then moves between today and the day
 * before. The calorie total on the page is the running check: it starts at 0 and must rise by each
 * meal once, although two of the answers are lost. The steps are one chain, since the later totals
 * and tiles depend on the meals added earlier.
 */
import assert from 'node:assert/strict';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, pressOnceSeen, traineeWith, walk } from './app';

const app = appForWalks();

walk(
  'a sentence becomes a meal, a recipe found by filter is eaten once, and a past day is looked at',
  async () => {
    const trainee = traineeWith('trained');
    const before = trainee.meals.length;
    const page = await app.open('/nutrition', { trainee, reducedMotion: 'reduce' });
    // The patterns end in a space after the number, so that 260 is not found in 2600.
    const total = (reading: RegExp) => page.getByLabel(reading).waitFor();
    const press = (testId: string) => page.getByTestId(testId).click();
    const tile = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
    await total(/^סך הקלוריות, 0 /);
    await isAccessible(page);

    await page.getByTestId('meal-composer').fill('שתי ביצים ופרוסת לחם');
    // One answer is lost after the sentence is sent. Had the repeat logged it again, the total
    // would be 520 and not 260.
    app.arm({ procedure: 'nutrition.enqueueMeal', effect: { kind: 'loseAnswer' }, times: 1 });
    await page.getByRole('button', { name: t('app:nutrition.capture.sendShots') }).click();
    await page.getByTestId('nutrition-reading-tile').waitFor();
    await tile('ביצים').waitFor();
    await total(/^סך הקלוריות, 260 /);

    // The second way stands aside at first. A real click might scroll it into place by itself, and open it at once.
    await page.getByTestId('nutrition-way-ideas').dispatchEvent('click');
    await press('nutrition-way-ideas');
    await page.getByTestId('meal-idea').first().waitFor();
    await isAccessible(page);
    await page.getByRole('link', { name: t('today:suggestions.allRecipes') }).click();
    await page.getByRole('button', { name: t('app:mealDiscovery.filters.title') }).click();
    await page.getByText(t('app:mealDiscovery.filters.kosherClasses.dairy')).click();
    // The label carries the count, so this also checks that the dairy filter leaves three recipes.
    await page
      .getByRole('button', { name: t('app:mealDiscovery.filters.showResults', { count: 3 }) })
      .click();
    await page.getByRole('button', { name: /^טוסט/ }).click();
    app.arm({ procedure: 'mealDiscovery.consume', effect: { kind: 'loseAnswer' }, times: 1 });
    await press('recipe-eat');
    await page.waitForURL('**/logged-meal**');
    // One meal came from the sentence and one from the recipe. A repeat after the lost answer must
    // not add a third.
    assert.equal(trainee.meals.length, before + 2);

    // Loaded anew, the page has to show both meals: 590 is the earlier 260 and 330 for the toast.
    await page.goto('/nutrition');
    await tile('טוסט').waitFor();
    await total(/^סך הקלוריות, 590 /);
    await page.getByRole('button', { name: t('ui:dateNav.day.previous') }).click();
    // The tile of the past day is awaited first, or the count below could still be taken on
    // today's page.
    await tile('חביתה').waitFor();
    assert.equal(
      await page.getByRole('button', { name: t('app:nutrition.capture.photographMeal') }).count(),
      0,
    );
    await press('nutrition-way-today');
    await tile('טוסט').waitFor();

    // What the quick actions add is of today, and so is the page that one comes back to.
    await page.getByRole('button', { name: t('ui:dateNav.day.previous') }).click();
    await tile('חביתה').waitFor();
    await page.getByRole('button', { name: t('app:shell.quickActions.open') }).click();
    await pressOnceSeen(page.getByRole('menuitem', { name: t('app:nutrition.myMeals.title') }));
    await page.getByRole('button', { name: t('common:actions.back') }).click();
    await tile('טוסט').waitFor();
  },
);
