import { useIsFocused } from '@react-navigation/native';
import { Failed } from 'kovan-component/states';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useLayoutEffect } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { SettleHelpModal } from './SettleHelpModal';

/**
 * Layout shared by the pages that show the open statement, which isn't settled yet. Loads the statement when
 * the page opens, and again after an order changes, a transfer is attempted or the manager switches venues.
 */
export const StatementPage = observer(({ children }: { children: ReactNode }) => {
  const { canSettlement, dateStadium } = rootStore;
  const { failure, isOutdated, fetchInfo } = canSettlement;
  const shouldReload = useIsFocused() && isOutdated;
  const { venue } = currentScope();

  // A layout effect, so that `fetchInfo` clears the previous statement from the store before the first paint.
  useLayoutEffect(() => {
    dateStadium.refresh();
    canSettlement.fetchInfo();
  }, []);

  useEffect(() => {
    // Don't reload without a venue: the manager has signed out, and the screen is about to close.
    if (shouldReload && venue && canSettlement.isOutdated) canSettlement.fetchInfo();
  }, [shouldReload, venue]);

  return (
    <CardPage>
      {failure ? <Failed failure={failure} onRetry={fetchInfo} /> : children}
      <SettleHelpModal />
    </CardPage>
  );
});
