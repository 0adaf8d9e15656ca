import { SwitchRow } from 'kovan-component/SwitchRow';
import { observer } from 'mobx-react-lite';
import { kindOptions } from '@/stores/members/cardKind';
import type { VipCardRule } from '@/stores/members/VipCardRule';
import { PickField, pickOption, type WheelConfig } from './PickField';

export interface CardFieldProps {
  card: VipCardRule;
}

export const KindField = observer(({ card }: CardFieldProps) => (
  <PickField
    label="会员卡类型"
    placeholder="请选择会员卡类型"
    options={kindOptions}
    value={card.data.card_type}
    onChange={card.setKind}
  />
));

const discountText = (percent: number) => `${percent / 10}折`;

const discountWheel: WheelConfig = {
  label: '订场折扣',
  placeholder: '请填写订场折扣',
  options: Array.from({ length: 60 }, (_, at) => ({ label: discountText(40 + at), value: 40 + at })),
  start: 30,
};

/** Returns the discount, limited to the wheel's range, so that the wheel opens at the nearest entry. */
const clampedDiscount = ({ data: { discount } }: VipCardRule) =>
  discount === '' ? '' : Math.min(99, Math.max(40, discount));

export const pickDiscount = (card: VipCardRule) =>
  pickOption(discountWheel, clampedDiscount(card), card.setAttr('discount'));

/** Shown only for kinds of card that have a discount. */
export const DiscountField = observer(({ card }: CardFieldProps) => {
  const { discount } = card.data;
  if (!card.shows.discount) return null;
  const text = discount === '' ? '' : discountText(discount);
  return (
    <PickField
      {...discountWheel}
      text={text}
      value={clampedDiscount(card)}
      onChange={card.setAttr('discount')}
    />
  );
});

export const discountModes: WheelConfig = {
  label: '优惠方式',
  placeholder: '请选择优惠方式',
  options: [
    { label: '优惠价', value: 0 },
    { label: '订场折扣', value: 1 },
  ],
};

const createSwitchRow =
  (label: string) =>
  ({ value, onChange }: { value: number; onChange: (flag: number) => unknown }) => (
    <SwitchRow divide label={label} enable={value > 0} onChange={(isOn) => onChange(isOn ? 1 : 0)} />
  );

export const AutoDisableRow = createSwitchRow('有效期内卡内余额为0时，会员卡失效');
export const OtherGoodsRow = createSwitchRow('允许该卡购买场馆其他商品');
export const RechargeRow = createSwitchRow('允许该卡进行充值');
