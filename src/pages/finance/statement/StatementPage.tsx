import { useIsFocused } from '@react-navigation/native';
import { Failed } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useLayoutEffect } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { SettleHelpModal } from './SettleHelpModal';

/** Loads the open statement when it opens, and again after a changed order, a try to transfer it or with another venue. */
export const StatementPage = observer(({ children }: { children: ReactNode }) => {
  const { canSettlement, dateStadium } = rootStore;
  const { failure, isOutdated, fetchInfo } = canSettlement;
  const isDue = useIsFocused() && isOutdated;
  const { venue } = currentScope();

  // Before the first paint: the store may still hold a former statement.
  useLayoutEffect(() => {
    dateStadium.refresh();
    canSettlement.fetchInfo();
  }, []);

  useEffect(() => {
    // No venue any more is a sign-out: the screen is about to go.
    if (isDue && venue && canSettlement.isOutdated) canSettlement.fetchInfo();
  }, [isDue, venue]);

  return (
    <CardPage>
      {failure ? <Failed failure={failure} onRetry={fetchInfo} /> : children}
      <SettleHelpModal />
    </CardPage>
  );
});
