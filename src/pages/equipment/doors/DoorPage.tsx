import { MainButton } from 'kovan-component/ActionButton';
import { Card, Center } from 'kovan-component/layout';
import { Skeleton } from 'kovan-component/Skeleton';
import { SwitchRow } from 'kovan-component/SwitchRow';
import { FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { EQUIPMENT_DOOR } from 'kovan-util/constants';
import { observer } from 'mobx-react-lite';
import { Image } from 'react-native';
import { CardPage, Group } from '@/components/form/FormPage';
import { useEquipment } from '../useEquipment';

const gateImages = {
  open: require('@/assets/venue/gate-open.webp'),
  closed: require('@/assets/venue/gate-closed.webp'),
};

const styles = createStyle({
  card: { paddingTop: 64, paddingBottom: 64, gap: 32 },
  picture: { width: 300, height: 420 },
});

async function toggleKeepOpen(keepsOpen: boolean) {
  const { alert, equipmentSub } = rootStore;
  if (await alert.tapAIDoorConfirm(keepsOpen, keepsOpen)) await equipmentSub.toggleKeepGate(keepsOpen);
}

/** Fetches the setting that allows the app to keep the door open. */
const loadCanControl = async () => ({
  data: await rootStore.equipmentSub.fetchStadiumSettingGateCanControl(),
});

/**
 * Shows whether the door is open, and lets the manager keep it open. The main button opens the camera view,
 * which operates the door.
 */
export default observer(function DoorPage() {
  const { equipmentSub, video } = rootStore;
  const { gate, is_gate_keep, can_control, operating } = equipmentSub;
  const { rows, ...list } = useEquipment(EQUIPMENT_DOOR);
  const control = useRequest(loadCanControl, [], { quiet: true });
  const failure = list.failure ?? control.failure;
  const reload = () => Promise.all([list.reload(), control.reload()]);
  const isOpen = Number(gate?.status) === 0;
  return (
    <CardPage>
      <FailureBar text={failure?.message} onRetry={reload} />
      <Card color="white">
        <Center style={styles.card}>
          {rows ? (
            <>
              <Image
                aria-hidden
                source={isOpen ? gateImages.open : gateImages.closed}
                resizeMode="contain"
                style={styles.picture}
              />
              <Text center bold size={gate ? 48 : 32} lineHeight={64} color="black">
                {!gate ? '场馆没有提供AI智能门设施接入' : is_gate_keep ? '常开' : isOpen ? '已开' : '已关'}
              </Text>
            </>
          ) : (
            <>
              <Skeleton width={300} height={420} />
              <Skeleton width={96} height={64} />
            </>
          )}
          <MainButton
            width={160}
            height={160}
            size={60}
            borderRadius={80}
            disabled={is_gate_keep}
            onPress={() => video.launchEntryView()}
          >
            {isOpen ? '关' : '开'}
          </MainButton>
        </Center>
      </Card>
      {gate && can_control && (
        <Group>
          <SwitchRow label="常开" enable={is_gate_keep} busy={operating} onChange={toggleKeepOpen} />
        </Group>
      )}
    </CardPage>
  );
});
