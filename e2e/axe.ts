import { readFileSync } from 'node:fs';
import { expect, type Page } from '@playwright/test';
import type * as Axe from 'axe-core';

const source = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');

/**
 * Returns the page's serious accessibility violations. The checker stays loaded in the page, so later checks
 * are faster.
 */
async function findViolations(page: Page, excludedSelector?: string) {
  if (!(await page.evaluate(() => 'axe' in globalThis))) await page.evaluate(source);
  return page.evaluate(async (excluded) => {
    const { axe } = globalThis as unknown as { axe: typeof Axe };
    const context = excluded ? { exclude: [excluded] } : document;
    const { violations } = await axe.run(context, { resultTypes: ['violations'] });
    return violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .flatMap(({ id, nodes }) =>
        nodes.map(({ html, failureSummary }) => `${id}: ${html} ${failureSummary}`),
      );
  }, excludedSelector);
}

/** Expects no serious accessibility violations. Retries, since elements may still be fading in. */
export const expectAccessible = (page: Page, excludedSelector?: string) =>
  expect.poll(() => findViolations(page, excludedSelector), { timeout: 45_000 }).toEqual([]);
