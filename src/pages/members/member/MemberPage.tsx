import { BottomBar } from 'kovan-component/BottomBar';
import { SafeView } from 'kovan-component/SafeView';
import { FailureBar, Skeleton } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { useAnswer } from 'kovan-state/useAnswer';
import { styles } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import type { VenueMember } from '@/stores/members/memberService';
import { vipSettingService } from '@/stores/members/vipSettingService';
import { venueOf } from '@/stores/ofVenue';
import { tradeService } from '@/stores/payments/tradeService';
import { type CardEntry, UserCardCarousel } from '../cards/UserCardCarousel';
import { useMemberState } from '../useMember';
import { MemberHead } from './MemberHead';
import { PersonTrades } from './PersonTrades';

export interface MemberParams {
  item?: VenueMember;
  has_vip_card?: number;
  /** The list that it was opened from. */
  fromPage?: RouteName;
}

/** One member: who it is, the cards, and what has happened to their money. */
const Member = observer(function Member(screen: ScreenProps<'StadiumInfoSettingVipInfo'>) {
  const { navigation } = screen;
  const { stadium, stadiumCMember, nav } = rootStore;
  const { item, has_vip_card, fromPage } = getParams(screen);
  const [member, setMember] = useMemberState(item);
  const heldAtFirst = useRef<number>(undefined);
  const holder = { stadium_id: venueOf(member), user_id: member.user_id };
  const cards = useAnswer(() => vipSettingService.getVipCards(holder), [member.user_id], { quiet: true });
  const rereads = useRef(0);

  function reread() {
    const turn = ++rereads.current;
    cards.reload();
    quietly(stadiumCMember.readMember(member.id, member)).then(
      (fresh) => fresh && turn === rereads.current && setMember(fresh),
    );
  }

  const held = cards.data ?? [];
  const isKnown = cards.data !== undefined;
  if (isKnown) heldAtFirst.current ??= held.length;
  const lacksCard = Number(has_vip_card) === 0 && held.length <= Number(heldAtFirst.current);
  const cardList: CardEntry[] =
    lacksCard && isKnown
      ? [{ isSettingCard: true, stadium_id: holder.stadium_id, vip_id: member.id }, ...held]
      : held;

  const edit = () => nav.open('StadiumInfoSettingVipAdd', { fromPage, title: '编辑会员资料', item: member });
  const spend = () =>
    nav.open('StadiumInfoSettingVipAddTradeLog', {
      member,
      cardList: held.filter(({ balance }) => balance > 0),
    });
  // Without the cards, the money would be taken off none of them.
  const bar = stadium.hasOpened && Number(member.balance) > 0 && (
    <BottomBar text="＋ 添加线下消费记录" disabled={!isKnown} onPress={spend} />
  );

  return (
    <SafeView bottomBar={bar}>
      <PersonTrades
        person={member}
        costs={{ 累计消费: member.all_cost ?? 0, 本月消费: member.monthly_cost ?? 0 }}
        ask={(query) => tradeService.getMemberTrades({ ...holder, ...query, vip_id: member.id })}
        onReload={reread}
      >
        <MemberHead member={member} onEdit={edit} />
        <FailureBar text={cards.failure?.message} onRetry={cards.reload} style={styles.mb16} />
        {!isKnown && !cards.failure && <Skeleton width={718} height={340} style={styles.mlr16} />}
        <UserCardCarousel cardList={cardList} member={member} navigation={navigation} />
      </PersonTrades>
    </SafeView>
  );
});

/** A way that returns to this page with somebody else keeps nothing of the former member. */
export default function MemberPage(screen: ScreenProps<'StadiumInfoSettingVipInfo'>) {
  return <Member key={getParams(screen).item?.id} {...screen} />;
}
