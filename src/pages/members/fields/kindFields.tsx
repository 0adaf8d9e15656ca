import { SwitchRow } from 'kovan-component/SwitchRow';
import { observer } from 'mobx-react-lite';
import { kindOptions } from '@/stores/members/cardKind';
import type { VipCardRule } from '@/stores/members/VipCardRule';
import { PickField, pick, type Wheel } from './PickField';

export interface OfCard {
  card: VipCardRule;
}

export const KindField = observer(({ card }: OfCard) => (
  <PickField
    label="会员卡类型"
    placeholder="请选择会员卡类型"
    options={kindOptions}
    value={card.data.card_type}
    onChange={card.setKind}
  />
));

const discountText = (percent: number) => `${percent / 10}折`;

const discounts: Wheel = {
  label: '订场折扣',
  placeholder: '请填写订场折扣',
  options: Array.from({ length: 60 }, (_, at) => ({ label: discountText(40 + at), value: 40 + at })),
  start: 30,
};

/** A discount below the wheel's range opens it at its first entry. */
const discountOn = ({ data: { discount } }: VipCardRule) =>
  discount === '' ? '' : Math.min(99, Math.max(40, discount));

export const pickDiscount = (card: VipCardRule) =>
  pick(discounts, discountOn(card), card.setAttr('discount'));

/** Only for the kinds that have one. */
export const DiscountField = observer(({ card }: OfCard) => {
  const { discount } = card.data;
  if (!card.shows.discount) return null;
  const text = discount === '' ? '' : discountText(discount);
  return (
    <PickField {...discounts} text={text} value={discountOn(card)} onChange={card.setAttr('discount')} />
  );
});

export const discountModes: Wheel = {
  label: '优惠方式',
  placeholder: '请选择优惠方式',
  options: [
    { label: '优惠价', value: 0 },
    { label: '订场折扣', value: 1 },
  ],
};

const flagRow =
  (label: string) =>
  ({ value, onChange }: { value: number; onChange: (flag: number) => unknown }) => (
    <SwitchRow divide label={label} enable={value > 0} onChange={(isOn) => onChange(isOn ? 1 : 0)} />
  );

export const AutoDisableRow = flagRow('有效期内卡内余额为0时，会员卡失效');
export const OtherGoodsRow = flagRow('允许该卡购买场馆其他商品');
export const RechargeRow = flagRow('允许该卡进行充值');
