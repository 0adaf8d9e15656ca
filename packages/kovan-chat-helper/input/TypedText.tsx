import { Box } from 'kovan-component/Box';
import { setCaret } from 'kovan-component/caret';
import { TextInput } from 'kovan-component/input';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { Keyboard, type TextInput as NativeInput } from 'react-native';
import { type Composer, maxMessageLength } from './Composer';
import { sendKey } from './sendKey';

const styles = createStyle({
  field: { flex: 1, minHeight: 88, maxHeight: 220, overflow: 'hidden' },
  pill: { position: 'absolute', top: 4, bottom: 4, left: 0, right: 0, borderRadius: 16 },
  text: { paddingVertical: 22, paddingHorizontal: 20 },
  measure: { opacity: 0 },
  input: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0, textAlignVertical: 'top' },
});

const size = { fontSize: 32, lineHeight: 44 };
const { line } = createStyle({ line: { lineHeight: size.lineHeight } });

interface TypedTextProps {
  composer: Composer;
  /** Called when the user types, with the new text and the previous one. */
  onTyped?: (text: string, before: string) => void;
  onSend: () => void;
}

/** A text input that grows with its text, up to four lines. */
export const TypedText = observer(({ composer, onTyped, onSend }: TypedTextProps) => {
  const input = useRef<NativeInput>(null);
  const { text, needsFocus } = composer;
  useLayoutEffect(() => {
    if (!needsFocus || !input.current) return;
    composer.needsFocus = false;
    input.current.focus();
    setCaret(input.current, composer.caret);
  }, [composer, needsFocus]);
  // Remove the focus when the keyboard closes: Android's back key leaves the input focused, and the user
  // would still seem to be typing.
  useEffect(() => {
    const hidden = Keyboard.addListener('keyboardDidHide', () => input.current?.blur());
    return () => hidden.remove();
  }, []);

  return (
    <Box style={styles.field}>
      <Box color="bg" style={styles.pill} />
      <Text
        aria-hidden
        size={size.fontSize}
        lineHeight={size.lineHeight}
        style={[styles.text, styles.measure]}
      >
        {/* The zero-width space gives an empty last line its height. */}
        {`${text}\u200b`}
      </Text>
      <TextInput
        multiline
        setRef={input}
        accessibilityLabel="聊天内容"
        defaultValue={text}
        maxLength={maxMessageLength}
        fontSize={size.fontSize}
        returnKeyType="send"
        enablesReturnKeyAutomatically
        autoCapitalize="none"
        autoCorrect={false}
        {...sendKey(onSend)}
        onChange={(typed) => {
          const before = composer.text;
          composer.type(typed);
          onTyped?.(typed, before);
        }}
        onSelectionChange={({ nativeEvent }) => {
          composer.caret = nativeEvent.selection.end;
        }}
        onFocus={() => {
          composer.isFocused = true;
          composer.panel = undefined;
        }}
        onBlur={() => {
          composer.isFocused = false;
        }}
        style={[styles.text, styles.input, line]}
      />
    </Box>
  );
});
