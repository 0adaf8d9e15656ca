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
import { besideInput } from './focus';
import { readable, useInk } from './ground';
import { IconButton } from './IconButton';
import { useKeyboardScroll } from './keyboardScroll';
import { useTypedText } from './typedText';

export interface TextInputProps
  extends Omit<NativeProps, 'defaultValue' | 'value' | 'onChange' | 'style'>,
    BlurChecks {
  /** The current text. Where the owner changes what was typed, the input shows the changed text. */
  defaultValue?: string | number | null;
  onChange?: (text: string) => void;
  /** Regroups the text while it is typed, before `onChange` gets it: `mobileFilter`, for example. */
  format?: (text: string) => string;
  /** A button behind the text empties it: while it has the focus, or always. */
  clearable?: boolean | 'always';
  /** Takes the code of an SMS, which the phone offers. */
  oneTimeCode?: boolean;
  color?: Color;
  fontSize?: number;
  style?: StyleProp<TextStyle>;
  /** Receives the toolkit's input. */
  setRef?: Ref<NativeInput>;
  /** Without effect: the input fills its row. */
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

/** Greys in which an example can't be made out. */
const isPale = /^#[c-e]+$|^placeholder$/i;

/** A whole number gives way to the next one that is typed: digits of two make one that looks right. */
const isWholeMobile = (text: string) => isMobile(text) && text === mobileFilter(text);

/** Its glyph ends where the text would. */
const outer = { marginRight: getSize(-24) };

/** Android's back key closes the keyboard and leaves the focus in the field, which `focus` then passes by. */
function useFocusAgain(input: RefObject<NativeInput | null>) {
  useLayoutEffect(() => {
    const field = input.current;
    if (!field || Platform.OS !== 'android') return;
    const { focus } = field;
    field.focus = () => {
      // A blur in between would also come at the second of two fast taps, and check what nobody has typed yet.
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
  const { input, text, type, clear, select } = useTypedText(String(defaultValue ?? ''), format);
  const ink = useInk();
  const [isFocused, setFocused] = useState(false);
  useImperativeHandle(setRef, () => input.current!, [input]);
  useFocusAgain(input);

  // Not while it is typed in: Android would mark the number with its last digit.
  const selectsAll = props.selectTextOnFocus ?? (!isFocused && isWholeMobile(text));
  const refocus = () => setFocusTimeout(() => input.current?.focus(), 100);
  const leave = (event: BlurEvent) => {
    setFocused(false);
    onBlur?.(event);
    checkOnBlur(text, { blurValidate, validateType, validateArgs, validateText, validateFn }, refocus);
  };
  const example = String(placeholderTextColor);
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
        // An iPhone's number pads have no such key: over them stands a button, which would say it in English.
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
        onBlur={leave}
        onFocus={(event) => {
          setFocused(true);
          clearFocusTimeout();
          // An iPhone leaves it out where `autoFocus` has led to the field. A browser doesn't, and can't be asked.
          if (selectsAll) input.current?.setSelection?.(0, text.length);
          if (input.current) kbScrollViewRef?.current?.scrollToFocusedInput(input.current);
          onFocus?.(event);
        }}
        allowFontScaling={false}
        placeholderTextColor={colorOf(isPale.test(example) ? 'hint' : example)}
        style={[
          { fontSize: getSize(fontSize), color: colorOf(readable(color ?? ink.text, ink)) },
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
          {...besideInput}
          style={outer}
          onPress={empty}
        />
      )}
    </>
  );
}
