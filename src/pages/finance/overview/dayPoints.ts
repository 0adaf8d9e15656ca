import type { DayIncome } from '@/stores/finance/incomeTypes';

const daysInView = 8;

/** How the days are drawn where `room` units are seen at once. */
export function dayPoints(days: DayIncome[], room: number) {
  const values = days.map(({ value }) => Number(value) || 0);
  return {
    values,
    width: Math.max(room, Math.ceil((days.length / daysInView) * room)),
    // A day with a loss lies below the others, not outside the picture.
    domain: [Math.min(0, ...values) * 1.5, Math.max(0, ...values) * 1.5] as const,
    labelOf: (value: number, index: number) =>
      value && value !== values[index - 1] ? String(value) : undefined,
  };
}
