import { dismissKeyboard } from 'kovan-platform/keyboard';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { EQUIPMENT_COMMON_LIGHT } from 'kovan-util/constants';
import { FieldEditor } from '@/components/fieldEditor/FieldEditor';
import { OneLight } from './OneLight';

export default function RemarkPage(screen: ScreenProps<'AILightDesc'>) {
  return (
    <OneLight kind={EQUIPMENT_COMMON_LIGHT} id={getParam(screen, 'id')}>
      {({ id, description }) => (
        <FieldEditor
          navigation={screen.navigation}
          placeholder="可在此处添加备注"
          saved={description}
          onSubmitEditing={dismissKeyboard}
          save={(text) => rootStore.equipmentSub.updateDesc(id, text)}
        />
      )}
    </OneLight>
  );
}
