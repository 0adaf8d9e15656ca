import type { TextStyle } from 'react-native';

type ValueParser = (value: string) => TextStyle | undefined;

const color = /^(#[0-9a-f]{3,8}|rgba?\([\d\s.,%]+\)|[a-z]+)$/i;
const oneOf =
  (key: keyof TextStyle, ...values: string[]): ValueParser =>
  (value) =>
    values.includes(value) ? { [key]: value } : undefined;
const colorRule =
  (key: keyof TextStyle): ValueParser =>
  (value) =>
    color.test(value) ? { [key]: value } : undefined;

/** CSS properties that the HTML may set. All others are ignored, so that the text keeps the app's look. */
const properties: Record<string, ValueParser> = {
  color: colorRule('color'),
  'background-color': colorRule('backgroundColor'),
  'text-align': oneOf('textAlign', 'left', 'center', 'right', 'justify'),
  'font-weight': oneOf('fontWeight', 'normal', 'bold', '400', '500', '600', '700', '800', '900'),
  'font-style': oneOf('fontStyle', 'normal', 'italic'),
  'text-decoration': oneOf('textDecorationLine', 'none', 'underline', 'line-through'),
  'font-size': (value) => {
    // Excludes 0, which HTML editors use to hide gaps: Android crashes on text of that size.
    const size = /^([1-9]\d?(\.\d+)?)px$/.exec(value);
    return size ? { fontSize: Number(size[1]), lineHeight: Number(size[1]) * 1.5 } : undefined;
  },
};

export function styleOf(css = '', fontColor = ''): TextStyle | undefined {
  const style: TextStyle = { ...properties.color(fontColor) };
  for (const declaration of css.split(';')) {
    const [name, value = ''] = declaration.split(':').map((part) => part.trim().toLowerCase());
    if (Object.hasOwn(properties, name)) Object.assign(style, properties[name](value));
  }
  return Object.keys(style).length ? style : undefined;
}
