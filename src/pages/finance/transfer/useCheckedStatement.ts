import { useIsFocused } from '@react-navigation/native';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useEffect } from 'react';

const statementRoute = 'AccountTobeSettledNew';

/**
 * Returns whether the servers have allowed the transfer that the current page confirms. If not, replaces the
 * page with the statement page, where the manager can start again. This happens if the page was reloaded or
 * opened by a link, or if the manager has switched venues. If `isNeeded` is false, always returns true.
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
