import { ItemBase, ItemInput } from 'kovan-component/itemInput';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { SummaryDialog } from '@/components/dialog/SummaryDialog';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { useMemberChanges } from '@/stores/members/changes';
import type { VenueMember } from '@/stores/members/memberService';
import type { MemberCard } from '@/stores/members/vipSettingService';
import { UserCardCarousel } from '../cards/UserCardCarousel';
import { useMember } from '../useMember';
import { CostField, RemarkField } from './fields';
import { SpendingForm } from './moneyForms';

export interface SpendingParams {
  member: VenueMember;
  cardList: MemberCard[];
  refresh?: () => unknown;
}

/** Form that deducts an amount spent at the counter from one of the member's cards. */
export default observer(function SpendingPage(screen: ScreenProps<'StadiumInfoSettingVipAddTradeLog'>) {
  const { navigation } = screen;
  const { member: memberParam, cardList, refresh } = getParams(screen);
  const member = useMember(memberParam);
  const [store] = useState(() => new SpendingForm(member, cardList));
  const leave = useLeaveQuestion(navigation, () => store.isChanged);
  useMemberChanges(useCallback(() => void ignoreFailure(store.readCards()), [store]));
  const form = useForm(store, { rules: store.rules, send: confirm });

  function confirm() {
    const { card, title } = store;
    const send = async () => {
      await store.submit(card);
      leave();
      refresh?.();
    };
    SummaryDialog.show({ title, titleFontSize: 32, rows: store.summary, send });
  }

  return (
    <FormPage form={form} button="添加">
      <UserCardCarousel
        member={member}
        navigation={navigation}
        cardList={store.cards}
        showSeal={false}
        editDisable
        disablePress
        onSnapToItem={store.selectCard}
      />
      <Group>
        <ItemBase label="账单类型">
          <Text size={32} color="black">
            支出
          </Text>
        </ItemBase>
        <ItemInput
          {...form.field('cost_desc', 'cost')}
          label="账单内容"
          fontSize={28}
          placeholder="例：调整会员余额、购买球拍、订场"
        />
        <CostField {...form.field('cost', 'remarks')} label="金额" />
      </Group>
      <RemarkField {...form.field('remarks')} />
    </FormPage>
  );
});
