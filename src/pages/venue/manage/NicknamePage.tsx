import { dismissKeyboard } from 'kovan-platform/keyboard';
import type { ScreenProps } from 'kovan-state/navigator';
import { RecordForm } from 'kovan-state/RecordForm';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FieldEditor } from '@/components/fieldEditor/FieldEditor';
import { managerProfile, saveManagerProfile } from './saveManagerProfile';

export default observer(function NicknamePage({ navigation }: ScreenProps) {
  const [form] = useState(() => new RecordForm(managerProfile()));
  return (
    <FieldEditor
      navigation={navigation}
      placeholder="请输入昵称"
      saved={form.known.manager_name}
      onSubmitEditing={dismissKeyboard}
      save={(manager_name) => saveManagerProfile('venue.nickname', form, { manager_name })}
    />
  );
});
