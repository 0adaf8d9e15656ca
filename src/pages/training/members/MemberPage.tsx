import { DangerButton } from 'kovan-component/ActionButton';
import { ItemInput } from 'kovan-component/itemInput';
import { confirm, sendChange } from 'kovan-state/alerts';
import { FormBase } from 'kovan-state/FormBase';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { filled } from 'kovan-util/apiResult';
import { quietly } from 'kovan-util/failure';
import { filter, mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { reloadTraining } from '@/stores/training/changes';
import { traineeService } from '@/stores/training/traineeService';
import { type MemberFields, memberRules } from '../rules';

async function save(id: number, fields: MemberFields) {
  if (!(await confirm({ title: '确定要保存吗？' }))) return false;
  const { venue } = currentScope();
  const member = { name: fields.name, mobile: filter(fields.mobile) };
  const { postCreateMember, postUpdateMember } = traineeService;
  await sendChange('training.saveMember', {
    send: () => filled(id ? postUpdateMember(venue, { id, ...member }) : postCreateMember(venue, member)),
    message: '保存中',
    done: id ? '编辑成功' : '添加成功',
    reload: () => reloadTraining('members'),
    once: id ? undefined : { of: 'trainee', act: '添加', records: '成员列表' },
  });
  return true;
}

async function remove(id: number) {
  if (!(await confirm({ title: '确定删除该成员吗？', danger: true }))) return false;
  await sendChange('training.removeMember', {
    send: () => traineeService.postDeleteMember(id),
    message: '删除中',
    done: '删除成功',
    reload: () => reloadTraining('members'),
  });
  return true;
}

export interface MemberParams {
  id?: number;
  trainee_name?: string;
  user_mobile?: string;
}

/** Adds a member, or changes the one that it is given. */
export default observer(function MemberPage(screen: ScreenProps<'GroupMemberAdd' | 'GroupMemberEdit'>) {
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
