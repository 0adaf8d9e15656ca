import { type PagedList, RefreshView, type RefreshViewProps } from 'kovan-component/list/RefreshView';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { reloadUser } from '@/stores/accounts/profile';
import { type TradeLogRow, tradeService } from '@/stores/payments/tradeService';
import { addMyAccountPlatformBalance } from '@/stores/payments/walletRefresh';
import { TradeLogItem } from './TradeLogItem';

interface TradeLogListProps extends Pick<RefreshViewProps<TradeLogRow>, 'renderHeader'> {
  /** Payment channel whose transactions to show, or all channels if omitted. A change reloads the list. */
  channel?: string;
  /** Called whenever the list requests a page of transactions, to reload what the screen shows above them. */
  onRequest?: () => unknown;
}

/**
 * The transactions of the signed-in person. Whenever the list requests a page of them, the wallet's balance
 * reloads, too.
 */
export const TradeLogList = observer(({ channel, onRequest, ...list }: TradeLogListProps) => {
  const { user, venue } = currentScope();
  const query = { user_id: user, stadium_id: venue, channel };
  const listRef = useRef<PagedList<TradeLogRow>>(undefined);
  useEffect(() => addMyAccountPlatformBalance(() => listRef.current?.onHeaderRefresh()), []);

  function load(page: number) {
    // Load nothing: the manager has just signed out, and the screen is about to close.
    if (!user) return;
    reloadUser();
    onRequest?.();
    return tradeService.getTradeList({ ...query, page });
  }

  return (
    <RefreshView<TradeLogRow>
      flex
      {...list}
      getRef={(rows) => (listRef.current = rows)}
      queryKey={query}
      api={load}
      beforeMap={(page) => (Array.isArray(page) ? page : (page?.data ?? []))}
      empty="暂无账单信息"
      contentStyle={styles.pb24}
      renderItem={({ item, index, list: rows }) => (
        <TradeLogItem item={item} isFirst={index === 0} isLast={index === rows.length - 1} />
      )}
    />
  );
});
