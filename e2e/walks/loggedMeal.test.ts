/*
 * Drives the page of one logged meal in a browser and checks what it shows against the trainee
 * object that this process holds. The walks share one app, but each makes its own trainee, whose
 * meals change as the page is used. In the long walk the steps build on each other: the count, the
 * grams, the correction and the rating need the meal in place, and the refused delete comes last
 * because it leaves the page.
 */
import assert from 'node:assert/strict';
import { t } from '@/session/i18n/t';
import { isAccessible } from './accessible';
import { appForWalks, fingerOn, placeOf, pressOnceSeen, traineeWith, walk } from './app';

const app = appForWalks();

walk(
  'a meal is corrected by thumb and by a sentence, rated, halved, and comes back when it can not be deleted',
  async () => {
    const trainee = traineeWith('trained', 'mealsToday');
    // Finds the meal with a photographed item anew at each call, so that a check made after a save
    // reads the state of that moment, not an earlier object.
    const plate = () => {
      const logged = trainee.meals.find(({ meal }) => meal.items.some(({ photo }) => photo));
      assert.ok(logged);
      return logged.meal;
    };
    const page = await app.open(`/logged-meal?mealId=${plate().id}`, {
      trainee,
      reducedMotion: 'reduce',
      slowdown: 4,
    });
    const press = (testId: string) => page.getByTestId(testId).click();
    const toast = (text: string) => page.getByText(text).first().waitFor();
    await page.getByTestId('meal-values').waitFor();
    await isAccessible(page);

    await page.getByRole('button', { name: /^3 עגבניות/ }).click();
    await press('meal-item-count-increment');
    await press('meal-item-finish');
    await page.getByRole('button', { name: /^4 עגבניות/ }).waitFor();

    await page.getByRole('button', { name: /^אורז לבן/ }).click();
    const ruler = await placeOf(page.getByTestId('meal-ruler'));
    const scrolled = () => page.getByTestId('meal-ruler-scroll').evaluate(({ scrollLeft }) => scrollLeft);
    // The position is read before the ruler is set going, and the loop ends once scrollLeft
    // differs. The finger thus comes down on a ruler that has begun to run.
    const before = await scrolled();
    await press('meal-item-more');
    while ((await scrolled()) === before) await page.waitForTimeout(50);
    const finger = await fingerOn(page);
    const onRuler = (x: number) => ({ x: ruler.x + x, y: ruler.y + 30 });
    await finger.press(onRuler(250));
    // From 250 to 140 the finger goes 110 pixels to the left in several moves, which raises the
    // amount.
    for (const x of [230, 200, 170, 140]) await finger.move(onRuler(x));
    // Pressed while the ruler may still run: what is saved is where it stops.
    await finger.lift();
    await press('meal-item-finish');
    await toast(t('app:loggedMeal.item.saved', { name: 'אורז לבן' }));
    // A missing item counts as 0 and fails the check below, as would 183, which is no multiple of
    // 5.
    const grams = plate().items[1]?.grams ?? 0;
    assert.ok(grams > 180 && grams % 5 === 0, `the ruler was moved to ${grams}`);

    await page.getByTestId('meal-correction').fill('בלי אורז');
    await press('meal-correction-send');
    await toast(t('app:loggedMeal.corrected'));
    // The toast alone would not show that the rice has left the list.
    await page.getByRole('button', { name: /^אורז לבן/ }).waitFor({ state: 'detached' });

    await press('meal-rate');
    await press('rating-loved');
    await press('rating-reply-satisfied');
    await press('rating-reply-0.5');
    await press('rating-finish');
    await toast(t('app:loggedMeal.feeling.portionSaved'));
    assert.equal(plate().aftermath?.portionEaten, 0.5);

    const { name } = plate();
    // Armed before the delete is confirmed. The page goes to the nutrition tab all the same, and
    // the refusal must then bring the meal's name back there.
    app.arm({
      procedure: 'nutrition.deleteMeal',
      effect: { kind: 'fail', status: 500, code: 'INTERNAL' },
    });
    await page.getByRole('button', { name: t('app:loggedMeal.menuLabel') }).click();
    await press('overflow-menu-item-delete');
    await pressOnceSeen(page.getByTestId('dialog-confirm'));
    await page.waitForURL('**/nutrition');
    await toast(t('app:loggedMeal.deleteFailed'));
    await page.getByText(name).first().waitFor();
  },
);

walk('a sheet takes along what is still leaving it', async () => {
  const trainee = traineeWith('trained', 'mealsToday');
  const page = await app.open(`/logged-meal?mealId=${trainee.meals[0]?.meal.id}`, { trainee });
  await page.getByTestId('meal-rate').click();
  // Not awaited here: the promise settles after the sheet has gone, and the click that closes it
  // comes next.
  const facesLeft = page.getByTestId('rating-loved').evaluate(
    (face) =>
      new Promise<number>((resolve) => {
        const sheet = face.closest('[role="dialog"]');
        new MutationObserver(() => {
          if (sheet?.isConnected) return;
          // Counting waits for a later task, so that what is removed along with the sheet has gone
          // by then.
          setTimeout(() => resolve(document.querySelectorAll('[data-testid="rating-loved"]').length));
        }).observe(document.body, { childList: true, subtree: true });
      }),
  );
  await page.getByTestId('rating-later').click();
  assert.equal(await facesLeft, 0);
});
