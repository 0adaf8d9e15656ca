import { type Ink, readable } from 'kovan-component/ground';
import { textRules } from 'kovan-component/rules';
import type { TextProps } from 'kovan-component/text';
import { colorOf } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { Platform, type TextStyle, type ViewStyle } from 'react-native';
import type { ApiRowCss, ApiRowItem } from '@/stores/orders/detailTypes';

type Css = ApiRowCss | null | undefined;

/** Numbers also come as texts. */
function lengthOf(value: unknown): number | undefined {
  const length = Number.parseFloat(String(value));
  return Number.isFinite(length) ? length : undefined;
}

export function scaled(value: unknown) {
  const length = lengthOf(value);
  return length && getSize(length);
}

export const spaceUnder = ({ name_css, value_css }: ApiRowItem) => ({
  marginBottom: scaled(name_css?.marginBottom) || scaled(value_css?.marginBottom),
});

const colorIn = (value: unknown) => (value && typeof value === 'string' ? colorOf(value) : undefined);

const given = <T extends object>(fields: T) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined)) as T;

export function getLineHeight(css: Css): number {
  const size = lengthOf(css?.size);
  // A phone cuts what stands out of a line.
  return size ? size * (Platform.OS === 'web' ? 1 : 1.5) : 42;
}

/** The keys that style the kit's text. No other reaches it: they come from outside. */
export function shorthandsOf(css: Css, ink: Ink): TextProps {
  const known = Object.entries(css ?? {}).filter(([name]) => Object.hasOwn(textRules, name));
  const color = colorIn(css?.color);
  return given({
    ...Object.fromEntries(known),
    size: lengthOf(css?.size) || undefined,
    lineHeight: lengthOf(css?.lineHeight) || undefined,
    padding: lengthOf(css?.padding),
    margin: lengthOf(css?.margin),
    bold: Number(css?.bold) >= 100 ? Number(css?.bold) : Boolean(css?.bold) || undefined,
    color: color && readable(color, ink),
  });
}

export function parseCss2Style(css?: Css): [box: ViewStyle, text: TextStyle] {
  if (!css) return [{}, {}];
  const borderColor = colorIn(css.borderColor);
  const height = scaled(css.height) || undefined;
  const fontSize = scaled(css.size) || undefined;
  const box: ViewStyle = {
    width: scaled(css.width) || undefined,
    // A larger or longer text makes its own room.
    ...(height ? { height } : { minHeight: getSize(30) }),
    ...(borderColor && { borderColor, borderRadius: getSize(8), paddingHorizontal: getSize(8) }),
    borderWidth: scaled(css.borderWidth) ?? (borderColor ? getSize(1) : undefined),
    backgroundColor: colorIn(css.bgColor),
    marginBottom: scaled(css.marginBottom),
    marginRight: scaled(css.marginRight),
  };
  const text: TextStyle = {
    color: colorIn(css.color),
    fontWeight: css.bold ? '400' : undefined,
    fontSize,
    lineHeight: fontSize && getSize(getLineHeight(css)),
  };
  return [given(box), given(text)];
}
