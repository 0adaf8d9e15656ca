import { toastInfo } from 'kovan-state/toast';
import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import type { StyleProp, ViewStyle } from 'react-native';
import { ActionButton } from './ActionButton';
import { readable, useInk } from './ground';
import { Row } from './layout';

export interface BarButton {
  text?: string;
  /** Of an outlined button's text. The main button is filled: with red where this is a red. */
  color?: Color;
  onPress?: () => unknown;
}

export interface ButtonBarProps {
  /** The last one is the main button. */
  buttons: BarButton[];
  /** The main button destroys something. */
  danger?: boolean;
  /** The first thing that is still missing. While there is one, the main button is grey, and a tap tells it. */
  missing?: string | false;
  /** What the main button does is under way. */
  busy?: boolean;
  height?: number;
  /** Of the two lower corners. */
  radius?: number;
  style?: StyleProp<ViewStyle>;
}

const styles = createStyle({
  bar: { alignSelf: 'stretch', paddingHorizontal: 32, paddingBottom: 32, gap: 24 },
});

/** The buttons at the foot of a dialog; they share its width. */
export function ButtonBar(props: ButtonBarProps) {
  const { buttons, danger, missing, busy, height = 0, radius = 32, style } = props;
  const ink = useInk('white');
  const corner = getSize(radius);
  const box = { minHeight: getSize(height), borderBottomLeftRadius: corner, borderBottomRightRadius: corner };
  // Long texts get smaller together, so that none is cut.
  const letters = Math.max(...buttons.map(({ text }) => text?.length ?? 0)) * buttons.length;
  return (
    <Row color="white" style={[styles.bar, box, style]}>
      {buttons.map(({ text, color, onPress }, index) => {
        const isMain = index === buttons.length - 1;
        const textColor = color && readable(color, ink);
        const filled = danger || textColor === ink.danger ? 'final' : 'main';
        return (
          <ActionButton
            key={index}
            flex
            height={88}
            size={letters > 14 ? 28 : 34}
            kind={isMain ? filled : 'outline'}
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
