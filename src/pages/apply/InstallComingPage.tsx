import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { DonePage } from '@/components/DonePage';
import { toEntryHome } from './toEntryHome';

/** The engineers know that the venue is ready for its robots. */
export default (screen: ScreenProps<{ stadiumId: number }>) => (
  <DonePage
    title="已通知工程师为您安装AI机器人！"
    hint={'工程师将安排物流运送相关设备到场馆，\n并与您确认上门安装时间'}
    button="返回首页"
    onPress={() => toEntryHome(getParam(screen, 'stadiumId'))}
  />
);
