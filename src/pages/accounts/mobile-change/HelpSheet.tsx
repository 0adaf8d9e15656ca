import { Column } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';

interface HelpSheetProps {
  visible: boolean;
  onClose: () => void;
  /** The route where another way of proving oneself is chosen. */
  to?: RouteName;
}

const Choice = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Column full center height={96} bcolor="underline" style={styles.bwb1} onPress={onPress}>
    <Text size={32}>{text}</Text>
  </Column>
);

/** What a person can do who gets no further. */
export function MobileChangeHelpSheet({ visible, onClose, to }: HelpSheetProps) {
  const { alert, config, updateMobile } = rootStore;
  const chooseAgain = () => {
    onClose();
    if (to) updateMobile.navigate(to);
  };
  const call = () => {
    onClose();
    alert.tapCallMobile(config.customerServicePhone, {
      title: '客服电话',
      contentText: config.customerServicePhone,
      footerVisible: true,
      callback: (close: () => void) => alert.callMobile(config.customerServicePhone, { done: close }),
    });
  };
  return (
    <Popup
      visible={visible}
      label="遇到问题"
      dialogAnimation="slideBottom"
      onCancel={onClose}
      onOutside={onClose}
    >
      <Column flex />
      <Column full color="white" style={styles.pb48}>
        <Column right height={88} centerV style={styles.plr32} onPress={onClose}>
          <Text size={28} color="placeholder">
            取消
          </Text>
        </Column>
        <Text size={28} color="label" align="center" style={styles.mb16}>
          遇到问题您可尝试以下方式
        </Text>
        {to && <Choice text="重新选择认证方式" onPress={chooseAgain} />}
        <Choice text="联系客服" onPress={call} />
      </Column>
    </Popup>
  );
}
