import { useIsFocused } from '@react-navigation/native';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useEffect } from 'react';

const statement = 'AccountTobeSettledNew';

/**
 * For a page that confirms a transfer. After a reload, by a link or with another venue there is no statement that
 * has passed the check: the page then gives way to the statement's own.
 */
export function useCheckedStatement(isNeeded = true): boolean {
  const { canSettlement, nav } = rootStore;
  const isMissing = isNeeded && !canSettlement.isChecked;
  const mustLeave = useIsFocused() && isMissing && currentScope().venue > 0;
  useEffect(() => {
    if (!mustLeave) return;
    nav.goBack();
    nav.navigate(statement);
  }, [mustLeave]);
  return !isMissing;
}
