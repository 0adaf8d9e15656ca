import { Box } from 'kovan-component/Box';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef } from 'react';
import { useOwnChannel } from '@/components/list/tradeMenu';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { memberEvent } from '@/stores/members/changes';
import type { VenueMember } from '@/stores/members/memberService';
import type { TradeLogRow, TradePage } from '@/stores/payments/tradeService';
import { TradeLogItemView } from '../cards/TradeLogItemView';
import { type Costs, TradeHead } from './TradeHead';

interface PersonTradesProps {
  person: VenueMember;
  costs: Costs;
  /** Loads one page of transactions, filtered by the chosen payment channel. */
  loadPage: (query: { page: number; channel?: string }) => Promise<{ data: TradePage }>;
  /**
   * Reloads the rest of the page, such as the amounts that the person has spent, because every new
   * transaction changes them. Called when the list of transactions reloads, but not when the page opens:
   * everything has only just been loaded then.
   */
  onReload: () => unknown;
  /** Shown above the transactions, and scrolls with them. */
  children: ReactNode;
}

const styles = createStyle({
  empty: { marginHorizontal: 16, borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
});

/** The list of a person's transactions at the venue, below the other content of the page. */
export const PersonTrades = observer(({ person, costs, loadPage, onReload, children }: PersonTradesProps) => {
  const { trade } = rootStore;
  const isOpen = useRef(false);
  const getRef = useReloadOn(memberEvent);
  useOwnChannel();

  function load(page: number) {
    if (page === 1 && isOpen.current) onReload();
    isOpen.current = true;
    return loadPage({ ...trade.params, page });
  }

  return (
    <RefreshView<TradeLogRow>
      flex
      queryKey={[person.user_id, trade.params.channel]}
      getRef={getRef}
      api={load}
      beforeMap={(page) => page?.data ?? []}
      contentStyle={styles.pb24}
      renderHeader={
        <>
          {children}
          <TradeHead costs={costs} />
        </>
      }
      renderEmpty={
        <Box center color="white" height={240} style={styles.empty}>
          <Text size={32} color="text2">
            暂无账单记录
          </Text>
        </Box>
      }
      renderItem={({ item, index, list }) => (
        <Box style={styles.plr16}>
          <TradeLogItemView item={item} isLastItem={index === list.length - 1} member={person} />
        </Box>
      )}
    />
  );
});
