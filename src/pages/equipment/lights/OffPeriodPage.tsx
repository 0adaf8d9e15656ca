import { DangerButton } from 'kovan-component/ActionButton';
import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { EQUIPMENT_COMMON_LIGHT } from 'kovan-util/constants';
import { useState } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import type { TimerRecord } from '@/stores/equipment/types';
import type { LightTimers } from './LightTimers';
import { OneLight } from './OneLight';
import { showExample } from './offPeriodExample';
import { TimerDraft } from './TimerDraft';
import { TimerFields } from './TimerFields';
import { TimerSection } from './TimerSection';

export interface OffPeriodParams {
  timers: LightTimers;
  /** The period to edit. Without it, the page adds a new one. */
  timer?: TimerRecord;
}

/** Page to add or edit a weekly period in which a street light stays off. */
export default function OffPeriodPage(screen: ScreenProps<'AIRoadLightDetailSetting'>) {
  const { timers, timer } = getParams(screen) as OffPeriodParams;
  const [draft] = useState(() => new TimerDraft(timer));
  const leave = useLeaveQuestion(screen.navigation, () => draft.isChanged);
  const save = () => timers.submit(draft).then(leave);
  const remove = async () => (await timers.onDelete(timer!.id)) && leave();
  return (
    <OneLight kind={EQUIPMENT_COMMON_LIGHT} id={timers.lightId}>
      {() => (
        <CardPage
          bottomBar={
            <BottomBar
              text="保存"
              missing={draft.fault}
              onMissing={() => toastInfo(draft.fault ?? '')}
              onPress={save}
            />
          }
        >
          <TimerSection title="时间段" action={{ text: '查看示例说明', onPress: showExample }}>
            <TimerFields draft={draft} weeks="周期" start="开始时间" end="结束时间" />
          </TimerSection>
          {timer && (
            <DangerButton style={styles.mlr16} onPress={remove}>
              删除
            </DangerButton>
          )}
        </CardPage>
      )}
    </OneLight>
  );
}
