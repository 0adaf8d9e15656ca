import { ItemInput } from 'kovan-component/itemInput';
import type { ScreenProps } from 'kovan-state/navigator';
import { RecordForm } from 'kovan-state/RecordForm';
import { currentScope } from 'kovan-state/scope';
import { filter, mobileFilter } from 'kovan-util/phone';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FormPage, Group } from '@/components/form/FormPage';
import { useForm } from '@/components/form/useForm';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { reloadTraining } from '@/stores/training/changes';
import { trainService } from '@/stores/training/trainService';
import { institutionRules } from '../rules';

const width = 216;

/** Form for adding an institution that may teach at the venue. */
export default observer(function InstitutionPage({ navigation }: ScreenProps) {
  const [store] = useState(() => new RecordForm({ institution_name: '', username: '', mobile: '' }));
  const leave = useLeaveQuestion(navigation, () => store.isChanged);
  const form = useForm(store, {
    rules: institutionRules,
    async send() {
      const institution = { ...store.data, mobile: filter(store.data.mobile) };
      await store.sendChange('save', {
        send: () => trainService.postAdd(currentScope().venue, institution),
        reload: () => reloadTraining('institutions'),
        repeatGuard: { key: `institution ${currentScope().venue}`, action: '添加', shownIn: '培训机构列表' },
      });
      leave();
    },
  });
  return (
    <FormPage form={form} button="保存">
      <Group>
        <ItemInput
          label="培训机构名称"
          placeholder="请填写培训机构名称"
          width={width}
          {...form.field('institution_name', 'username')}
        />
        <ItemInput
          label="联系人"
          placeholder="请填写机构联系人"
          width={width}
          {...form.field('username', 'mobile')}
        />
        <ItemInput
          label="手机号"
          placeholder="请填写手机号"
          keyboardType="number-pad"
          format={mobileFilter}
          width={width}
          {...form.field('mobile')}
        />
      </Group>
    </FormPage>
  );
});
