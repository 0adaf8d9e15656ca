import { DangerButton } from 'kovan-component/ActionButton';
import { ItemInput } from 'kovan-component/itemInput';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { styles } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { memberRules } from '../rules';
import { GroupMemberForm } from './GroupMemberForm';

/** Adds a group member, or edits the one in the route's parameters. */
export default observer(function MemberPage(screen: ScreenProps<'GroupMemberAdd' | 'GroupMemberEdit'>) {
  const [store] = useState(() => new GroupMemberForm(getParams(screen)));
  const leave = useLeaveQuestion(screen.navigation, () => store.isChanged);
  const form = useForm(store, {
    rules: memberRules,
    send: async () => (await store.save()) && leave(),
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
      {store.id > 0 && (
        <DangerButton
          style={styles.mlr16}
          onPress={async () => (await ignoreFailure(store.remove())) && leave()}
        >
          删除
        </DangerButton>
      )}
    </FormPage>
  );
});
