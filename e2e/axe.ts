import AxeBuilder from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

/** No serious fault for readers, keys or eyes. What is still fading in is looked at again. */
export async function expectAccessible(page: Page, without?: string) {
  const faults = async () => {
    const axe = new AxeBuilder({ page });
    const { violations } = await (without ? axe.exclude(without) : axe).analyze();
    return violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .flatMap(({ id, nodes }) =>
        nodes.map(({ html, failureSummary }) => `${id}: ${html} ${failureSummary}`),
      );
  };
  await expect.poll(faults, { timeout: 45_000 }).toEqual([]);
}
