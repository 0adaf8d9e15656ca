import { BottomBar } from 'kovan-component/BottomBar';
import { CustomItem } from 'kovan-component/item';
import { Column, Container, Row } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { Switch } from 'kovan-component/toggles';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { EQUIPMENT_OPEN_LAMP } from 'kovan-util/constants';
import { observer } from 'mobx-react-lite';
import type { EquipmentRow } from '@/stores/equipment/types';
import { EquipmentList } from '../EquipmentList';
import { useEquipment } from '../useEquipment';
import { LightName, titleOf } from './LightName';
import { switchLights } from './switchLights';

const styles = createStyle({
  name: { minHeight: 88, paddingVertical: 12, gap: 16 },
  words: { flexShrink: 1, gap: 4 },
});

const allLights = 0;

const GroundLightRow = observer(({ row }: { row: EquipmentRow }) => {
  const { stadium, equipmentSub, nav } = rootStore;
  const light = row.equipment_sub;
  const isOn = Number(light.status) === 1;
  const canSetTimers = Number(stadium.info.is_control_ground_lights) === 1;
  const isAssist = !canSetTimers && Number(row.assist_status) === 1;
  const openTimers = () =>
    nav.navigate('AIGroundLightDetail', {
      id: light.id,
      title: titleOf('智慧片场灯', light),
      assist_status: Number(isAssist),
    });
  const hasTimers = canSetTimers || isAssist;
  return (
    <CustomItem
      divide
      labelCustom
      label={
        <Container flex row centerV style={styles.name} onPress={hasTimers ? openTimers : undefined}>
          <Column style={styles.words}>
            <Text size={32} lineHeight={46} color="black">
              <LightName light={light} />
            </Text>
            {isAssist && (
              <Text size={26} lineHeight={38} color="text2">
                （已设置为场馆辅助照明）
              </Text>
            )}
            {Number(light.bill_id) > 0 && (
              <Row>
                <Status kind="waiting">当前有订单</Status>
              </Row>
            )}
          </Column>
          {hasTimers && <Icons name="arrow_right" size={28} color="hint" />}
        </Container>
      }
      next={
        <Switch
          accessibilityLabel={light.name}
          enable={isOn}
          busy={[light.id, allLights].includes(Number(equipmentSub.commandedId))}
          onPress={() => switchLights(light.id, !isOn)}
        />
      }
    />
  );
});

/** Page to switch the lights over the courts on and off. */
export default observer(function GroundLightsPage() {
  const { rows, ...request } = useEquipment(EQUIPMENT_OPEN_LAMP);
  const hasNone = !rows?.length;
  const bar = Number(rootStore.stadium.info.is_enable_all_open) === 1 && {
    bottomBar: (
      <BottomBar
        text="关全部灯"
        disabled={hasNone}
        other={{ text: '开全部灯', disabled: hasNone, onPress: () => switchLights(allLights, true) }}
        onPress={() => switchLights(allLights, false)}
      />
    ),
  };
  return (
    <EquipmentList
      title="智慧片场灯"
      empty="场馆没有提供智慧片场灯设施接入"
      count={rows?.length}
      {...request}
      {...bar}
    >
      {rows?.map((row) => (
        <GroundLightRow key={row.equipment_sub.id} row={row} />
      ))}
    </EquipmentList>
  );
});
