import { CustomItem } from 'kovan-component/item';
import { Sheet } from 'kovan-component/Sheet';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { callService } from '@/pages/accounts/callService';

interface HelpSheetProps {
  visible: boolean;
  onClose: () => void;
  /** Route of the screen where the user can choose another verification method. */
  to?: RouteName;
}

/** Help for a user who is stuck: another verification method, or customer service. */
export function MobileChangeHelpSheet({ visible, onClose, to }: HelpSheetProps) {
  const { updateMobile } = rootStore;
  const chooseAgain = () => {
    onClose();
    if (to) updateMobile.navigate(to);
  };
  const call = () => {
    onClose();
    callService();
  };
  return (
    <Sheet visible={visible} title="遇到问题您可尝试以下方式" cancelText="取消" onClose={onClose}>
      {to && <CustomItem divide label="重新选择认证方式" onPress={chooseAgain} />}
      <CustomItem label="联系客服" onPress={call} />
    </Sheet>
  );
}
