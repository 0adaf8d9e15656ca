/*
 * Shows form rows, choices, a search field, tabs and status labels, most of them wired to local
 * state. Values go down as props and come back through the setters, so a change is visible at
 * once. The two picker rows share one month count, and the two switch rows share one setter.
 */
import { Choices } from 'kovan-component/Choice';
import { ItemInput } from 'kovan-component/itemInput';
import { Card, Row } from 'kovan-component/layout';
import { PickerField, PickerRow } from 'kovan-component/PickerRow';
import { usePalette } from 'kovan-component/palette';
import { SearchField } from 'kovan-component/SearchField';
import { Status, type StatusKind } from 'kovan-component/Status';
import { SwitchRow } from 'kovan-component/SwitchRow';
import { Tabs } from 'kovan-component/tabs/Tabs';
import { useState } from 'react';
import { Sms } from '@/components/form/Sms';

const sources = [
  { label: '电话/微信', value: 0 },
  { label: '其他平台/小程序', value: 1 },
  { label: '不可订', value: 2, disabled: true },
];
/**
 * Tabs mix plain strings with objects, whose badge is either a number or just true.
 */
const tabs = ['未开票', '已开票', { label: '消息', badge: 12 }, { label: '反馈', badge: true }];
/**
 * Keys are passed to Status as its kind. The cast to StatusKind below hides a misspelt key from
 * the type checker, so check new keys by hand.
 */
const states = {
  next: '未开始',
  now: '进行中',
  past: '已结束',
  due: '未收款',
  done: '已收款',
  waiting: '受理中',
};

export function Controls() {
  const { surface } = usePalette();
  // Ends in the letter o, not a zero, so /\D/ matches and the error shows from the start. With
  // '450' the test is false and the error goes away; an empty field passes too.
  const [price, setPrice] = useState('45o');
  // A press on either picker row adds one, so both go from 12 to 13 together.
  const [months, setMonths] = useState(12);
  const [canRecharge, setCanRecharge] = useState(true);
  const [source, setSource] = useState(0);
  const [tab, setTab] = useState(0);
  return (
    <>
      <Card zeroMargin color={surface}>
        <ItemInput label="会员姓名" placeholder="请填写姓名" />
        <ItemInput
          label="售价"
          suffix="元"
          defaultValue={price}
          error={/\D/.test(price) && '请填写数字，例：450'}
          onChange={setPrice}
        />
        <ItemInput
          label="验证码"
          suffix={<Sms namespace="kit" text="获取验证码" sendApi={async () => {}} />}
        />
        <PickerField label="有效期" value={`${months}个月`} onPress={() => setMonths(months + 1)} />
        <PickerRow
          divide
          label="购卡之日起有效期"
          value={`${months}个月`}
          onPress={() => setMonths(months + 1)}
        />
        <SwitchRow divide label="允许该卡进行充值" enable={canRecharge} onChange={setCanRecharge} />
        <SwitchRow busy label="正在开启" onChange={setCanRecharge} />
      </Card>
      <Choices options={sources} value={source} onChange={setSource} />
      <SearchField placeholder="姓名、手机号、订单编号" />
      <Tabs tabs={tabs} index={tab} onChange={setTab} />
      <Row spread>
        {Object.entries(states).map(([kind, text]) => (
          <Status key={kind} kind={kind as StatusKind}>
            {text}
          </Status>
        ))}
      </Row>
    </>
  );
}
