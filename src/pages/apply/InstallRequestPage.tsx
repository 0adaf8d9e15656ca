import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import { confirm, sendChange } from 'kovan-state/alerts';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { DonePage } from '@/components/screen/DonePage';
import { applyService } from '@/stores/apply/applyService';
import { toEntryHome } from './toEntryHome';
import { useLeaveWhenDecided } from './useLeaveWhenDecided';

const installDialog = {
  title: '您已安装好独立带宽（≥100兆）？',
  contentText: '确定后，工程师将安排物流\n运送相关设备到场馆，\n同时与您确认上门安装时间',
  cancelText: '返回',
};

const styles = createStyle({ tick: { minHeight: 104, paddingHorizontal: 32, paddingVertical: 16, gap: 24 } });

async function requestInstallation(stadiumId: number) {
  const { stadium, nav } = rootStore;
  if (!(await confirm(installDialog))) return;
  await sendChange('apply.install', {
    send: () => applyService.postApplyInstall(stadiumId),
    onSuccess: () => stadium.updateVenue(stadiumId, { apply_stage: 3 }),
    reload: () => stadium.fetchList(false),
  });
  nav.replace('ApplySucceedForInstallPage', { stadiumId });
}

/**
 * Shows that the platform has accepted the venue. Once the venue has a broadband line for its robots, the
 * manager can ask the engineers to install them.
 */
export default observer((screen: ScreenProps<'ApplySucceedWithNoticeStaffPage'>) => {
  const { getApplyStadiumByList } = rootStore.stadium;
  const stadiumId = getParam(screen, 'stadiumId') || Number(getApplyStadiumByList?.id) || 0;
  const [hasBroadband, setHasBroadband] = useState(false);
  useLeaveWhenDecided(stadiumId, 2);
  return (
    <DonePage
      title="申请成功！"
      hint="请在场馆内安装好AI机器人专用独立带宽（≥100兆）后，通知工程师为您安装AI机器人。"
      button="通知工程师安装AI机器人"
      missing={!hasBroadband && '请先勾选'}
      onMissing={() => toastInfo('请勾选是否已安装带宽')}
      onPress={() => requestInstallation(stadiumId)}
      onBack={() => toEntryHome(stadiumId)}
    >
      <Card
        row
        centerV
        color="white"
        accessibilityRole="checkbox"
        aria-checked={hasBroadband}
        style={styles.tick}
        onPress={() => setHasBroadband(!hasBroadband)}
      >
        <Checkbox enable={hasBroadband} />
        <Text size={28} lineHeight={42} color="black" style={styles.flex}>
          我已安装好AI机器人专用独立带宽（≥100兆）
        </Text>
      </Card>
    </DonePage>
  );
});
