import { type Color, colorOf } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { isMobile, mobileFilter } from 'kovan-util/phone';
import { clearFocusTimeout, setFocusTimeout } from 'kovan-util/tools';
import { type Ref, type RefObject, useImperativeHandle, useLayoutEffect, useState } from 'react';
import {
  type BlurEvent,
  findNodeHandle,
  TextInput as NativeInput,
  type TextInputProps as NativeProps,
  Platform,
  type StyleProp,
  type TextStyle,
  UIManager,
} from 'react-native';
import { type BlurChecks, checkOnBlur } from './blurChecks';
import { tapSetsCaret } from './caret';
import { keepInputFocus } from './focus';
import { IconButton } from './IconButton';
import { useKeyboardScroll } from './keyboardScroll';
import { readableColor, usePalette } from './palette';
import { useTypedText } from './typedText';

export interface TextInputProps
  extends Omit<NativeProps, 'defaultValue' | 'value' | 'onChange' | 'style'>,
    BlurChecks {
  /** The current text, despite the name: if the parent changes it, the input shows the new text. */
  defaultValue?: string | number | null;
  onChange?: (text: string) => void;
  /** Formats the text as it is typed, before it is passed to `onChange`. An example is `mobileFilter`. */
  format?: (text: string) => string;
  /**
   * Shows a button that clears the text. If true, the button is shown only while the input has the focus; if
   * `'always'`, whenever there is text.
   */
  clearable?: boolean | 'always';
  /** For a code sent by SMS: the phone offers to fill it in. */
  oneTimeCode?: boolean;
  color?: Color;
  fontSize?: number;
  style?: StyleProp<TextStyle>;
  /** Ref to React Native's own `TextInput`. */
  setRef?: Ref<NativeInput>;
  /**
   * Ignored by `TextInput`, as are `height`, `type` and `onPress`: the input fills its row. In `ItemInput`,
   * this is the width of the label.
   */
  width?: number;
  height?: number;
  type?: string;
  onPress?: () => void;
}

const filling: TextStyle = {
  flex: 1,
  minWidth: 0,
  height: '100%',
  padding: 0,
  margin: 0,
  outlineWidth: 0,
  outlineStyle: 'solid',
};

const code: NativeProps = { autoComplete: 'one-time-code', textContentType: 'oneTimeCode' };

/** Matches greys that are too pale for a readable placeholder. */
const palePattern = /^#[c-e]+$|^placeholder$/i;

/**
 * Whether the text is a complete phone number. If so, it is selected on focus, so that typing replaces it: a
 * mix of the old and the new number could look valid.
 */
const isWholeMobile = (text: string) => isMobile(text) && text === mobileFilter(text);

/**
 * Whether the input opens the iPhone's decimal pad, as the keyboard type "numeric" also does. In many
 * regions, such as Vietnam and Germany, that pad has a comma key instead of a point key.
 */
const mayLackPoint = ({ inputMode, keyboardType }: NativeProps) =>
  Platform.OS === 'ios' &&
  (inputMode === 'decimal' || keyboardType === 'decimal-pad' || keyboardType === 'numeric');

/**
 * Converts a decimal comma to a point. Removes commas that group thousands, as in a pasted 1,280: they would
 * look like decimal commas as soon as a digit after them is deleted.
 */
const pointForComma = (text: string) => text.replace(/,(?=\d{3}(?!\d))/g, '').replace(/,/g, '.');

/**
 * Moves the clear button outwards, so that its icon, rather than its padding, lines up with the edge of the
 * input.
 */
const clearButtonStyle = { marginRight: getSize(-24) };

/**
 * Makes `focus` open the keyboard again on Android. The back key closes the keyboard but leaves the focus in
 * the input, and the original `focus` then does nothing.
 */
