import { Center, Row } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { Text } from 'kovan-component/text';
import { ifSameVenue } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { useState } from 'react';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { memberEvent } from '@/stores/members/changes';
import type { VenueMember } from '@/stores/members/memberService';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { type TradeLogRow, tradeService } from '@/stores/payments/tradeService';
import { venueIdOf } from '@/stores/venueParams';
import { TradeLogItemView } from './TradeLogItemView';

interface CardTradeLogProps {
  card: MemberCard;
  member: VenueMember;
}

const styles = createStyle({
  page: { paddingHorizontal: 16, paddingVertical: 24 },
  totals: {
    columnGap: 24,
    paddingHorizontal: 32,
    paddingTop: 24,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
  },
  empty: { borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
});

/** The transaction history of a card, below the totals spent with it. */
export function CardTradeLogTab({ card, member }: CardTradeLogProps) {
  // Reload whenever the member's data changes, because each change to the card adds a row.
  const getRef = useReloadOn(memberEvent);
  const [costs, setCosts] = useState<{ all_cost?: number; monthly_cost?: number }>();

  function load(page: number) {
    const about = {
      stadium_id: venueIdOf(member),
      user_id: card.user_id ?? member.user_id,
      card_id: card.id,
    };
    if (page === 1)
      ignoreFailure(ifSameVenue(tradeService.postCardCosts(about)).then(({ data }) => setCosts(data ?? {})));
    const noFilter = { start: '', end: '', channel: '' };
    return tradeService.getMemberTrades({ ...about, ...noFilter, page, vip_id: member.id });
  }

  const yuan = (fen?: number) => (costs ? toYuanWithFen(fen) : '--');
  return (
    <RefreshView<TradeLogRow>
      flex
      queryKey={card.id}
      getRef={getRef}
      api={load}
      beforeMap={(page) => page?.data ?? []}
      contentStyle={styles.page}
      renderHeader={
        <Row wrap right color="white" style={[styles.totals, styles.pb16]}>
          <Text size={26} color="text2">
            累计消费: ¥{yuan(costs?.all_cost)}
          </Text>
          <Text size={26} color="text2">
            本月消费: ¥{yuan(costs?.monthly_cost)}
          </Text>
        </Row>
      }
      renderEmpty={
        <Center color="white" height={400} style={styles.empty}>
          <Text size={36} color="text2">
            暂无账单记录
          </Text>
        </Center>
      }
      renderItem={({ item, index, list: rows }) => (
        <TradeLogItemView item={item} isLastItem={index === rows.length - 1} member={member} />
      )}
    />
  );
}
