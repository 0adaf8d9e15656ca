import { createStyle, getSize } from 'kovan-style/style';
import { type ReactNode, useRef } from 'react';
import { View } from 'react-native';
import { ActionButton, type ActionButtonProps, OutlineButton } from './ActionButton';
import { Box } from './Box';
import { useKeyboardCover } from './keyboardCover';
import { Container } from './layout';
import { useOnDark, usePalette } from './palette';
import { Remark } from './Remark';
import { Text } from './text';

export interface BottomBarProps
  extends Pick<ActionButtonProps, 'kind' | 'busy' | 'disabled' | 'action' | 'onPress'> {
  /** Text of the main button. */
  text: string;
  /**
   * Message that says why the page can't be submitted yet: it names the first empty field or a value that
   * isn't allowed. While it is set, the bar shows it and the main button is disabled.
   */
  missing?: string | false | null;
  /** Called when the `missing` text or the disabled button is tapped, to take the user to the field. */
  onMissing?: () => unknown;
  /** An outlined button before the main one. */
  other?: Pick<ActionButtonProps, 'busy' | 'disabled' | 'onPress'> & { text: string };
  /** Text above the amount in `children`: what the amount is for. */
  note?: string;
  /**
   * Usually an amount of money. Shown beside the main button or, if there is an `other` button, above both.
   */
  children?: ReactNode;
}

const styles = createStyle({
  bar: { borderTopWidth: 2, paddingVertical: 16, paddingHorizontal: 32, gap: 24 },
  left: { minHeight: 96 },
  // Tall enough to tap. The negative margins let it extend into the space around it, so that the bar doesn't
  // grow.
  above: { minHeight: 88, marginTop: getSize(-16), marginBottom: getSize(-24) },
  button: { minWidth: 300 },
});

/**
 * Number of characters of the `missing` text that fit on a line beside the button. Longer text gets a smaller
 * font, which fits one more character and avoids a line break inside a Chinese word.
 */
const charactersPerLine = 11;

/**
 * The bar at the bottom of a page, with its main button. It stays above the keyboard. Pass it to `SafeView`
 * as `bottomBar`.
 */
export function BottomBar({
  text,
  missing,
  onMissing,
  other,
  note,
  children,
  disabled,
  ...button
}: BottomBarProps) {
  const palette = usePalette();
  const fill = useOnDark() ? 'black' : 'white';
  const bar = useRef<View>(null);
  const { coveredHeight } = useKeyboardCover(() => bar.current);
  const hasLeft = Boolean(missing || note || children);
  const main = (
    <ActionButton
      {...button}
      flex={!hasLeft || Boolean(other)}
      disabled={disabled || Boolean(missing)}
      onDisabledPress={missing ? onMissing : undefined}
      style={!other && styles.button}
    >
      {text}
    </ActionButton>
  );
  return (
    <View ref={bar} collapsable={false} style={{ paddingBottom: coveredHeight }}>
      <Box row={!other} centerV={!other} color={fill} bcolor={palette.line} style={styles.bar}>
        {hasLeft && (
          <Container
            flex={!other}
            centerV
            style={other ? missing && styles.above : styles.left}
            onPress={missing ? onMissing : undefined}
          >
            {missing ? (
              <Remark size={missing.length > charactersPerLine ? 26 : 28} color={palette.brandText}>
                {missing}
              </Remark>
            ) : note ? (
              <Text size={28} lineHeight={40} color={palette.text2} numberOfLines={1}>
                {note}
              </Text>
            ) : null}
            {children}
          </Container>
        )}
        {other ? (
          <Box row style={{ gap: styles.bar.gap }}>
            <OutlineButton
              flex
              busy={other.busy}
              disabled={other.disabled || button.busy}
              onPress={other.onPress}
            >
              {other.text}
            </OutlineButton>
            {main}
          </Box>
        ) : (
          main
        )}
      </Box>
    </View>
  );
}
