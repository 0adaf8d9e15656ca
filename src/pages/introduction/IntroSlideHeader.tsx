import type { ActionLog } from 'kovan-util/actionLog';
import { HeaderAction, HeaderBar } from '@/components/screen/HeaderBar';
import { BackWrap } from '@/components/screen/header';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';

interface PlatformIntroHeaderProps {
  onBack?: () => void;
  onContact?: () => void;
  disableLeft?: boolean;
  /** Whether to leave the header empty and only reserve its space. Defaults to true. */
  placeholder?: boolean;
}

export function PlatformIntroHeader({
  onBack = () => {},
  onContact,
  disableLeft,
  placeholder = true,
}: PlatformIntroHeaderProps) {
  function contact() {
    CompositeDialogs.tapContactCustomerService();
    onContact?.();
  }
  if (placeholder) return <HeaderBar options={{}} />;
  return (
    <HeaderBar
      options={{
        title: '平台介绍',
        headerLeft: () => !disableLeft && <BackWrap onPress={onBack} />,
        headerRight: () => (
          <HeaderAction color="text2Dark" onPress={contact}>
            联系客服
          </HeaderAction>
        ),
      }}
    />
  );
}

interface IntroSlideHeaderProps {
  onBack: () => void;
  actionLog: ActionLog;
}

export const IntroSlideHeader = ({ onBack, actionLog }: IntroSlideHeaderProps) => (
  <PlatformIntroHeader placeholder={false} onBack={onBack} onContact={() => actionLog(['联系客服'])} />
);
