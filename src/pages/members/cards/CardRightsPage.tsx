import { PickerField } from 'kovan-component/PickerRow';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { styles } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { dottedDate, isZero } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { DescInputCard } from '@/components/form/DescInputCard';
import { FormPage, Group } from '@/components/form/FormPage';
import { doneKeyProps, useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { Stepper } from '@/pages/members/Stepper';
import { AmountField } from '../fields/AmountField';
import { AutoDisableRow, RechargeRow } from '../fields/kindFields';
import { PriceRows } from '../fields/PriceRows';
import { useMember } from '../useMember';
import { CardRights, MAX_REMARK_LENGTH } from './CardRights';
import { mayEditBalance } from './mayEditBalance';
import { pickDay } from './pickDay';
import type { CardParams } from './readCard';
import { UserCardItemView } from './UserCardItemView';

export type CardRightsParams = CardParams & { onRefresh?: () => unknown };

const labelWidth = 208;

/** Form for editing a member's card: its end date, balance, prices and other benefits. */
export default observer(function CardRightsPage(screen: ScreenProps<'StadiumInfoSettingVipCardEditDate'>) {
  const { navigation } = screen;
  const { item, member: memberParam, onRefresh } = getParams(screen) as CardRightsParams;
  const member = useMember(memberParam);
  const [rights] = useState(() => new CardRights(item, member));
  const { card, data, shows, setAttr } = rights;
  const leave = useLeaveQuestion(navigation, () => rights.isChanged);

  async function pickEndDate() {
    const fromYear = isZero(card.recharge_time) ? undefined : dayjs(card.recharge_time).year();
    const end = await pickDay(data.valid_time_end, fromYear);
    if (end) setAttr('valid_time_end')(end);
  }

  async function send() {
    if (!(await rights.save())) return;
    onRefresh?.();
    leave();
  }

  const form = useForm(rights, { rules: rights.rules, send });
  return (
    <FormPage form={form} button="保存">
      <UserCardItemView
        item={card}
        member={member}
        navigation={navigation}
        showSeal={false}
        forceEnable
        editDisable
        style={styles.mlr16}
      />
      <Group>
        <PickerField
          label="修改有效期至"
          width={labelWidth}
          placeholder="选择日期"
          value={data.valid_time_end && dottedDate(data.valid_time_end)}
          onPress={pickEndDate}
        />
        {mayEditBalance(card) && (
          <AmountField {...form.field('balance')} {...doneKeyProps} label="会员余额" width={labelWidth} />
        )}
        {shows.autoDisable && (
          <AutoDisableRow value={data.is_auto_disable} onChange={setAttr('is_auto_disable')} />
        )}
      </Group>
      {shows.prices && (
        <PriceRows
          form="rights"
          rows={data.discount_desc}
          mode={rights.discountMode}
          onChange={setAttr('discount_desc')}
          onEmpty={rights.loadPrices}
        />
      )}
      {(rights.isFree || shows.money) && (
        <Group>
          {rights.isFree && (
            <Stepper
              label={rights.isLimitedInTotal ? '剩余可用次数' : '每天最多可订场次数'}
              min={0}
              value={data.limit_order}
              onChange={setAttr('limit_order')}
            />
          )}
          {shows.money && <RechargeRow value={data.is_recharge} onChange={setAttr('is_recharge')} />}
        </Group>
      )}
      <DescInputCard
        title="备注"
        placeholder="请填写备注"
        height={330}
        maxNameLength={MAX_REMARK_LENGTH}
        setRef={form.field('remark').setRef}
        defaultValue={data.remark}
        onValueChange={setAttr('remark')}
      />
    </FormPage>
  );
});
