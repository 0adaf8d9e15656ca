import { rootStore } from 'kovan-state/rootStore';

const topRouteStadiumId = () =>
  (rootStore.nav.topRoute?.params as { stadiumId?: number } | undefined)?.stadiumId;

/**
 * Closes a page that is shown after the venue's application form was submitted, and goes back to
 * `EntryHomePage`. If there is no screen below, opens `EntryHomePage` instead.
 */
export function toEntryHome(stadiumId = topRouteStadiumId()) {
  const { nav } = rootStore;
  if (nav.isSingleStack) nav.reset('IntroIndexUnEntryPage', { stadiumId });
  else nav.goBack();
}

/** Returns a line such as "提交时间：2026-05-13 10:17:00" for each date. */
export const linesOf = (dates: { label: string; value: string }[] = []) =>
  dates.map(({ label, value }) => `${label}：${value}`);
