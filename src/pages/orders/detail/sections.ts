import type { ApiRowClick, BillDetailSection } from '@/stores/orders/detailTypes';

export const sectionOf = (sections: BillDetailSection[], kind: string) =>
  sections.find((section) => section.class === kind);

export const titleOf = (sections: BillDetailSection[]) =>
  String(sectionOf(sections, 'title')?.items?.[0]?.value ?? '');

/** The server tells it by its words only. */
export const isCancelled = (sections: BillDetailSection[]) =>
  Boolean(sectionOf(sections, 'status')?.status?.name?.includes('取消'));

/** The sections of each card: the order's number shares that of the status above it. */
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

/** The key "-" begins a new row of buttons. */
export function buttonRowsOf(data: BillDetailSection['items']): ButtonClick[][] {
  const rows: ButtonClick[][] = [[]];
  for (const { click } of data ?? []) {
    if (click?.key === '-') rows.push([]);
    else if (isButton(click)) rows.at(-1)?.push(click);
  }
  return rows.filter((row) => row.length);
}

const steps = ['offline', 'close', 'start'] as const;

/** The button that stands out, of those that can be pressed: collecting the money, ending what runs, beginning. */
export const nextStepOf = (rows: ButtonClick[][]) =>
  steps.find((step) => rows.flat().some(({ key, disable }) => key === step && !disable));
