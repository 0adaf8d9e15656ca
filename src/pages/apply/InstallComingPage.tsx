import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { observer } from 'mobx-react-lite';
import { DonePage } from '@/components/screen/DonePage';
import { toEntryHome } from './toEntryHome';
import { useLeaveWhenDecided } from './useLeaveWhenDecided';

/** Confirms that the engineers have been asked to install the venue's robots. */
export default observer((screen: ScreenProps<'ApplySucceedForInstallPage'>) => {
  const stadiumId = getParam(screen, 'stadiumId') ?? 0;
  useLeaveWhenDecided(stadiumId, 3);
  return (
    <DonePage
      title="已通知工程师为您安装AI机器人！"
      hint={'工程师将安排物流运送相关设备到场馆，\n并与您确认上门安装时间'}
      button="返回首页"
      onPress={() => toEntryHome(stadiumId)}
    />
  );
});
