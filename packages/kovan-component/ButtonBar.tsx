import { toastInfo } from 'kovan-state/toast';
import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import type { StyleProp, ViewStyle } from 'react-native';
import { ActionButton } from './ActionButton';
import { Row } from './layout';
import { readableColor, usePalette } from './palette';

export interface BarButton {
  text?: string;
  /**
   * Text colour of an outlined button. The main button is filled instead: in red if this colour is red,
   * otherwise in yellow.
   */
  color?: Color;
  onPress?: () => unknown;
}

export interface ButtonBarProps {
  /** The last one is the main button. */
  buttons: BarButton[];
  /** Whether the main button does something destructive. If so, it is red. */
  danger?: boolean;
  /**
   * Names the first thing that is still missing. While this text is set, the main button is disabled, and
   * tapping it shows the text.
   */
  missing?: string | false;
  /** Whether the main button's action is running. */
  busy?: boolean;
  height?: number;
  /** Radius of the two lower corners. */
  radius?: number;
  style?: StyleProp<ViewStyle>;
}

const styles = createStyle({
  bar: { alignSelf: 'stretch', paddingHorizontal: 32, paddingBottom: 32, gap: 24 },
});

/** The buttons at the bottom of a dialog, which share its width. */
export function ButtonBar(props: ButtonBarProps) {
  const { buttons, danger, missing, busy, height = 0, radius = 32, style } = props;
  const palette = usePalette('white');
  const corner = getSize(radius);
  const box = { minHeight: getSize(height), borderBottomLeftRadius: corner, borderBottomRightRadius: corner };
  // If the labels are long, all buttons get a smaller font, so that no label is cut off.
  const letters = Math.max(...buttons.map(({ text }) => text?.length ?? 0)) * buttons.length;
  return (
    <Row color="white" style={[styles.bar, box, style]}>
      {buttons.map(({ text, color, onPress }, index) => {
        const isMain = index === buttons.length - 1;
        const textColor = color && readableColor(color, palette);
        const mainKind = danger || textColor === palette.danger ? 'final' : 'main';
        return (
          <ActionButton
            key={index}
            flex
            height={88}
            size={letters > 14 ? 28 : 34}
            kind={isMain ? mainKind : 'outline'}
            textColor={isMain ? undefined : textColor}
            disabled={isMain && Boolean(missing)}
            busy={isMain && busy}
            onDisabledPress={() => missing && toastInfo(missing)}
            onPress={onPress}
          >
            {text}
          </ActionButton>
        );
      })}
    </Row>
  );
}
