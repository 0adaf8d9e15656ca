import { Center, Positioned } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { StyleProp, ViewStyle } from 'react-native';

interface ToastProps {
  text?: string;
  visible?: boolean;
  /** Position of the hint, if it isn't at the bottom of the screen. */
  style?: StyleProp<ViewStyle>;
}

const styles = createStyle({
  bar: { left: 0, right: 0, bottom: 0 },
  pill: { paddingHorizontal: 32, minWidth: 240 },
});

/** A hint at the bottom of the screen that says what to choose next. */
export const Toast = ({ text = '请选择开始时间', visible = true, style }: ToastProps) =>
  visible && (
    <Positioned center pointerEvents="none" aria-live="polite" style={[styles.bar, style]}>
      <Center height={64} borderRadius={32} color="rgba(0, 0, 0, 0.7)" style={styles.pill}>
        <Text size={28} color="white">
          {text}
        </Text>
      </Center>
    </Positioned>
  );
