import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { DefaultTabBarTest } from 'kovan-component/tabs/DefaultTabBarTest';
import { Pager } from 'kovan-component/tabs/Pager';
import { usePagerPosition } from 'kovan-component/tabs/usePagerPosition';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { useState } from 'react';
import { useMemberChanges } from '@/stores/members/changes';
import { useMember } from '../useMember';
import { CardInfoTab } from './CardInfoTab';
import { CardTradeLogTab } from './CardTradeLogTab';
import { type CardParams, readCard } from './readCard';
import { UserCardItemView } from './UserCardItemView';

const tabs = ['会员卡信息', '消费记录'];

const styles = createStyle({ plate: { marginHorizontal: 16, marginTop: 16, marginBottom: 8 } });

/**
 * `editDisable` hides the buttons that edit the card. It is set if the form for the card's benefits is
 * already open beneath this page, because a change made in a second form would leave the first one out of
 * date.
 */
export type CardDetailParams = CardParams & { editDisable?: boolean };

/** One card of a member: how it was bought, its rules and its history. */
export default function CardDetailPage(screen: ScreenProps<'StadiumInfoSettingVipCardDetail'>) {
  const { navigation } = screen;
  const { item, member: memberParam, editDisable } = getParams(screen) as CardDetailParams;
  const member = useMember(memberParam);
  const [tab, setTab] = useState(0);
  const { scrollValue, onMove } = usePagerPosition();
  const request = useRequest(async () => ({ data: await readCard(item, member) }), [item.id], {
    quiet: true,
  });
  const { data: card = item, failure, reload } = request;
  useMemberChanges(reload);
  return (
    <SafeView>
      <FailureBar text={failure?.message} onRetry={reload} />
      <UserCardItemView
        item={card}
        member={member}
        navigation={navigation}
        editDisable={editDisable}
        showSeal={false}
        disablePress
        withBalanceButton
        style={styles.plate}
      />
      <DefaultTabBarTest tabs={tabs} activeTab={tab} goToPage={setTab} scrollValue={scrollValue} />
      <Pager index={tab} onIndexChange={setTab} onMove={onMove} animated={false} style={styles.flex}>
        <CardInfoTab card={card} />
        <CardTradeLogTab card={card} member={member} />
      </Pager>
    </SafeView>
  );
}
