import { createStyle, getSize } from 'kovan-style/style';
import { type ReactNode, useRef } from 'react';
import { View } from 'react-native';
import { ActionButton, type ActionButtonProps, OutlineButton } from './ActionButton';
import { Box } from './Box';
import { useInk, useOnDark } from './ground';
import { useKeyboardCover } from './keyboardCover';
import { Container } from './layout';
import { Remark } from './Remark';
import { Text } from './text';

export interface BottomBarProps
  extends Pick<ActionButtonProps, 'kind' | 'busy' | 'disabled' | 'action' | 'onPress'> {
  /** Of the button. */
  text: string;
  /** The first thing that is still missing. While there is one, the button is grey and sends nothing. */
  missing?: string | false | null;
  /** A tap on that text or on the grey button: leads to it. */
  onMissing?: () => unknown;
  /** The outlined button before it. */
  other?: Pick<ActionButtonProps, 'busy' | 'disabled' | 'onPress'> & { text: string };
  /** What the sum is for, above it. */
  note?: string;
  /** The sum. */
  children?: ReactNode;
}

const styles = createStyle({
  bar: { borderTopWidth: 2, paddingVertical: 16, paddingHorizontal: 32, gap: 24 },
  left: { minHeight: 96 },
  // As high as a finger needs, in the room that is there.
  above: { minHeight: 88, marginTop: getSize(-16), marginBottom: getSize(-24) },
  button: { minWidth: 300 },
});

/** Beside the button. A size smaller there is room for one more, which saves a break inside a word. */
const lettersInLine = 11;

/** The page's main button at its foot, also above the keyboard. Give it to the `SafeView` as `bottomBar`. */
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
  const ink = useInk();
  const fill = useOnDark() ? 'black' : 'white';
  const place = useRef<View>(null);
  const { covers } = useKeyboardCover(() => place.current);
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
    <View ref={place} collapsable={false} style={{ paddingBottom: covers }}>
      <Box row={!other} centerV={!other} color={fill} bcolor={ink.line} style={styles.bar}>
        {hasLeft && (
          <Container
            flex={!other}
            centerV
            style={other ? missing && styles.above : styles.left}
            onPress={missing ? onMissing : undefined}
          >
            {missing ? (
              <Remark size={missing.length > lettersInLine ? 26 : 28} color={ink.brandText}>
                {missing}
              </Remark>
            ) : note ? (
              <Text size={28} lineHeight={40} color={ink.text2} numberOfLines={1}>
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
