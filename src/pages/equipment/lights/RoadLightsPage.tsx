import { CustomItem } from 'kovan-component/item';
import { rootStore } from 'kovan-state/rootStore';
import { EQUIPMENT_COMMON_LIGHT } from 'kovan-util/constants';
import { observer } from 'mobx-react-lite';
import { EquipmentList, OnOff } from '../EquipmentList';
import { useEquipment } from '../useEquipment';
import { LightName, titleOf } from './LightName';

export default observer(function RoadLightsPage() {
  const { rows, ...request } = useEquipment(EQUIPMENT_COMMON_LIGHT);
  return (
    <EquipmentList title="路灯编号" empty="场馆没有提供路灯基础设施接入" count={rows?.length} {...request}>
      {rows?.map(({ equipment_sub: light }) => (
        <CustomItem
          key={light.id}
          divide
          label={<LightName light={light} />}
          value={<OnOff isOn={Number(light.status) === 1} />}
          onPress={() =>
            rootStore.nav.navigate('AIRoadLightDetail', { id: light.id, title: titleOf('智慧路灯', light) })
          }
        />
      ))}
    </EquipmentList>
  );
});
