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
  /** All of them without one. With another channel the list begins anew. */
  channel?: string;
  /** With every page, for what the screen shows above the rows. */
  onRequest?: () => unknown;
}

/** The trades of the person who is signed in. The wallet's figures are read anew with each page. */
export const TradeLogList = observer(({ channel, onRequest, ...list }: TradeLogListProps) => {
  const { user, venue } = currentScope();
  const query = { user_id: user, stadium_id: venue, channel };
  const paged = useRef<PagedList<TradeLogRow>>(undefined);
  useEffect(() => addMyAccountPlatformBalance(() => paged.current?.onHeaderRefresh()), []);

  function load(page: number) {
    // Nobody any more is a sign-out: the screen is about to go.
    if (!user) return;
    reloadUser();
    onRequest?.();
    return tradeService.getTradeList({ ...query, page });
  }

  return (
    <RefreshView<TradeLogRow>
      flex
      {...list}
      getRef={(rows) => (paged.current = rows)}
      question={query}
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
