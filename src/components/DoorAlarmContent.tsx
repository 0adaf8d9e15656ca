import { balanced } from 'kovan-component/DialogCard';
import { Column, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { comingText } from 'kovan-state/stores/nav';
import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';

const DoorAlarmContent = () => (
  <Column centerH color="white" style={[styles.plr32, styles.pb40]}>
    <SizedBox height={110} />
    <Icons name="warning" size={130} color="danger" />
    <Text bold role="heading" size={36} color="black" style={[styles.mt28, styles.mb16]}>
      智能门警报
    </Text>
    <Text center size={28} lineHeight={42} color="label" style={balanced}>
      有阻挡物导致智能门不能自动关门，请赶紧查看监控并且赶到场馆进行处理
    </Text>
  </Column>
);

/** The door can't close. The only way out of the dialog leads to the camera at the entrance. */
export async function showDoorAlarm() {
  if (!(await notice({ title: <DoorAlarmContent />, alertText: '查看监控', backWithCancel: false }))) return;
  if (rootStore.video) rootStore.video.launchEntryView(true);
  else toastInfo(comingText);
}
