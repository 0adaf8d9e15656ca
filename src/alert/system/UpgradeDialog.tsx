import { DialogCard } from 'kovan-component/DialogCard';
import { DialogFooterButtons } from 'kovan-component/dialogFooter';
import { useEventOverlay } from 'kovan-component/eventOverlay';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { ScrollView } from 'react-native';
import { type UpgradeOptions, upgradeEvent } from './upgrade';

const styles = createStyle({ notes: { maxHeight: 480, marginTop: 24, paddingHorizontal: 16 } });

export default function UpgradeDialog() {
  const { visible, values, close } = useEventOverlay<[UpgradeOptions]>(upgradeEvent);
  const {
    text,
    currentVersion,
    newVersion = '',
    force,
    onUpgradeCallback,
    onUpgradeCancelCallback,
  } = values[0] ?? {};
  const leave = () => {
    close();
    onUpgradeCancelCallback?.();
  };
  const version = newVersion.split('.').slice(0, 3).join('.');

  return (
    <Popup visible={visible} label="发现新版本" backWithCancel={!force} onCancel={leave}>
      <DialogCard
        title="发现新版本"
        footer={
          <DialogFooterButtons
            multi={!force}
            cancelText="暂不升级"
            confirmText="立即升级"
            onCancel={leave}
            onConfirm={() => onUpgradeCallback?.(leave)}
          />
        }
      >
        <Text center size={28} color="text2">
          {currentVersion ? `${currentVersion} → ${version}` : version}
        </Text>
        <ScrollView style={styles.notes}>
          <Text size={30} lineHeight={46} color="black">
            {text}
          </Text>
        </ScrollView>
      </DialogCard>
    </Popup>
  );
}
