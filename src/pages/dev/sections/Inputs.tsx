/*
 * Shows text inputs in their variants: formatted, numeric, read-only, validated, multiline, dialog
 * and bare. Three values live in state, and inputs report edits through the setters. Rows without
 * state pass no change handler, so their text stays inside the input.
 */
import { DialogInput } from 'kovan-component/dialogInput';
import { TextInput } from 'kovan-component/input';
import { ItemBase, ItemInput } from 'kovan-component/itemInput';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { mobileFilter } from 'kovan-util/phone';
import { useState } from 'react';
import { FormInputRow } from '@/components/form/accountRows';
import { DescInputCard } from '@/components/form/DescInputCard';

export function Inputs() {
  // Shared by the first row, the description card and the row that fills in a fixed name, so a
  // change in one changes the defaultValue given to the others.
  const [name, setName] = useState('');
  // Starts with spaces in it, which gives mobileFilter something to format.
  const [mobile, setMobile] = useState('138 1234 5678');
  // The count row has no link to the dialog: it emits 'input_modal' on the event bus, while
  // DialogInput takes the count as its default and hands a new one to setCount.
  const [count, setCount] = useState(3);
  return (
    <Column>
      <ItemInput label="姓名" placeholder="请输入姓名" defaultValue={name} onChange={setName} />
      <ItemInput
        label="手机号"
        placeholder="请输入手机号"
        keyboardType="phone-pad"
        defaultValue={mobile}
        onChange={setMobile}
        format={mobileFilter}
      />
      <ItemInput label="价格" defaultValue={80} keyboardType="numeric" suffix={<Text size={28}>元</Text>} />
      <ItemInput label="发票抬头或纳税人识别号（选填）" placeholder="很长的标题换行" />
      <ItemInput label="不能改" defaultValue="固定的内容" editable={false} />
      <ItemInput label="必填" blurValidate validateType="required" validateText="请填写“必填”" />
      <ItemInput label="备注" multiline height={200} centerV={false} placeholder="可以写多行" />
      <ItemBase label="选择" onPress={() => setName('张三')}>
        <Text size={28}>填入“张三”</Text>
      </ItemBase>
      <ItemBase label="数量" onPress={() => eventBus.emit('input_modal')}>
        <Text size={28}>{count}</Text>
      </ItemBase>
      <DialogInput title="请输入数量" defaultValue={count} onChange={setCount} />
      <FormInputRow prefix={<Text size={32}>姓名</Text>} placeholder="右边的文字" right />
      <DescInputCard
        title="会员卡名称"
        subtitle="选填"
        maxNameLength={15}
        defaultValue={name}
        onValueChange={setName}
      />
      <Row height={96} centerV style={styles.plr32}>
        <TextInput placeholder="没有标题的输入框" />
      </Row>
    </Column>
  );
}
