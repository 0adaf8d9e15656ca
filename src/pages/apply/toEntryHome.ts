import { rootStore } from 'kovan-state/rootStore';

const openedFor = () => (rootStore.nav.topRoute?.params as { stadiumId?: number } | undefined)?.stadiumId;

/** From a page that follows an application, back to the home that lies below it, or to a new one. */
export function toEntryHome(stadiumId = openedFor()) {
  const { nav } = rootStore;
  if (nav.isSingleStack) nav.reset('IntroIndexUnEntryPage', { stadiumId });
  else nav.goBack();
}

/** "提交时间：2026-05-13 10:17:00" */
export const linesOf = (dates: { label: string; value: string }[] = []) =>
  dates.map(({ label, value }) => `${label}：${value}`);
