import { dismissKeyboard } from 'kovan-platform/keyboard';
import type { ScreenProps } from 'kovan-state/navigator';
import { RecordForm } from 'kovan-state/RecordForm';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FieldEditor } from '@/components/fieldEditor/FieldEditor';
import { managerCard, saveManagerCard } from './saveManagerCard';

export default observer(function NicknamePage({ navigation }: ScreenProps) {
  const [form] = useState(() => new RecordForm(managerCard()));
  return (
    <FieldEditor
      navigation={navigation}
      placeholder="请输入昵称"
      saved={form.known.manager_name}
      onSubmitEditing={dismissKeyboard}
      save={(manager_name) => saveManagerCard('venue.nickname', form, { manager_name })}
    />
  );
});
