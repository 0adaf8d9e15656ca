import { type Palette, readableColor } from 'kovan-component/palette';
import { textRules } from 'kovan-component/rules';
import type { TextProps } from 'kovan-component/text';
import { colorOf } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { Platform, type TextStyle, type ViewStyle } from 'react-native';
import type { ApiRowCss, ApiRowItem } from '@/stores/orders/detailTypes';

type Css = ApiRowCss | null | undefined;

/** Parses a length, which the server may send as a string. */
function parseLength(value: unknown): number | undefined {
  const length = Number.parseFloat(String(value));
  return Number.isFinite(length) ? length : undefined;
}

export function scaledLength(value: unknown) {
  const length = parseLength(value);
  return length && getSize(length);
}

export const bottomMarginOf = ({ name_css, value_css }: ApiRowItem) => ({
  marginBottom: scaledLength(name_css?.marginBottom) || scaledLength(value_css?.marginBottom),
});

const parseColor = (value: unknown) => (value && typeof value === 'string' ? colorOf(value) : undefined);

const withoutUndefined = <T extends object>(fields: T) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined)) as T;

export function getLineHeight(css: Css): number {
  const size = parseLength(css?.size);
  // Phones clip text at the edges of its line, so make the line taller there.
  return size ? size * (Platform.OS === 'web' ? 1 : 1.5) : 42;
}

/**
 * Converts a style from the server to props for `Text`. Drops keys that aren't in `textRules`: otherwise, the
 * server could set any prop, not only styles.
 */
export function textPropsOf(css: Css, palette: Palette): TextProps {
  const knownEntries = Object.entries(css ?? {}).filter(([name]) => Object.hasOwn(textRules, name));
  const color = parseColor(css?.color);
  return withoutUndefined({
    ...Object.fromEntries(knownEntries),
    size: parseLength(css?.size) || undefined,
    lineHeight: parseLength(css?.lineHeight) || undefined,
    padding: parseLength(css?.padding),
    margin: parseLength(css?.margin),
    bold: Number(css?.bold) >= 100 ? Number(css?.bold) : Boolean(css?.bold) || undefined,
    color: color && readableColor(color, palette),
  });
}

export function parseCss2Style(css?: Css): [box: ViewStyle, text: TextStyle] {
  if (!css) return [{}, {}];
  const borderColor = parseColor(css.borderColor);
  const height = scaledLength(css.height) || undefined;
  const fontSize = scaledLength(css.size) || undefined;
  const box: ViewStyle = {
    width: scaledLength(css.width) || undefined,
    // Without a fixed height, the box grows with its text.
    ...(height ? { height } : { minHeight: getSize(30) }),
    ...(borderColor && { borderColor, borderRadius: getSize(8), paddingHorizontal: getSize(8) }),
    borderWidth: scaledLength(css.borderWidth) ?? (borderColor ? getSize(1) : undefined),
    backgroundColor: parseColor(css.bgColor),
    marginBottom: scaledLength(css.marginBottom),
    marginRight: scaledLength(css.marginRight),
  };
  const text: TextStyle = {
    color: parseColor(css.color),
    fontWeight: css.bold ? '400' : undefined,
    fontSize,
    lineHeight: fontSize && getSize(getLineHeight(css)),
  };
  return [withoutUndefined(box), withoutUndefined(text)];
}
