import { BottomBar } from 'kovan-component/BottomBar';
import { PickerRow } from 'kovan-component/PickerRow';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { EQUIPMENT_COMMON_LIGHT } from 'kovan-util/constants';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import type { EquipmentSub, TimerRecord } from '@/stores/equipment/types';
import { timerTypes } from './LightTimers';
import { ManualSwitch, OneLight } from './OneLight';
import { showExample } from './offPeriodExample';
import { TimerCards } from './TimerCards';
import { TimerSection } from './TimerSection';
import { useTimers } from './useTimers';

const RoadLight = observer(({ light }: { light: EquipmentSub }) => {
  const { alert, equipmentSub, nav } = rootStore;
  const timers = useTimers(light, timerTypes.off);
  const edit = (title: string, timer?: TimerRecord) =>
    nav.navigate('AIRoadLightDetailSetting', { title, timers, timer });
  const bar = <BottomBar text="新增关灯时间" disabled={!timers.rows} onPress={() => edit('新增关灯时间')} />;
  return (
    <CardPage bottomBar={bar}>
      <Group>
        <PickerRow
          label="备注"
          placeholder="可在此处添加备注"
          value={light.description}
          onPress={() => nav.navigate('AILightDesc', { id: light.id })}
        />
      </Group>
      <Group>
        <ManualSwitch
          light={light}
          confirm={alert.tapAIRoadLightConfirm}
          toggle={equipmentSub.toggleCommonLight}
        />
      </Group>
      <TimerSection
        title="关灯时段设置"
        action={{ text: '查看示例说明', onPress: showExample }}
        note={[
          '系统默认自动控制说明：',
          '订场订单开场前30分钟系统会自动开灯，订单结束10分钟后自动关灯！如果馆长设置关灯时段，则该时段不受系统默认自动控制，将一直处于关灯状态。',
        ]}
      >
        <TimerCards
          timers={timers}
          empty="暂无定时设置"
          effect="关灯"
          onEdit={(timer) => edit('编辑关灯时间', timer)}
        />
      </TimerSection>
    </CardPage>
  );
});

/** One street light and the periods in which it stays off. */
export default function RoadLightPage(screen: ScreenProps<'AIRoadLightDetail'>) {
  return (
    <OneLight kind={EQUIPMENT_COMMON_LIGHT} id={getParam(screen, 'id')}>
      {(light) => <RoadLight key={light.id} light={light} />}
    </OneLight>
  );
}
