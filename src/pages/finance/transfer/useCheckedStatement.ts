import { useIsFocused } from '@react-navigation/native';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useEffect } from 'react';

const statementRoute = 'AccountTobeSettledNew';

/**
 * Returns whether the store has a statement that the servers have checked. If not, replaces the current page,
 * which confirms the transfer, with the statement page. This happens if the page was reloaded or opened by a
 * link, or if the manager has switched venues.
 */
export function useCheckedStatement(isNeeded = true): boolean {
  const { canSettlement, nav } = rootStore;
  const isMissing = isNeeded && !canSettlement.isChecked;
  const mustLeave = useIsFocused() && isMissing && currentScope().venue > 0;
  useEffect(() => {
    if (!mustLeave) return;
    nav.goBack();
    nav.navigate(statementRoute);
  }, [mustLeave]);
  return !isMissing;
}
