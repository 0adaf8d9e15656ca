import { BrandButton, Button } from 'kovan-component/button';
import { ItemBase, ItemInput, type ItemInputProps } from 'kovan-component/itemInput';
import { Card, Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { dark } from './dark';
import { InviteForm } from './InviteForm';
import { showSubmitted } from './showSubmitted';

const Line = (props: ItemInputProps) => (
  <ItemInput width={180} labelColor="black" placeholderTextColor="#ccc" color="black" {...props} />
);

const chosen = { bcolor: 'brand', color: 'rgba(255,188,0,0.05)', text: 'brand' };
const open = { bcolor: '#ddd', color: 'white', text: '#ccc' };

const SexChoice = observer(({ form }: { form: InviteForm }) => (
  <Row accessibilityRole="radiogroup" style={[styles.mb32, { marginLeft: '30%' }]}>
    {[
      { sex: 1, title: '先生' },
      { sex: 0, title: '女士' },
    ].map(({ sex, title }) => {
      const isChosen = form.data.sex === sex;
      const { text, ...box } = isChosen ? chosen : open;
      return (
        <Button
          key={title}
          center
          width={80}
          height={40}
          borderRadius={8}
          accessibilityRole="radio"
          aria-checked={isChosen}
          hitSlop={10}
          {...box}
          style={[styles.bw1, styles.mr12]}
          onPress={() => form.setAttr('sex')(sex)}
        >
          <Text size={24} color={text}>
            {title}
          </Text>
        </Button>
      );
    })}
  </Row>
));

/** Applies for the invite code of the demo venue. */
export default observer(() => {
  const { config, nav, user, applyJoinWithNewStadium } = rootStore;
  const [form] = useState(() => new InviteForm());
  const address = useRef<TextInput>(null);
  const { data, setAttr, can_submit, areaText } = form;
  const editable = !applyJoinWithNewStadium?.checking;

  useEffect(() => {
    if (user.isApplyWithoutInviteCode) showSubmitted(config.businessServicePhone);
  }, []);

  const pickArea = () =>
    form.pickArea().then(
      () => address.current?.focus(),
      () => {},
    );
  const submit = async () => {
    const { customer_mobile, message } = await form.submit();
    if (customer_mobile) return showSubmitted(customer_mobile);
    await rootStore.alert.tapAlertBase({ title: message, alertText: '去登录' });
    nav.goBack();
  };

  return (
    <SafeView keyboard {...dark}>
      <Card color="white" style={styles.mt16}>
        <Line
          label="场馆名称"
          placeholder="请输入完整场馆名称"
          editable={editable}
          defaultValue={data.stadium_name}
          onChange={setAttr('stadium_name')}
        />
        <Line
          label="订场电话"
          placeholder="请输入区号+固号，或手机号"
          keyboardType="phone-pad"
          editable={editable}
          defaultValue={data.stadium_phone}
          onChange={setAttr('stadium_phone')}
        />
        <ItemBase
          label="所在地区"
          width={180}
          fontSize={28}
          labelColor="black"
          onPress={editable ? pickArea : undefined}
        >
          <Row flex spread centerV>
            <Text size={28} color={areaText ? 'label' : '#ccc'}>
              {areaText || '请选择场馆所在地区'}
            </Text>
            <Icons name="arrow_right" size={28} color="placeholder" />
          </Row>
        </ItemBase>
        <Line
          setRef={address}
          label="详细地址"
          placeholder="请输入场馆详细地址"
          defaultValue={data.stadium_addr}
          onChange={setAttr('stadium_addr')}
        />
        <Line
          label="联系人"
          placeholder="请输入联系人姓名"
          underline={false}
          defaultValue={data.contact_name}
          onChange={setAttr('contact_name')}
        />
        <SexChoice form={form} />
        <Line
          label="联系人手机"
          placeholder="请输入手机号"
          topline
          underline={false}
          editable={false}
          defaultValue={data.contact_phone}
        />
      </Card>
      <Row centerV style={[styles.mlr32, styles.mt24]}>
        <Icons name="alert" size={24} color="brand" />
        <Text size={28} color="brand" style={styles.ml8}>
          请真实填写以上信息，以免影响后续入驻申请审核
        </Text>
      </Row>
      <Column flex style={styles.mt48} />
      <BrandButton
        color={can_submit ? 'brand' : 'brand50'}
        disabled={!can_submit}
        style={styles.mb16}
        onPress={submit}
      >
        提交
      </BrandButton>
    </SafeView>
  );
});
