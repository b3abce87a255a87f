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

/** What is about to leave the screen may lie outside the page's landmarks for a moment. */
const SETTLING_MS = 2000;

/** The screen serves those who see or hear differently. */
export async function isAccessible(page: Page): Promise<void> {
  const faults = await accessFaults(page);
  if (faults.length === 0) return;
  await page.waitForTimeout(SETTLING_MS);
  assert.deepEqual(await accessFaults(page), []);
}
