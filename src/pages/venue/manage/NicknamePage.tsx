import { dismissKeyboard } from 'kovan-platform/keyboard';
import type { ScreenProps } from 'kovan-state/navigator';
import { useState } from 'react';
import { FieldEditor } from '@/components/fieldEditor/FieldEditor';
import { managerCard, saveManagerCard } from './saveManagerCard';

export default function NicknamePage({ navigation }: ScreenProps) {
  const [known] = useState(managerCard);
  return (
    <FieldEditor
      navigation={navigation}
      placeholder="请输入昵称"
      saved={known.manager_name}
      onSubmitEditing={dismissKeyboard}
      save={(manager_name) => saveManagerCard('venue.nickname', known, { manager_name })}
    />
  );
}
