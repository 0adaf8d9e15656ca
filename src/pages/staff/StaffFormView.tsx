import { DangerButton } from 'kovan-component/ActionButton';
import { ItemBase, ItemInput } from 'kovan-component/itemInput';
import { PickerField } from 'kovan-component/PickerRow';
import { Text } from 'kovan-component/text';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { log } from 'kovan-util/actionLog';
import { dayjs } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { phoneText, uncutMobile } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { SexRow } from '@/components/form/SexRow';
import { doneKeyProps, useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import type { StaffRecord } from '@/stores/staff/types';
import { type PermissionCatalogue, PermissionPicker } from './PermissionPicker';
import { StaffForm, staffRules } from './StaffForm';

const styles = createStyle({
  remark: { height: 224, paddingVertical: 16, textAlignVertical: 'top' },
});

const formatDay = (day: string) => day && dayjs(day).format('YYYY年MM月DD日');

interface StaffFormViewProps {
  navigation: Navigator;
  catalogue: PermissionCatalogue;
  /** The account to edit. If omitted, a new one is added. */
  record?: StaffRecord;
}

export const StaffFormView = observer(({ navigation, catalogue, record }: StaffFormViewProps) => {
  const [staff] = useState(() => new StaffForm(record));
  const { id, data, setAttr, pickBirthday, pickPosition, pickHiredDate } = staff;
  const leave = useLeaveQuestion(navigation, () => staff.isChanged);
  const { field, submit, missing } = useForm(staff, {
    rules: staffRules,
    pickers: { birthday: pickBirthday, position: pickPosition, hired_date: pickHiredDate },
    send: async () => (await staff.save()) && leave(),
  });
  const form = {
    missing,
    busy: rootStore.users.loading('save'),
    submit() {
      if (!id) log({ path: ['管理功能', '经营管理', '进入账号管理', '提交添加子账号'] });
      submit();
    },
  };
  const remove = async () => (await ignoreFailure(staff.remove())) && leave();

  return (
    <FormPage form={form} button="确定">
      <Group>
        <ItemInput label="姓名" placeholder="请填写姓名" {...field('username')} {...doneKeyProps} />
        <SexRow value={data.sex} onChange={setAttr('sex')} />
        <PickerField
          label="出生年月日"
          placeholder="请选择年月日"
          value={formatDay(data.birthday)}
          onPress={pickBirthday}
        />
        {id ? (
          <ItemBase label="手机号" onPress={() => toastInfo('暂不支持手机号修改')}>
            <Text size={32} color="text2">
              {phoneText(data.mobile)}
            </Text>
          </ItemBase>
        ) : (
          <ItemInput
            label="手机号"
            placeholder="请填写绑定登录子账号的手机号"
            keyboardType="number-pad"
            format={uncutMobile}
            {...field('mobile')}
            {...doneKeyProps}
          />
        )}
        <PickerField label="职务" placeholder="请选择职务" value={data.position} onPress={pickPosition} />
        <PickerField
          label="入职时间"
          placeholder="请选择日期"
          value={formatDay(data.hired_date)}
          onPress={pickHiredDate}
        />
        <ItemInput
          label="备注"
          placeholder="请填写备注"
          multiline
          submitBehavior="newline"
          returnKeyType="default"
          centerV={false}
          defaultValue={data.description}
          onChange={setAttr('description')}
          wrapStyle={styles.pt12}
          style={styles.remark}
        />
      </Group>
      <PermissionPicker form={staff} catalogue={catalogue} />
      {id > 0 && (
        <DangerButton style={styles.mlr16} onPress={remove}>
          删除
        </DangerButton>
      )}
    </FormPage>
  );
});
