import { ItemInput } from 'kovan-component/itemInput';
import { PickerField } from 'kovan-component/PickerRow';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { SexRow } from '@/components/form/SexRow';
import { doneKeyProps, useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { studentRules } from '../rules';
import { birthdayText } from './birthdayText';
import { StudentForm } from './StudentForm';

const typedNumber = { keyboardType: 'number-pad', format: mobileFilter } as const;

export default observer(function NewStudentPage(screen: ScreenProps<'StudentAdd'>) {
  const [student] = useState(() => new StudentForm(getParam(screen, 'coach')));
  const { data, setAttr, pickBirthday } = student;
  const leave = useLeaveQuestion(screen.navigation, () => student.isChanged);
  const form = useForm(student, {
    rules: studentRules,
    pickers: { birthday: pickBirthday },
    send: () => student.save().then(leave),
  });
  const { field } = form;
  return (
    <FormPage form={form} button="提交">
      <Group>
        <ItemInput label="姓名" placeholder="请填写学员姓名" {...field('name', 'mobile')} />
        <ItemInput
          label="手机号"
          placeholder="请填写手机号"
          {...typedNumber}
          {...field('mobile')}
          {...doneKeyProps}
        />
        <SexRow value={data.sex} onChange={setAttr('sex')} />
        <PickerField label="出生年月日" value={birthdayText(data.birthday)} onPress={pickBirthday} />
      </Group>
      <Group title="紧急联系人">
        <ItemInput
          label="姓名"
          accessibilityLabel="联系人姓名"
          placeholder="请输入联系人姓名"
          {...field('contact', 'contactMobile')}
        />
        <ItemInput
          label="手机号"
          accessibilityLabel="联系人手机号"
          placeholder="请输入联系人手机号"
          {...typedNumber}
          {...field('contactMobile')}
        />
      </Group>
    </FormPage>
  );
});
