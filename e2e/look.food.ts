/*
 * Walks the running app as a trainee and saves pictures of the progress page, the nutrition page
 * and a logged meal to /tmp. The steps build on each other: the meal is typed and sent before it
 * can be opened.
 */
import { startApp, traineeWith } from './walks/app';
async function main() {
  const app = await startApp();
  // The name ends up in the picture files, so another entry needs its own or it overwrites these.
  for (const [name, opts] of [['dark', { colorScheme: 'dark', viewport: { width: 320, height: 700 } }]] as const) {
    const trainee = traineeWith('joined');
    const { weigh } = await import('../service/areas/body/body');
    // Leaves exactly one weigh-in, of 70, before the page opens.
    trainee.weighIns = []; weigh(trainee, 'first', 70);
    const page = await app.open('/progress', { trainee, reducedMotion: 'reduce', ...(opts as object) });
    await page.waitForTimeout(6000);
    await page.screenshot({ path: `/tmp/shot-progress-${name}.png` });
    await page.mouse.move(150, 500); await page.mouse.wheel(0, 700); await page.waitForTimeout(1500);
    await page.screenshot({ path: `/tmp/shot-progress2-${name}.png` });
    await page.goto('/nutrition'); 
    await page.getByTestId('meal-composer').fill('פסטה פסטו עם סלט יווני וממולאים');
    // Finds the button by label or test id; first() is needed as both may match. If the click
    // fails, Enter sends the meal.
    await page.getByRole('button', { name: 'לשלוח' }).or(page.getByTestId('meal-composer-send')).first().click().catch(() => page.keyboard.press('Enter'));
    await page.waitForTimeout(7000);
    await page.screenshot({ path: `/tmp/shot-nutrition-${name}.png` });
    console.log(JSON.stringify(trainee.meals.map((m) => m.meal.name)));
    await page.getByRole('button', { name: /^פסטה/ }).first().click();
    await page.waitForTimeout(3000);
    await page.screenshot({ path: `/tmp/shot-meal-${name}.png` });
    await page.mouse.wheel(0, 600); await page.waitForTimeout(1000);
    await page.screenshot({ path: `/tmp/shot-meal2-${name}.png` });
  }
  await app.stop();
}
main().then(() => process.exit(0), (e) => { console.error(e); process.exit(1); });
