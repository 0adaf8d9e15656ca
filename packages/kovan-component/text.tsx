import type { Color } from 'kovan-style/colors';
import { createFontHook } from 'kovan-style/font';
import { Children, type ReactNode } from 'react';
import { Text as NativeText, type TextProps as NativeTextProps, type TextStyle } from 'react-native';
import type { Size } from './Box';
import { textRules } from './rules';
import { styledProps } from './styledProps';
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
  /** Follows the system's font size setting. */
  scaling?: boolean;
  scaleLineHeight?: boolean;
  height?: Size;
}

/** Whether a node is plain text, not an element. */
export const isText = (view: ReactNode): view is string | number =>
  typeof view === 'string' || typeof view === 'number';

const numberFont = 'BarlowCondensed-SemiBold';
export const useNumberFont = createFontHook(
  numberFont,
  require('@expo-google-fonts/barlow-condensed/600SemiBold/BarlowCondensed_600SemiBold.ttf'),
);

function NumberText(props: NativeTextProps) {
  const fontFamily = useNumberFont();
  // Request the normal weight: the font is bold already, and for any other weight Android would use the
  // system font.
  return <NativeText {...props} style={[props.style, { fontFamily, fontWeight: 'normal' }]} />;
}

/** Whether any text in `node` matches `pattern`. */
const containsMatch = (node: unknown, pattern: RegExp): boolean =>
  typeof node === 'string'
    ? pattern.test(node)
    : Array.isArray(node) && node.some((one) => containsMatch(one, pattern));

const courtName = /(\d+号片场)/;

/** Keeps court names on one line: courts differ by their number, which a line break must not cut off. */
const keepCourtNamesWhole = (children: ReactNode) =>
  Children.map(children, (part) =>
    typeof part === 'string'
      ? part.split(courtName).map((piece, index) => (index % 2 ? whole(piece, index) : piece))
      : part,
  );

/**
 * Matches words that may break across lines: in a browser, they would otherwise widen the box. Shorter words,
 * such as amounts, never break.
 */
const longWord = /[!-~]{20}/;
const breaking = { wordBreak: 'break-word' };

export function Text({ scaling = false, height: _, ...props }: TextProps) {
  const nativeProps = styledProps<NativeTextProps & { style: TextStyle }>(textRules, props);
  if (containsMatch(props.children, longWord)) Object.assign(nativeProps.style, breaking);
  if (containsMatch(props.children, courtName)) nativeProps.children = keepCourtNamesWhole(props.children);
  const Component = nativeProps.style.fontFamily === numberFont ? NumberText : NativeText;
  return (
    <Component accessibilityRole={props.onPress && 'button'} allowFontScaling={scaling} {...nativeProps} />
  );
}
