import { readFileSync } from 'node:fs';
import { expect, type Page } from '@playwright/test';
import type * as Axe from 'axe-core';

const source = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');

/** Serious faults for readers, keys or eyes. The checker stays in the page, which makes the next look a quick one. */
async function faultsOf(page: Page, without?: string) {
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
  }, without);
}

/** No such fault. What is still fading in is looked at again. */
export const expectAccessible = (page: Page, without?: string) =>
  expect.poll(() => faultsOf(page, without), { timeout: 45_000 }).toEqual([]);