function useReopenKeyboard(input: RefObject<NativeInput | null>) {
  useLayoutEffect(() => {
    const field = input.current;
    if (!field || Platform.OS !== 'android') return;
    const { focus } = field;
    field.focus = () => {
      // Don't call `blur` and `focus` instead: after the second of two fast taps, `blur` would validate an
      // input that the user hasn't filled in yet.
      if (field.isFocused()) UIManager.dispatchViewManagerCommand(findNodeHandle(field), 'focus', []);
      else focus.call(field);
    };
  }, [input]);
}

export function TextInput({
  defaultValue,
  onChange,
  onChangeText = onChange,
  format,
  clearable,
  oneTimeCode,
  placeholderTextColor = 'hint',
  color,
  fontSize = 32,
  style,
  setRef,
  onBlur,
  onFocus,
  onSelectionChange,
  blurValidate,
  validateType,
  validateArgs,
  validateText,
  validateFn,
  width: _width,
  height: _height,
  type: _type,
  onPress: _onPress,
  ...props
}: TextInputProps) {
  const { kbScrollViewRef } = useKeyboardScroll();
  const formatTyped = mayLackPoint(props)
    ? (typed: string) => (format ?? String)(pointForComma(typed))
    : format;
  const { input, text, type, clear, select } = useTypedText(String(defaultValue ?? ''), formatTyped);
  const palette = usePalette();
  const [isFocused, setFocused] = useState(false);
  useImperativeHandle(setRef, () => input.current!, [input]);
  useReopenKeyboard(input);

  // Don't select the number while the user is typing: Android would select it as soon as its last digit is
  // entered.
  const selectsAll = props.selectTextOnFocus ?? (!isFocused && isWholeMobile(text));
  const refocus = () => setFocusTimeout(() => input.current?.focus(), 100);
  const handleBlur = (event: BlurEvent) => {
    setFocused(false);
    onBlur?.(event);
    checkOnBlur(text, { blurValidate, validateType, validateArgs, validateText, validateFn }, refocus);
  };
  const placeholderColor = String(placeholderTextColor);
  const empty = () => {
    clear();
    onChangeText?.('');
    input.current?.focus();
  };
  const canClear =
    text !== '' && props.editable !== false && (clearable === 'always' || (clearable && isFocused));
  return (
    <>
      <NativeInput
        submitBehavior="blurAndSubmit"
        returnKeyType="done"
        // On iPhones, number pads have a button above them instead of a return key. Its default label is
        // English.
        inputAccessoryViewButtonLabel={props.returnKeyType === 'next' ? '下一项' : '完成'}
        selectionColor={colorOf('brand')}
        {...(oneTimeCode && code)}
        {...tapSetsCaret}
        {...props}
        selectTextOnFocus={selectsAll}
        ref={input}
        value={text}
        onChange={(event) => {
          const typed = type(event);
          onChangeText?.(typed);
        }}
        onSelectionChange={(event) => {
          select(event);
          onSelectionChange?.(event);
        }}
        onBlur={handleBlur}
        onFocus={(event) => {
          setFocused(true);
          clearFocusTimeout();
          // Select the text here for iPhones, which don't do so after `autoFocus`. Browsers do, and have no
          // `setSelection`.
          if (selectsAll) input.current?.setSelection?.(0, text.length);
          if (input.current) kbScrollViewRef?.current?.scrollToFocusedInput(input.current);
          onFocus?.(event);
        }}
        allowFontScaling={false}
        placeholderTextColor={colorOf(palePattern.test(placeholderColor) ? 'hint' : placeholderColor)}
        style={[
          { fontSize: getSize(fontSize), color: colorOf(readableColor(color ?? palette.text, palette)) },
          filling,
          style,
        ]}
      />
      {canClear && (
        <IconButton
          name="close_circle"
          color="hint"
          size={36}
          accessibilityLabel="清空"
          {...keepInputFocus}
          style={clearButtonStyle}
          onPress={empty}
        />
      )}
    </>
  );
}
