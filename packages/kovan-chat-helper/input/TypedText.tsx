import { Box } from 'kovan-component/Box';
import { setCaret } from 'kovan-component/caret';
import { TextInput } from 'kovan-component/input';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { Keyboard, type TextInput as NativeInput } from 'react-native';
import { type Composer, mostLetters } from './Composer';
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
  /** Hears what was typed, and what stood there before. */
  onTyped?: (text: string, before: string) => void;
  onSend: () => void;
}

/** Grows with its text, up to four lines. */
export const TypedText = observer(({ composer, onTyped, onSend }: TypedTextProps) => {
  const input = useRef<NativeInput>(null);
  const { text, isCalled } = composer;
  useLayoutEffect(() => {
    if (!isCalled || !input.current) return;
    composer.isCalled = false;
    input.current.focus();
    setCaret(input.current, composer.caret);
  }, [composer, isCalled]);
  // Android's back key closes the keyboard and leaves the focus: whoever waits for the end of writing would wait on.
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
        {/* A last empty line counts only with something in it. */}
        {`${text}\u200b`}
      </Text>
      <TextInput
        multiline
        setRef={input}
        accessibilityLabel="聊天内容"
        defaultValue={text}
        maxLength={mostLetters}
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
