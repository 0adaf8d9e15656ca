import type { DayIncome } from '@/stores/finance/incomeTypes';

const daysInView = 8;

/**
 * Returns the values, the width and the scale for a chart of daily income. `visibleWidth` is in design units.
 */
export function dayPoints(days: DayIncome[], visibleWidth: number) {
  const values = days.map(({ value }) => Number(value) || 0);
  return {
    values,
    width: Math.max(visibleWidth, Math.ceil((days.length / daysInView) * visibleWidth)),
    // Includes losses in the scale, or they would be drawn outside the chart.
    domain: [Math.min(0, ...values) * 1.5, Math.max(0, ...values) * 1.5] as const,
    labelOf: (value: number, index: number) =>
      value && value !== values[index - 1] ? String(value) : undefined,
  };
}
