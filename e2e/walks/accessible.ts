import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import type { AxeResults, RunOptions } from 'axe-core';
import type { Page } from 'playwright-core';

const AXE = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');

const OPTIONS: RunOptions = {
  // Where a label is cut short to be seen, such as a weekday's letter, it is whole to be heard.
  rules: { 'label-content-name-mismatch': { enabled: false } },
};

/** The colours of texts over pictures, which the rules don't see. */
const OVER_PICTURES = /text-(?:brand-gradient|artwork|media-chrome)-foreground/;

/** What a browser's accessibility rules hold against the page: rule, element and reason of each fault. */
async function accessFaults(page: Page): Promise<string[]> {
  await page.evaluate(AXE);
  const { violations } = await page.evaluate<AxeResults>(`axe.run(${JSON.stringify(OPTIONS)})`);
  return violations.flatMap(({ id, nodes }) =>
    nodes
      .filter(({ html }) => id !== 'color-contrast' || !OVER_PICTURES.test(html))
      .map(({ html, failureSummary }) => `${id}: ${html.slice(0, 300)}\n${failureSummary}`),
  );
}

/** What is about to leave the screen, as the splash is, lies outside the page's landmarks until it has gone. */
const LOOKS = 10;
const LOOK_AGAIN_MS = 1000;

/** The screen serves those who see or hear differently. */
export async function isAccessible(page: Page): Promise<void> {
  let faults = await accessFaults(page);
  for (let looks = 1; faults.length > 0 && looks < LOOKS; looks++) {
    await page.waitForTimeout(LOOK_AGAIN_MS);
    faults = await accessFaults(page);
  }
  assert.deepEqual(faults, []);
}
