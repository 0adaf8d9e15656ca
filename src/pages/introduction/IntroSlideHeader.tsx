import type { ActionLog } from 'kovan-util/actionLog';
import { CompositeDialogs } from '@/alert/composite/CompositeDialogs';
import { HeaderAction, HeaderBar } from '@/components/HeaderBar';
import { BackWrap } from '@/components/header';

interface IntroSlideHeaderProps {
  onBack: () => void;
  actionLog: ActionLog;
}

/** One for all slides. */
export function IntroSlideHeader({ onBack, actionLog }: IntroSlideHeaderProps) {
  function contact() {
    CompositeDialogs.tapContactCustomerService();
    actionLog(['联系客服']);
  }
  return (
    <HeaderBar
      options={{
        title: '平台介绍',
        headerLeft: () => <BackWrap onPress={onBack} />,
        headerRight: () => (
          <HeaderAction color="text2Dark" onPress={contact}>
            联系客服
          </HeaderAction>
        ),
      }}
    />
  );
}
