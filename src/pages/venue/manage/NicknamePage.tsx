import { dismissKeyboard } from 'kovan-platform/keyboard';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { FieldEditor } from '@/components/fieldEditor/FieldEditor';
import { saveManagerCard } from './saveManagerCard';

export default function NicknamePage({ navigation }: ScreenProps) {
  return (
    <FieldEditor
      navigation={navigation}
      placeholder="请输入昵称"
      saved={rootStore.stadium.info.manager_name}
      onSubmitEditing={dismissKeyboard}
      save={(manager_name) => saveManagerCard('venue.nickname', { manager_name })}
    />
  );
}
