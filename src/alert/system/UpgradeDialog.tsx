import { BrandButton } from 'kovan-component/button';
import { useEventOverlay } from 'kovan-component/eventOverlay';
import { Center, Column } from 'kovan-component/layout';
import { Popup } from 'kovan-component/Popup';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { ScrollView } from 'react-native';
import { type UpgradeOptions, upgradeEvent } from './upgrade';

const styles = createStyle({ notes: { maxHeight: 480, marginTop: 24, marginBottom: 40 } });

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
      <Column width={600} color="white" borderRadius={24} padding={40}>
        <Text bold size={40} align="center">
          发现新版本
        </Text>
        <Text size={26} color="label" align="center" style={styles.mt8}>
          {currentVersion ? `${currentVersion} → ${version}` : version}
        </Text>
        <ScrollView style={styles.notes}>
          <Text size={28} lineHeight={44}>
            {text}
          </Text>
        </ScrollView>
        <BrandButton zeroMargin height={88} onPress={() => onUpgradeCallback?.(leave)}>
          立即升级
        </BrandButton>
        {!force && (
          <Center height={88} onPress={leave}>
            <Text size={28} color="label">
              暂不升级
            </Text>
          </Center>
        )}
      </Column>
    </Popup>
  );
}
