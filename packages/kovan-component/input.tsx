import { type Color, colorOf } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { clearFocusTimeout, setFocusTimeout } from 'kovan-util/tools';
import { type Ref, useImperativeHandle } from 'react';
import {
  type BlurEvent,
  TextInput as NativeInput,
  type TextInputProps as NativeProps,
  type StyleProp,
  type TextStyle,
} from 'react-native';
import { type BlurChecks, checkOnBlur } from './blurChecks';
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
  height: '100%',
  padding: 0,
  margin: 0,
  outlineWidth: 0,
  outlineStyle: 'solid',
};

export function TextInput({
  defaultValue,
  onChange,
  onChangeText = onChange,
  format,
  placeholderTextColor = '#cccccc',
  color = '#757575',
  fontSize = 28,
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
  const { input, text, type, select } = useTypedText(String(defaultValue ?? ''), format);
  useImperativeHandle(setRef, () => input.current!, [input]);

  const refocus = () => setFocusTimeout(() => input.current?.focus(), 100);
  const leave = (event: BlurEvent) => {
    onBlur?.(event);
    checkOnBlur(text, { blurValidate, validateType, validateArgs, validateText, validateFn }, refocus);
  };
  return (
    <NativeInput
      submitBehavior="blurAndSubmit"
      {...props}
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
        clearFocusTimeout();
        if (input.current) kbScrollViewRef?.current?.scrollToFocusedInput(input.current);
        onFocus?.(event);
      }}
      allowFontScaling={false}
      returnKeyType="done"
      placeholderTextColor={placeholderTextColor}
      style={[{ fontSize: getSize(fontSize), color: colorOf(color) }, filling, style]}
    />
  );
}
