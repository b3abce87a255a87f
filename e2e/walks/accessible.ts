import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import type { AxeResults, RunOptions } from 'axe-core';
import type { Page } from 'playwright-core';

const AXE = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');

const OPTIONS: RunOptions = {
  // Where a label is cut short to be seen, such as a weekday's letter, it is whole to be heard.
  rules: { 'label-content-name-mismatch': { enabled: false } },
};

/** What a browser's accessibility rules hold against the page: rule, element and reason of each fault. */
export async function accessFaults(page: Page): Promise<string[]> {
  await page.evaluate(AXE);
  const { violations } = await page.evaluate<AxeResults>(`axe.run(${JSON.stringify(OPTIONS)})`);
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id}: ${html.slice(0, 300)}\n${failureSummary}`),
  );
}

/** The screen serves those who see or hear differently. Ask where a walk stands still. */
export const isAccessible = async (page: Page) => assert.deepEqual(await accessFaults(page), []);
