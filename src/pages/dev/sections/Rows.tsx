/*
 * Shows list rows in their variants: with and without arrows, with icons, radios, statistics, rows
 * described by server data, and a row on a dark ground. Just the tap count and the radio choice
 * are stateful.
 */
import { CustomItem, Item, ItemPlus, ItemPure, ItemRadio, statRows } from 'kovan-component/item';
import { Column } from 'kovan-component/layout';
import { Icon } from 'kovan-icon/Icon';
import { useState } from 'react';
import { ItemCardRadio } from '@/components/form/accountRows';
import { ItemsByApiView } from '@/pages/orders/detail/rows/ItemsByApiView';

/**
 * Used once as a value and once as a label, so wrapping can be checked on either side of a row.
 */
const long = '很长很长的一段文字，它在一行里放不下，所以会换行，但不会盖住旁边的内容';

export function Rows() {
  // Shared by the two radio rows and the card radio, so choosing '女' in either place checks both.
  const [sex, setSex] = useState('男');
  // A number is passed as the row's value, so the first row shows 0 before any tap.
  const [taps, setTaps] = useState(0);
  return (
    <Column>
      <Item label="点击次数" value={taps} onPress={() => setTaps(taps + 1)} divide divideUp />
      <ItemPure label="没有箭头" value="12 片场" divide />
      <CustomItem label="带图标" icon="wechatpay" value="已开通" divide />
      <CustomItem label="场馆地址" value={long} divide />
      <CustomItem label={long} value="短" divide />
      {['男', '女'].map((name) => (
        <ItemRadio key={name} label={name} checked={sex === name} onPress={() => setSex(name)} divide />
      ))}
      <ItemCardRadio label="卡片上的选项" checked={sex === '女'} onPress={() => setSex('女')} />
      <ItemPlus title="今日收入" value="1,280.50" />
      <statRows.Item title="今日收入" value="1,280.50" />
      <statRows.CustomItem label="没有数字的行" height={88} />
      <Item label="左边的图标" left next={<Icon name="hour24" />} desc="下面的说明" />
      <ItemsByApiView
        item={{ items: [{ name: '服务器的行', icon: 'hour24', value: '合计@元;12-#E94621' }] }}
        renderIcon={(name) => <Icon name={name} />}
      />
      <Column color="black">
        <Item label="深色页面" divide />
      </Column>
    </Column>
  );
}
