import type { Page } from 'playwright-core';
import { t } from '@/session/i18n/t';
import { pressOnceSeen, startApp, traineeWith } from './walks/app';

/** A phone of few means. */
const SLOWER = 4;
const SETS = 9;

const PILL = 'focus-set-primary';
const EMPTY = 'empty-button';
const LOG_SET = t('training:session.focus.logSet');

/** Runs in the page: how long after the finger has left a button the browser shows what came of it. */
function pressedUntilPainted(name: string): Promise<number> {
  const button = document.querySelector(`[data-testid="${name}"]`) as Element;
  return new Promise((painted) => {
    let changedAt = Number.POSITIVE_INFINITY;
    const change = new MutationObserver(() => {
      changedAt = performance.now();
      change.disconnect();
    });
    change.observe(button, { attributeFilter: ['aria-label'] });
    const press = new PerformanceObserver((entries) => {
      const click = entries.getEntriesByName('click')[0];
      if (!click) return;
      press.disconnect();
      // A button that changes only after that picture has answered nobody yet.
      painted(Math.max(click.duration, changedAt - click.startTime));
    });
    press.observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
  });
}

/** Runs in the page: a button beside the app that only gets another name and colour. */
function addEmptyButton(name: string): void {
  const button = document.createElement('button');
  button.dataset.testid = name;
  button.style.cssText = 'position: fixed; top: 0; left: 0; width: 60px; height: 60px; z-index: 9999';
  button.onclick = () => {
    button.ariaLabel = String(performance.now());
    button.style.background = button.style.background === 'red' ? 'blue' : 'red';
  };
  document.body.append(button);
}

async function timePress(page: Page, name: string): Promise<number> {
  // What the last press left to do, and the time in which a second one counts as a slip.
  await page.waitForTimeout(1500);
  const [took] = await Promise.all([page.evaluate(pressedUntilPainted, name), page.getByTestId(name).tap()]);
  return took;
}

/** Presses that log a set in a running workout, and empty ones in the same page, each in ms until it is painted. */
export async function timeLogPresses(): Promise<{ log: number[]; empty: number[] }> {
  const app = await startApp();
  const times = { log: [] as number[], empty: [] as number[] };
  try {
    const trainee = traineeWith('trained', 'runningWorkout');
    // The tab lies under the workout and follows it, as it does for whoever trains.
    const page = await app.open('/training', { trainee });
    await page.getByTestId('lobby-live-resume').tap();
    await pressOnceSeen(page.getByTestId('focus-timer-skip'));
    await page.getByTestId('focus-warmup-card').waitFor({ state: 'detached' });
    await page.evaluate(addEmptyButton, EMPTY);
    const processor = await page.context().newCDPSession(page);
    await processor.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });

    while (times.log.length < SETS) {
      const logs = (await page.getByTestId(PILL).getAttribute('aria-label')) === LOG_SET;
      const took = await timePress(page, PILL);
      if (!logs) continue;
      times.log.push(took);
      times.empty.push(await timePress(page, EMPTY));
    }
  } finally {
    await app.stop();
  }
  return times;
}
