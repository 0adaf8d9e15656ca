import type { ApiRowClick, BillDetailSection } from '@/stores/orders/detailTypes';

export const sectionOf = (sections: BillDetailSection[], kind: string) =>
  sections.find((section) => section.class === kind);

export const titleOf = (sections: BillDetailSection[]) =>
  String(sectionOf(sections, 'title')?.items?.[0]?.value ?? '');

/** Whether the order is cancelled. The server only says so in the text of the status. */
export const isCancelled = (sections: BillDetailSection[]) =>
  Boolean(sectionOf(sections, 'status')?.status?.name?.includes('取消'));

/** Puts each section on a card of its own. Only the order's number shares a card with the status above it. */
export function cardsOf(sections: BillDetailSection[]): BillDetailSection[][] {
  const cards: BillDetailSection[][] = [];
  for (const section of sections) {
    const last = cards.at(-1);
    if (section.class === 'bill' && last?.at(-1)?.class === 'status') last.push(section);
    else cards.push([section]);
  }
  return cards;
}

const buttonKeys = ['cancel', 'offline', 'start', 'close', 'talk', 'scan', 'share'] as const;

export type ButtonClick = ApiRowClick & { key: (typeof buttonKeys)[number] };

const isButton = (click?: ApiRowClick | null): click is ButtonClick =>
  buttonKeys.some((key) => key === click?.key);

/** Returns the buttons row by row. The key "-" starts a new row. */
export function buttonRowsOf(data: BillDetailSection['items']): ButtonClick[][] {
  const rows: ButtonClick[][] = [[]];
  for (const { click } of data ?? []) {
    if (click?.key === '-') rows.push([]);
    else if (isButton(click)) rows.at(-1)?.push(click);
  }
  return rows.filter((row) => row.length);
}

const highlightPriority = ['offline', 'close', 'start'] as const;

/**
 * Returns the key of the button to highlight: the first in `highlightPriority` that is enabled. Collecting
 * the money comes first, then closing the courts, then opening them.
 */
export const highlightedActionOf = (rows: ButtonClick[][]) =>
  highlightPriority.find((step) => rows.flat().some(({ key, disable }) => key === step && !disable));
