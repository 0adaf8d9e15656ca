import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar, Skeleton } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { useRequest } from 'kovan-state/useRequest';
import { styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import type { VenueMember } from '@/stores/members/memberService';
import { vipSettingService } from '@/stores/members/vipSettingService';
import { tradeService } from '@/stores/payments/tradeService';
import { venueIdOf } from '@/stores/venueParams';
import { type CardEntry, UserCardCarousel } from '../cards/UserCardCarousel';
import { useMemberState } from '../useMember';
import { MemberHead } from './MemberHead';
import { PersonTrades } from './PersonTrades';

export interface MemberParams {
  item?: VenueMember;
  has_vip_card?: number;
  /** Route of the list from which this page was opened. */
  fromPage?: RouteName;
}

/** A member's details, cards and transactions. */
const Member = observer(function Member(screen: ScreenProps<'StadiumInfoSettingVipInfo'>) {
  const { navigation } = screen;
  const { stadium, stadiumCMember, nav } = rootStore;
  const { item, has_vip_card, fromPage } = getParams(screen);
  const [member, setMember] = useMemberState(item);
  const initialCardCount = useRef<number>(undefined);
  const holder = { stadium_id: venueIdOf(member), user_id: member.user_id };
  const cards = useRequest(() => vipSettingService.getVipCards(holder), [member.user_id], { quiet: true });
  const lastReloadId = useRef(0);

  function reloadMember() {
    const reloadId = ++lastReloadId.current;
    cards.reload();
    ignoreFailure(stadiumCMember.readMember(member.id, member)).then(
      (fresh) => fresh && reloadId === lastReloadId.current && setMember(fresh),
    );
  }

  const loadedCards = cards.data ?? [];
  const hasLoadedCards = cards.data !== undefined;
  if (hasLoadedCards) initialCardCount.current ??= loadedCards.length;
  const lacksCard = Number(has_vip_card) === 0 && loadedCards.length <= Number(initialCardCount.current);
  const cardList: CardEntry[] =
    lacksCard && hasLoadedCards
      ? [{ isSettingCard: true, stadium_id: holder.stadium_id, vip_id: member.id }, ...loadedCards]
      : loadedCards;

  const edit = () => nav.open('StadiumInfoSettingVipAdd', { fromPage, title: '编辑会员资料', item: member });
  const addSpending = () =>
    nav.open('StadiumInfoSettingVipAddTradeLog', {
      member,
      cardList: loadedCards.filter(({ balance }) => balance > 0),
    });
  // Disabled until the member's cards are loaded: without them, the amount spent wouldn't be deducted from
  // any card.
  const bar = stadium.hasOpened && Number(member.balance) > 0 && (
    <BottomBar text="＋ 添加线下消费记录" disabled={!hasLoadedCards} onPress={addSpending} />
  );

  return (
    <SafeView bottomBar={bar}>
      <PersonTrades
        person={member}
        costs={{ 累计消费: member.all_cost ?? 0, 本月消费: member.monthly_cost ?? 0 }}
        loadPage={(query) => tradeService.getMemberTrades({ ...holder, ...query, vip_id: member.id })}
        onReload={reloadMember}
      >
        <MemberHead member={member} onEdit={edit} />
        <FailureBar text={cards.failure?.message} onRetry={cards.reload} style={styles.mb16} />
        {!hasLoadedCards && !cards.failure && <Skeleton width={718} height={340} style={styles.mlr16} />}
        <UserCardCarousel cardList={cardList} member={member} navigation={navigation} />
      </PersonTrades>
    </SafeView>
  );
});

/** Shows one member. Resets all state when the page is reused for another member. */
export default function MemberPage(screen: ScreenProps<'StadiumInfoSettingVipInfo'>) {
  return <Member key={getParams(screen).item?.id} {...screen} />;
}
