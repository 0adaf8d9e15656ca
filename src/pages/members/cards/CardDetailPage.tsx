import { SafeView } from 'kovan-component/SafeView';
import { FailureBar } from 'kovan-component/states';
import { DefaultTabBarTest } from 'kovan-component/tabs/DefaultTabBarTest';
import { Pager } from 'kovan-component/tabs/Pager';
import { usePlace } from 'kovan-component/tabs/usePlace';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { useAnswer } from 'kovan-state/useAnswer';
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

/** With `editDisable` the form for its rights lies below: a second one would leave that out of date. */
export type CardDetailParams = CardParams & { editDisable?: boolean };

/** One card of a member: how it was bought, its rules and its history. */
export default function CardDetailPage(screen: ScreenProps<'StadiumInfoSettingVipCardDetail'>) {
  const { navigation } = screen;
  const { item, member: given, editDisable } = getParams(screen) as CardDetailParams;
  const member = useMember(given);
  const [tab, setTab] = useState(0);
  const { scrollValue, onMove } = usePlace();
  const fresh = useAnswer(async () => ({ data: await readCard(item, member) }), [item.id], { quiet: true });
  const { data: card = item, failure, reload } = fresh;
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
        withBalance
        style={styles.plate}
      />
      <DefaultTabBarTest tabs={tabs} activeTab={tab} goToPage={setTab} scrollValue={scrollValue} />
      <Pager index={tab} onIndex={setTab} onMove={onMove} animated={false} style={styles.flex}>
        <CardInfoTab card={card} />
        <CardTradeLogTab card={card} member={member} />
      </Pager>
    </SafeView>
  );
}
