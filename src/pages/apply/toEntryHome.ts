import { rootStore } from 'kovan-state/rootStore';

const topRouteStadiumId = () =>
  (rootStore.nav.topRoute?.params as { stadiumId?: number } | undefined)?.stadiumId;

/**
 * Leaves a page that follows the submission of a venue's application. Goes back to `EntryHomePage`, or opens
 * it if there is no screen below.
 */
export function toEntryHome(stadiumId = topRouteStadiumId()) {
  const { nav } = rootStore;
  if (nav.isSingleStack) nav.reset('IntroIndexUnEntryPage', { stadiumId });
  else nav.goBack();
}

/** Returns a line such as "提交时间：2026-05-13 10:17:00" for each date. */
export const linesOf = (dates: { label: string; value: string }[] = []) =>
  dates.map(({ label, value }) => `${label}：${value}`);
