import { Column, Row } from 'kovan-component/layout';
import { PickerField } from 'kovan-component/PickerRow';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { alert, confirm } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { newRowGuard } from 'kovan-state/repeatGuard';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { mobileFormat } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { doneKeyProps, useForm } from '@/components/form/useForm';
import { avatarOf } from '@/components/people/personText';
import { VipAvatar } from '@/components/people/VipAvatar';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { Stepper } from '@/pages/members/Stepper';
import { memberCardRules } from '@/stores/members/cardChecks';
import type { VenueMember } from '@/stores/members/memberService';
import { VipCardRule } from '@/stores/members/VipCardRule';
import { vipSettingService } from '@/stores/members/vipSettingService';
import { afterOrderChange } from '@/stores/orders/changes';
import { venueIdOf } from '@/stores/venueParams';
import { AmountField } from '../fields/AmountField';
import { AutoDisableRow, DiscountField, discountModes, KindField, pickDiscount } from '../fields/kindFields';
import { labelWidth, PickField } from '../fields/PickField';
import { PriceRows } from '../fields/PriceRows';
import { UseRulesSection } from '../fields/UseRulesSection';
import { MemberName } from '../MemberName';

import { useMember } from '../useMember';
import { pickDay, pickEndDate } from './pickDay';
import { readCards } from './readCard';

export interface CardInputParams {
  member: VenueMember;
  onRefresh?: () => unknown;
}

const MemberLine = ({ member }: { member: VenueMember }) => (
  <Row centerV style={[styles.plr48, styles.pt16]}>
    <VipAvatar uri={avatarOf(member)} />
    <Column flex left style={styles.ml24}>
      <MemberName member={member} />
      <Row
        centerV
        height={88}
        onPress={() => ignoreFailure(rootStore.stadiumCUser.dialPhone(member.user_id, member.mobile))}
      >
        <Icons name="phone" size={32} color="brand" style={styles.mr8} />
        <Text size={28} color="text2Dark">
          {mobileFormat(member.mobile)}
        </Text>
      </Row>
    </Column>
  </Row>
);

/** Form for adding a card that the venue has sold to a member outside the app. */
export default observer(function CardInputPage(screen: ScreenProps<'StadiumInfoSettingVipCardInput'>) {
  const { member: memberParam, onRefresh } = getParams(screen);
  const member = useMember(memberParam);
  const [card] = useState(() => new VipCardRule());
  const { data, shows, setAttr } = card;
  const leave = useLeaveQuestion(screen.navigation, () => card.isChanged);
  useEffect(() => void card.loadPrices(), [card]);

  async function send() {
    if (!(await confirm({ title: '确认设置该会员卡?', cancelText: '返回查看' }))) return;
    const fields = { ...card.getPostParams, stadium_id: venueIdOf(member), vip_id: member.id };
    await card.sendChange<unknown>('save', {
      send: () => vipSettingService.postVipCardInput(fields),
      reload: () => rootStore.stadiumCMember.fetchInfo(member.id).finally(afterOrderChange),
      onRefused: alert().tapDialog,
      repeatGuard: {
        key: `card ${member.id}`,
        action: '设置会员卡',
        shownIn: '会员资料',
        ...newRowGuard(async () => ({ data: await readCards(member) })),
      },
    });
    leave();
    onRefresh?.();
  }

  const datePickerFor = (name: 'recharge_time' | 'valid_time_end', pick: typeof pickEndDate) => async () => {
    const day = await pick(data[name]);
    if (day) card.edit({ [name]: day });
  };
  const form = useForm(card, {
    rules: memberCardRules,
    send,
    pickers: {
      discount: () => pickDiscount(card),
      valid_time_end: datePickerFor('valid_time_end', pickEndDate),
    },
  });
  const amount = (name: 'face_value' | 'sale_price' | 'balance') => ({
    ...form.field(name),
    ...doneKeyProps,
  });

  return (
    <FormPage form={form} button="保存">
      <MemberLine member={member} />
      <Group>
        <KindField card={card} />
        {shows.money && (
          <AmountField
            {...amount('face_value')}
            label="面值"
            hint="售卖时会员卡卡内的金额"
            placeholder="请填写面值金额 例：500"
          />
        )}
        <DiscountField card={card} />
        {shows.prices && (
          <PickField {...discountModes} value={data.discount_mode} onChange={setAttr('discount_mode')} />
        )}
        {shows.limit && (
          <Stepper
            hint="为避免用户恶意占用场地，请设置用户每天最多可订场次数"
            label="每天最多可订场次数"
            value={data.limit_order}
            onChange={setAttr('limit_order')}
          />
        )}
        <AmountField
          {...amount('sale_price')}
          label="售价"
          hint="该会员卡线下售卖时的售价"
          placeholder="请填写售价金额 例：450"
        />
        <PickerField
          label="购卡日期"
          width={labelWidth}
          placeholder="请填写购卡日期"
          value={data.recharge_time}
          onPress={datePickerFor('recharge_time', pickDay)}
        />
        {shows.money && (
          <AmountField
            {...amount('balance')}
            label="余额"
            hint="当前会员卡所剩的金额"
            placeholder="填写余额金额 例：200"
          />
        )}
        {shows.autoDisable && (
          <AutoDisableRow value={data.is_auto_disable} onChange={setAttr('is_auto_disable')} />
        )}
        <PickerField
          label="有效期至"
          width={labelWidth}
          placeholder="请填写有效期"
          value={data.valid_time_end}
          onPress={datePickerFor('valid_time_end', pickEndDate)}
        />
      </Group>
      {shows.prices && (
        <PriceRows
          form="member"
          rows={data.discount_desc}
          mode={data.discount_mode}
          onChange={setAttr('discount_desc')}
          onEmpty={card.loadPrices}
        />
      )}
      <UseRulesSection card={card} showDesc />
    </FormPage>
  );
});
