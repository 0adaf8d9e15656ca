import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { FieldEditor } from '@/components/fieldEditor/FieldEditor';

export default observer(function UrgentNamePage({ navigation }: ScreenProps) {
  const { info, saveEmergencyName } = rootStore.stadiumManager;
  return (
    <FieldEditor
      navigation={navigation}
      placeholder="请输入昵称"
      saved={info.emergency_name}
      save={saveEmergencyName}
    />
  );
});
