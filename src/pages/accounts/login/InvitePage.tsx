import { Choices } from 'kovan-component/Choice';
import { ItemBase, ItemInput } from 'kovan-component/itemInput';
import { Column } from 'kovan-component/layout';
import { Remark } from 'kovan-component/Remark';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { regionsIfLoaded } from 'kovan-util/regionLazy';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { pickArea } from '@/components/form/areaPicker';
import { FormPage, Group } from '@/components/form/FormPage';
import { mobileInputProps } from '@/components/form/mobileInputProps';
import { useForm } from '@/components/form/useForm';
import { AgreementTick } from './AgreementTick';
import { contactRules, InviteForm, inviteRules } from './InviteForm';
import { requestInviteCode, requestServiceCall } from './sendApplication';
import { showSubmitted } from './showSubmitted';

const advice = '请真实填写以上信息，以免影响后续入驻申请审核';

const row = { width: 180, labelColor: 'black' };

const sexOptions = [
  { label: '先生', value: 1 },
  { label: '女士', value: 0 },
];

/**
 * Form to request an invitation code for the demo venue. On the route `LoginContactCustomService`, it
 * requests a call from customer service instead.
 */
export default observer(({ navigation, route }: ScreenProps) => {
  const isContact = route.name === 'LoginContactCustomService';
  const { config, user, stadiumManager, applyJoinWithNewStadium } = rootStore;
  const [invite] = useState(() => new InviteForm());
  const store = isContact ? rootStore.applyContactService : invite;
  const { data } = store;
  const areaText = regionsIfLoaded()?.areaText(data);
  const editable = isContact || !applyJoinWithNewStadium?.checking;
  const chooseArea = async () => {
    const area = await ignoreFailure(pickArea(data));
    if (!area) return;
    Object.assign(data, area);
    form.input('stadium_addr').focus();
  };
  const form = useForm(store, {
    rules: isContact ? contactRules : inviteRules,
    send: () => (isContact ? requestServiceCall() : requestInviteCode(invite)),
    pickers: editable ? { province_id: chooseArea } : {},
  });

  useEffect(() => {
    if (!isContact && user.isApplyWithoutInviteCode) showSubmitted(config.servicePhone);
  }, [isContact]);

  const venueName = (
    <ItemInput
      key="name"
      {...form.field('stadium_name', isContact ? 'stadium_addr' : 'stadium_phone')}
      {...row}
      label="场馆名称"
      placeholder="请输入完整场馆名称"
      editable={editable}
    />
  );
  const venuePhone = (
    <ItemInput
      key="phone"
      {...form.field('stadium_phone', isContact ? 'stadium_name' : 'stadium_addr')}
      {...row}
      label="订场电话"
      placeholder="请输入区号+固号，或手机号"
      keyboardType="phone-pad"
      editable={editable}
    />
  );
  return (
    <FormPage form={form} button="提交">
      <Group>
        {isContact ? [venuePhone, venueName] : [venueName, venuePhone]}
        <ItemBase {...row} label="所在地区" onPress={editable ? chooseArea : undefined}>
          <Text size={32} color={areaText ? 'black' : 'text2'} style={[styles.flex, styles.ptb16]}>
            {areaText || '请选择场馆所在地区'}
          </Text>
          <Icons name="arrow_right" size={28} color="hint" />
        </ItemBase>
        <ItemInput
          {...form.field('stadium_addr', 'contact_name')}
          {...row}
          label="详细地址"
          placeholder="请输入场馆详细地址"
        />
      </Group>
      <Group>
        <ItemInput
          {...form.field('contact_name')}
          {...row}
          label="联系人"
          placeholder="请输入联系人姓名"
          underline={false}
        />
        <ItemBase {...row} label={<Column />}>
          <Choices
            accessibilityLabel="性别"
            options={sexOptions}
            value={data.sex}
            onChange={store.setAttr('sex')}
            style={styles.flex}
          />
        </ItemBase>
        <ItemInput
          {...form.field('contact_phone')}
          {...row}
          {...mobileInputProps(isContact ? undefined : stadiumManager.info.mobile)}
          label="联系人手机"
          placeholder="请输入手机号"
        />
      </Group>
      <Remark color="brand" style={styles.mlr32}>
        {advice}
      </Remark>
      {isContact && <AgreementTick navigation={navigation} text="我同意并认可" form={store} />}
    </FormPage>
  );
});
