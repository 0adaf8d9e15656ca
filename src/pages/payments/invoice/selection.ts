import { useIsFocused } from '@react-navigation/native';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useEffect, useState } from 'react';
import type { SettlementRecordRow } from '@/stores/finance/types';

/** The settlement records to invoice, by id. */
export type Selection = Record<string, SettlementRecordRow>;

export const amountOf = (selection: Selection) =>
  Object.values(selection).reduce((sum, { earning }) => sum + (Number(earning) || 0), 0);

/**
 * Returns whether any settlement records of the current venue are selected. If not, for example after a page
 * reload or a venue switch, opens the page for selecting them.
 */
export function useHasRecords(ids: string[]): boolean {
  const { venue } = currentScope();
  const [initialVenue] = useState(venue);
  const hasRecords = ids.length > 0 && venue === initialVenue;
  const isLost = useIsFocused() && !hasRecords && venue > 0;
  useEffect(() => {
    if (!isLost) return;
    const { nav } = rootStore;
    if (nav.containRouter('InvoiceIndexPage')) nav.navigate('InvoiceIndexPage');
    else nav.replace('InvoiceIndexPage');
  }, [isLost]);
  return hasRecords;
}
