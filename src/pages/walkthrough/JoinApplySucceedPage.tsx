import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { log } from 'kovan-util/actionLog';
import { useEffect } from 'react';
import { RobotPulseImage } from '@/components/robot/RobotPulseImage';
import { ModalPageWithMenu } from './ModalPageContainer';
import { StepFrame } from './StepFrame';
import { Paragraph } from './words';

const logResult = (result: string) => log({ path: ['Zuvek机器人激活', '激活引导', result] });

/**
 * Tells the manager that the venue has been approved and set up. Calls the route parameter `callback` when
 * the manager activates the robot.
 */
export default function JoinApplySucceedPage(screen: ScreenProps<'JoinApplySucceedPage'>) {
  useEffect(() => logResult('入驻成功'), []);
  function activate() {
    logResult('激活成功');
    rootStore.nav.replace('PlayerImportIntroPage', { transition: 'SlideUp', step: 0 });
    getParam(screen, 'callback')?.();
  }
  return (
    <ModalPageWithMenu navigation={screen.navigation}>
      <StepFrame
        isShort
        picture={<RobotPulseImage size={220} />}
        buttons={[{ text: '激活', onPress: activate }]}
      >
        <Paragraph bold center role="heading" size={48}>
          安装成功
        </Paragraph>
        <Paragraph center>
          工程师已为场馆配置好专属的云端软件和资源，现在可以激活场馆运营机器人Zuvek了。
        </Paragraph>
      </StepFrame>
    </ModalPageWithMenu>
  );
}
