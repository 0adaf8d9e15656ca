import { BottomBar } from 'kovan-component/BottomBar';
import { Box } from 'kovan-component/Box';
import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar, Skeleton } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { useAnswer } from 'kovan-state/useAnswer';
import { createStyle } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useMemberChanges } from '@/stores/members/changes';
import type { VenueMember } from '@/stores/members/memberService';
import { vipSettingService } from '@/stores/members/vipSettingService';
import { type TradeLogRow, tradeService } from '@/stores/payments/tradeService';
import { TradeLogItemView } from '../cards/TradeLogItemView';
import { type CardEntry, UserCardCarousel } from '../cards/UserCardCarousel';
import { useMemberState } from '../useMember';
import { MemberHead } from './MemberHead';
import { TradeHead } from './TradeHead';

interface Params {
  item: VenueMember;
  has_vip_card: number;
  /** The list that it was opened from. */
  fromPage: RouteName;
}

const styles = createStyle({
  empty: { marginHorizontal: 32, borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
});

/** One member: who it is, the cards, and what has happened to their money. */
const Member = observer(function Member(screen: ScreenProps<Params>) {
  const { navigation } = screen;
  const { stadium, stadiumCMember, trade, nav } = rootStore;
  const { item, has_vip_card, fromPage } = getParams(screen);
  const [member, setMember] = useMemberState(item);
  const [lacksCard, setLacksCard] = useState(Number(has_vip_card) === 0);
  const holder = { stadium_id: currentScope().venue, user_id: member.user_id };
  const cards = useAnswer(() => vipSettingService.getVipCards(holder), [], { quiet: true });
  const rows = useRef<PagedList<TradeLogRow>>(undefined);
  const firstPages = useRef(0);

  useMemberChanges(useCallback(() => void rows.current?.pull(), []));
  useEffect(() => trade.resetType(), []);

  /** What leaves a row also changes the cards and the member's sums. When the page opens, those are fresh. */
  function load(page: number) {
    const turn = page === 1 ? ++firstPages.current : 0;
    if (turn > 1) {
      cards.reload();
      quietly(stadiumCMember.readMember(member.id, member)).then(
        (fresh) => fresh && turn === firstPages.current && setMember(fresh),
      );
    }
    return tradeService.getMemberTrades({ ...holder, ...trade.params, page, vip_id: member.id });
  }

  const held = cards.data ?? [];
  const isKnown = cards.data !== undefined;
  const cardList: CardEntry[] =
    lacksCard && isKnown
      ? [{ isSettingCard: true, stadium_id: holder.stadium_id, vip_id: member.id }, ...held]
      : held;

  const edit = () =>
    nav.navigate('StadiumInfoSettingVipAdd', { fromPage, title: '编辑会员资料', item: member });
  const spend = () =>
    nav.navigate('StadiumInfoSettingVipAddTradeLog', {
      member,
      cardList: held.filter(({ balance }) => balance > 0),
    });
  // Without the cards, the money would be taken off none of them.
  const bar = stadium.is_online && Number(member.balance) > 0 && (
    <BottomBar text="＋ 添加线下消费记录" disabled={!isKnown} onPress={spend} />
  );

  return (
    <SafeView bottomBar={bar}>
      <RefreshView<TradeLogRow>
        flex
        question={trade.params.channel}
        getRef={(list) => (rows.current = list)}
        api={load}
        beforeMap={(page) => page?.data ?? []}
        contentStyle={styles.pb24}
        renderHeader={
          <>
            <MemberHead member={member} onEdit={edit} />
            {cards.failure && (
              <FailureBar text={cards.failure.message} onRetry={cards.reload} style={styles.mb16} />
            )}
            {!isKnown && !cards.failure && <Skeleton width={686} height={340} style={styles.mlr32} />}
            <UserCardCarousel {...{ cardList, member, navigation }} onCardSet={() => setLacksCard(false)} />
            <TradeHead member={member} />
          </>
        }
        renderEmpty={
          <Box center color="white" height={240} style={styles.empty}>
            <Text size={32} color="text2">
              暂无账单记录
            </Text>
          </Box>
        }
        renderItem={({ item: row, index, list }) => (
          <Box style={styles.plr32}>
            <TradeLogItemView item={row} isLastItem={index === list.length - 1} member={member} />
          </Box>
        )}
      />
    </SafeView>
  );
});

/** A way that returns to this page with somebody else keeps nothing of the former member. */
export default function MemberPage(screen: ScreenProps<Params>) {
  return <Member key={getParams(screen).item?.id} {...screen} />;
}
