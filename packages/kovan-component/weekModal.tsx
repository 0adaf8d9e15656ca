import { toastInfo } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { useState } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { DialogBottom } from './dialog';
import { useEventOverlay } from './eventOverlay';
import { Column, Row, SizedBox } from './layout';
import { Text } from './text';
import { Week } from './week';

const name = 'week_modal';

type Callback = (days: number[]) => void;

interface WeekSheetProps {
  list?: number[];
  callback?: Callback;
  close: () => void;
}

function WeekSheet({ list = [], callback, close }: WeekSheetProps) {
  const [days, setDays] = useState(list);
  const confirm = () => {
    if (!days.length) return toastInfo('请选择');
    callback?.(days);
    close();
  };
  return (
    <Column width={750} color="white">
      <Row height={80} centerV spread style={styles.plr40}>
        <Text size={30} color="placeholder" onPress={close}>
          取消
        </Text>
        <Text size={30} color="brand" onPress={confirm}>
          确定
        </Text>
      </Row>
      <SizedBox height={1} color="underline" />
      <Text size={32} color="black" bold style={[styles.plr32, styles.pt32]}>
        每周重复
      </Text>
      <Week checked={days} onSelect={setDays} />
      <SafeAreaView edges={['bottom']} />
    </Column>
  );
}

/** Asks for days of the week: `WeekModal.open(callback, days)`. */
export function WeekModal() {
  const { visible, values, close } = useEventOverlay<[Callback, number[]]>(name);
  const [callback, list] = values;
  return (
    <DialogBottom visible={visible} onCancel={close}>
      <WeekSheet {...{ list, callback, close }} />
    </DialogBottom>
  );
}
WeekModal.open = (callback: Callback, days?: number[]) => eventBus.emit(name, callback, days);
WeekModal.close = () => eventBus.emit(`${name}.hide`);
