import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { EQUIPMENT_OPEN_LAMP } from 'kovan-util/constants';
import { observer } from 'mobx-react-lite';
import { CardPage, Group } from '@/components/form/FormPage';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import type { EquipmentSub } from '@/stores/equipment/types';
import { editTimer } from './LightTimerDialog';
import { timerTypes } from './LightTimers';
import { ManualSwitch, OneLight } from './OneLight';
import { TimerCards } from './TimerCards';
import { TimerSection } from './TimerSection';
import { useTimers } from './useTimers';

const noTimers = '暂无定时开关设置';

/** A court light that also lights the hall. The platform sets its timers, so they are read-only here. */
const AssistLight = ({ light }: { light: EquipmentSub }) => {
  const timers = useTimers(light, timerTypes.lights);
  const call = () => CompositeDialogs.tapContactCustomerService();
  return (
    <CardPage bottomBar={<BottomBar text="联系客服" onPress={call} />}>
      <TimerSection>
        <TimerCards timers={timers} empty={noTimers} />
      </TimerSection>
    </CardPage>
  );
};

const GroundLight = observer(({ light }: { light: EquipmentSub }) => {
  const { alert, equipmentSub } = rootStore;
  const timers = useTimers(light, timerTypes.lights);
  const { is_delete, delete_ids } = timers;
  const bar = is_delete ? (
    <BottomBar
      text="保存"
      missing={!delete_ids.length && '请选择要删除的定时'}
      onPress={timers.submitDelete}
    />
  ) : (
    <BottomBar text="添加定时" disabled={!timers.rows} onPress={() => editTimer(timers)} />
  );
  return (
    <CardPage bottomBar={bar}>
      <Group>
        <ManualSwitch
          light={light}
          confirm={alert.tapAIGroundLightConfirm}
          toggle={equipmentSub.toggleOpenLamp}
        />
      </Group>
      <TimerSection
        title="定时开关设置"
        hint="（开灯时间和关灯时间）"
        action={
          is_delete
            ? { text: '取消', onPress: timers.cancelDelete }
            : timers.rows?.length
              ? { text: '删除', onPress: timers.showDelete }
              : undefined
        }
        note={[
          '重要说明：',
          '智慧片场灯是指利用片场灯为场馆做日常照明。场馆内如果有专用路灯作为场馆日常照明，建议不使用片场灯「定时开关」功能设置',
        ]}
      >
        <TimerCards timers={timers} empty={noTimers} onEdit={(timer) => editTimer(timers, timer)} />
      </TimerSection>
    </CardPage>
  );
});

/** One court light and its timers. */
export default function GroundLightPage(screen: ScreenProps<'AIGroundLightDetail'>) {
  const { id, assist_status } = getParams(screen);
  const Light = assist_status === 1 ? AssistLight : GroundLight;
  return (
    <OneLight kind={EQUIPMENT_OPEN_LAMP} id={id}>
      {(light) => <Light key={light.id} light={light} />}
    </OneLight>
  );
}
