import type { Color } from 'kovan-style/colors';
import { getSize, styles } from 'kovan-style/style';
import { type ReactNode, useId, useImperativeHandle, useRef, useState } from 'react';
import type { TextInput as NativeInput, StyleProp, ViewStyle } from 'react-native';
import { FieldContext } from './codeField';
import { TextInput, type TextInputProps } from './input';
import { Container, Positioned, Row } from './layout';
import { readableColor, usePalette } from './palette';
import { Remark } from './Remark';
import { isText, Text } from './text';

export interface ItemBaseProps {
  label?: ReactNode;
  /** Id of the label's text, to which the `aria-labelledby` of a field can refer. */
  labelId?: string;
  labelColor?: Color;
  fontSize?: number;
  /** Width of the label column. */
  width?: number;
  /** Minimum height of the row, which grows if the label needs several lines. */
  height?: number;
  underline?: boolean;
  topline?: boolean;
  centerV?: boolean;
  /** Error message for the value. Shown below the row, which then also has a red underline. */
  error?: string | false | null;
  /** Whether the row's input has the focus. The row then has a strong underline. */
  isFocused?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  children?: ReactNode;
}

const filling = { alignSelf: 'stretch' } as const;

const strongLine = { left: 0, right: 0, bottom: 0 };

/** A form row: a label column, followed by the children. */
export function ItemBase({
  label,
  labelId,
  labelColor = 'text2',
  fontSize = 30,
  width = 168,
  height = 104,
  underline = true,
  topline = false,
  centerV = true,
  error,
  isFocused,
  style,
  onPress,
  children,
}: ItemBaseProps) {
  const palette = usePalette();
  return (
    <Container full onPress={onPress} style={[styles.plr32, style]}>
      <Row
        full
        centerV={centerV}
        bcolor={palette.line}
        style={[{ minHeight: getSize(height) }, underline && styles.bwb2, topline && styles.bwt2]}
      >
        {label ? (
          <Container width={width} style={[styles.pr8, styles.ptb16]}>
            {isText(label) ? (
              <Text id={labelId} size={fontSize} color={readableColor(labelColor, palette)}>
                {label}
              </Text>
            ) : (
              label
            )}
          </Container>
        ) : null}
        {children}
        {error || isFocused ? (
          <Positioned height={4} color={error ? palette.danger : palette.text} style={strongLine} />
        ) : null}
      </Row>
      {error ? (
        <Remark
          size={26}
          color={palette.danger}
          style={[styles.ptb16, Boolean(label) && { marginLeft: getSize(width) }]}
        >
          {error}
        </Remark>
      ) : null}
    </Container>
  );
}

export interface ItemInputProps
  extends TextInputProps,
    Pick<ItemBaseProps, 'label' | 'labelColor' | 'underline' | 'topline' | 'centerV' | 'error' | 'children'> {
  labelFontSize?: number;
  wrapStyle?: StyleProp<ViewStyle>;
  prefix?: ReactNode;
  /** Shown after the input: a unit, such as 元, or an element. */
  suffix?: ReactNode;
}

export function ItemInput({
  label,
  labelColor,
  labelFontSize,
  width,
  height,
  underline,
  topline,
  centerV,
  error,
  wrapStyle,
  prefix,
  suffix,
  children,
  style,
  setRef,
  ...props
}: ItemInputProps) {
  const palette = usePalette();
  const input = useRef<NativeInput>(null);
  useImperativeHandle(setRef, () => input.current!, []);
  const [isFocused, setFocused] = useState(false);
  const labelId = useId();
  const name = typeof label === 'string' && label ? label : undefined;
  const [isCode, setCode] = useState(false);
  const latestProps = useRef(props);
  latestProps.current = props;
  const [field] = useState(() => ({
    expectCode: () => setCode(true),
    clear() {
      const { defaultValue: last = '' } = latestProps.current;
      latestProps.current.onChange?.('');
      return () => latestProps.current.defaultValue || latestProps.current.onChange?.(String(last));
    },
    focus: () => input.current?.focus(),
  }));
  const suffixElement = isText(suffix) ? (
    <Text size={32} color={palette.text}>
      {suffix}
    </Text>
  ) : (
    suffix
  );
  return (
    <ItemBase
      label={label}
      labelId={labelId}
      labelColor={labelColor}
      width={width}
      height={height}
      underline={underline}
      topline={topline}
      centerV={centerV}
      error={error}
      isFocused={isFocused && props.editable !== false}
      fontSize={labelFontSize}
      style={wrapStyle}
    >
      {prefix}
      <Row flex centerV style={[filling, Boolean(children || suffix) && styles.mr24]}>
        <TextInput
          accessibilityLabel={name}
          // Once a field has text, Android's screen reader no longer says its `accessibilityLabel`, but still
          // the label that it is linked to.
          aria-labelledby={name && !props.accessibilityLabel ? labelId : undefined}
          aria-invalid={Boolean(error)}
          clearable={!props.multiline}
          oneTimeCode={isCode}
          {...props}
          setRef={input}
          onFocus={(event) => {
            setFocused(true);
            props.onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            props.onBlur?.(event);
          }}
          style={[filling, style]}
        />
      </Row>
      <FieldContext value={field}>
        {children}
        {suffixElement}
      </FieldContext>
    </ItemBase>
  );
}
