import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native';
import { hideFullScreen, showFullScreen } from '../simulation/Over';
import { doorOf, keepOpenLabel, type Panel, periodLabel } from './look';
import type { ViewCamera, ViewEvents, ViewOptions } from './types';

const styles = StyleSheet.create({
  view: {
    flex: 1,
    paddingTop: 56,
    paddingBottom: 32,
    paddingHorizontal: 16,
    gap: 12,
    backgroundColor: '#000',
  },
  head: { flexDirection: 'row', gap: 8 },
  title: { flex: 1, color: '#fff', fontSize: 18, fontWeight: 'bold' },
  picture: { flex: 1, justifyContent: 'center', borderRadius: 12, backgroundColor: '#2c2c2c' },
  text: { color: '#fff', fontSize: 16, textAlign: 'center' },
  button: { minHeight: 48, padding: 12, borderRadius: 12, backgroundColor: '#3a3a3a' },
  disabled: { opacity: 0.4 },
});

interface ButtonProps {
  text: string;
  isDisabled?: boolean;
  onPress?: () => void;
}

const Button = ({ text, isDisabled, onPress }: ButtonProps) => (
  <Pressable
    role="button"
    disabled={isDisabled}
    onPress={onPress}
    style={[styles.button, isDisabled && styles.disabled]}
  >
    <Text style={styles.text}>{text}</Text>
  </Pressable>
);

export function showPanel(
  camera: ViewCamera,
  { name, speaks, keepsOpen = 0, setsPeriod }: ViewOptions,
  events: () => ViewEvents | undefined,
): Panel {
  const now = {
    note: '',
    disabled: { open: false, keepOpen: false, alarm: true },
    isKeptOpen: keepsOpen > 0,
    countdown: '',
    period: '常开时段',
    isDefault: true,
  };
  let isOpen = true;
  const remove = () => {
    isOpen = false;
    hideFullScreen();
  };
  const close = () => {
    remove();
    events()?.closed();
  };
  const draw = (changes: Partial<typeof now> = {}) => {
    if (!isOpen) return;
    const { note, disabled, isKeptOpen, countdown, period, isDefault } = Object.assign(now, changes);
    showFullScreen(
      <View style={styles.view}>
        <View style={styles.head}>
          <TextInput
            defaultValue={name}
            accessibilityLabel="摄像头名称"
            onEndEditing={({ nativeEvent }) => events()?.rename(nativeEvent.text)}
            style={styles.title}
          />
          <Button text="关闭" onPress={close} />
        </View>
        <View style={styles.picture}>
          <Text style={styles.text}>{speaks ? '模拟对讲' : '模拟直播'}</Text>
        </View>
        <Text style={styles.text}>{note}</Text>
        {camera.isEntrance && (
          <>
            <Button text="开门" isDisabled={disabled.open} onPress={() => events()?.openDoor()} />
            <Button
              text={keepOpenLabel(isKeptOpen, countdown)}
              isDisabled={disabled.keepOpen}
              onPress={() => events()?.keepOpenDoor(isKeptOpen ? '0' : '1')}
            />
            <Button text="关闭报警" isDisabled={disabled.alarm} onPress={() => events()?.closeAlarm()} />
            {setsPeriod && <Button text={period} onPress={() => events()?.setPeriod('1')} />}
            {setsPeriod && !isDefault && (
              <Button text="删除常开时段" onPress={() => events()?.endPeriod('1')} />
            )}
          </>
        )}
      </View>,
      close,
    );
  };
  draw();
  if (camera.isEntrance) events()?.askDoor();

  return {
    remove,
    tell: (note) => draw({ note }),
    setDoor: (texts) => draw(doorOf(texts)),
    setPeriod: (start, end, isDefault) => draw({ period: periodLabel(start, end, isDefault), isDefault }),
  };
}
