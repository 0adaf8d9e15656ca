import type { Color } from 'kovan-style/colors';
import { shippedFont } from 'kovan-style/font';
import { Children, type ReactNode } from 'react';
import { Text as NativeText, type TextProps as NativeTextProps, type TextStyle } from 'react-native';
import type { Size } from './Box';
import { textRules } from './rules';
import { shape } from './shape';
import { whole } from './whole';

export interface TextProps extends NativeTextProps {
  /** Font size in design units. */
  size?: number;
  color?: Color;
  bold?: boolean | number;
  family?: string;
  align?: TextStyle['textAlign'];
  valign?: TextStyle['textAlignVertical'];
  left?: boolean;
  right?: boolean;
  center?: boolean;
  top?: boolean;
  bottom?: boolean;
  underline?: boolean;
  padding?: Size;
  margin?: Size;
  lineHeight?: number;
  /** Follow the system's font size setting. */
  scaling?: boolean;
  scaleLineHeight?: boolean;
  height?: Size;
}

/** Whether a part that may be any view is drawn as a text. */
export const isText = (view: ReactNode): view is string | number =>
  typeof view === 'string' || typeof view === 'number';

const numbers = 'BarlowCondensed-SemiBold';
export const useNumbers = shippedFont(
  numbers,
  require('@expo-google-fonts/barlow-condensed/600SemiBold/BarlowCondensed_600SemiBold.ttf'),
);

function NumberText(props: NativeTextProps) {
  const fontFamily = useNumbers();
  // Bold by itself: for a bolder one Android would take the system's font.
  return <NativeText {...props} style={[props.style, { fontFamily, fontWeight: 'normal' }]} />;
}

/** Whether one of the texts in it has that. */
const holds = (part: unknown, sign: RegExp): boolean =>
  typeof part === 'string' ? sign.test(part) : Array.isArray(part) && part.some((one) => holds(one, sign));

const courtName = /(\d+号片场)/;

/** A court is told by its number, which a line's end must not cut off. */
const withWholeCourts = (children: ReactNode) =>
  Children.map(children, (part) =>
    typeof part === 'string'
      ? part.split(courtName).map((piece, place) => (place % 2 ? whole(piece, place) : piece))
      : part,
  );

/** A browser widens a box for a long word. Shorter ones, such as amounts, must not break in a tight row. */
const longWord = /[!-~]{20}/;
const breaking = { wordBreak: 'break-word' };

export function Text({ scaling = false, height: _, ...props }: TextProps) {
  const shaped = shape<NativeTextProps & { style: TextStyle }>(textRules, props);
  if (holds(props.children, longWord)) Object.assign(shaped.style, breaking);
  if (holds(props.children, courtName)) shaped.children = withWholeCourts(props.children);
  const Toolkit = shaped.style.fontFamily === numbers ? NumberText : NativeText;
  return <Toolkit accessibilityRole={props.onPress && 'button'} allowFontScaling={scaling} {...shaped} />;
}
