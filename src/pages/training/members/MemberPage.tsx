import { DangerButton } from 'kovan-component/ActionButton';
import { ItemInput } from 'kovan-component/itemInput';
import { confirm } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { filter, mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/FormPage';
import { useForm } from '@/components/useForm';
import { useLeaveQuestion } from '@/components/useLeaveQuestion';
import { filled, sendChange } from '@/stores/training/changes';
import { traineeService } from '@/stores/training/traineeService';
import { type MemberFields, memberRules } from '../rules';

async function save(id: number, fields: MemberFields) {
  if (!(await confirm({ title: '确定要保存吗？' }))) return false;
  const { venue } = currentScope();
  const member = { name: fields.name, mobile: filter(fields.mobile) };
  const send = () =>
    id
      ? traineeService.postUpdateMember(venue, { id, ...member })
      : traineeService.postCreateMember(venue, member);
  await sendChange('members', { doing: '保存中', done: id ? '编辑成功' : '添加成功' }, () => filled(send()));
  return true;
}

async function remove(id: number) {
  if (!(await confirm({ title: '确定删除该成员吗？', danger: true }))) return false;
  const texts = { doing: '删除中', done: '删除成功' };
  await sendChange('members', texts, () => traineeService.postDeleteMember(id));
  return true;
}

interface MemberParams {
  id: number;
  trainee_name: string;
  user_mobile: string;
}

/** Adds a member, or changes the one that it is given. */
export default observer(function MemberPage(screen: ScreenProps<MemberParams>) {
  const { id: given, trainee_name = '', user_mobile } = getParams(screen);
  const id = Number(given) || 0;
  const [start] = useState({ name: trainee_name, mobile: mobileFilter(user_mobile) });
  const [store] = useState(() => new FormBase<MemberFields>(start));
  const isChanged = () => store.data.name !== start.name || store.data.mobile !== start.mobile;
  const leave = useLeaveQuestion(screen.navigation, isChanged);
  const form = useForm(store, {
    rules: memberRules,
    send: async () => (await save(id, store.data)) && leave(),
  });
  return (
    <FormPage form={form} button="提交">
      <Group>
        <ItemInput label="姓名" placeholder="请填写成员姓名" {...form.field('name', 'mobile')} />
        <ItemInput
          label="电话"
          placeholder="请填写手机号"
          keyboardType="number-pad"
          format={mobileFilter}
          {...form.field('mobile')}
        />
      </Group>
      {id > 0 && (
        <DangerButton style={styles.mlr16} onPress={async () => (await quietly(remove(id))) && leave()}>
          删除
        </DangerButton>
      )}
    </FormPage>
  );
});
