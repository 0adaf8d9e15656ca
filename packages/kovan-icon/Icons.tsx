import { type Color, colorOf } from 'kovan-style/colors';
import { createFontHook } from 'kovan-style/font';
import { getSize } from 'kovan-style/style';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import codes from './font/glyphs.json';

export type GlyphName = keyof typeof codes;

const useFont = createFontHook('iconfont', require('./font/iconfont.ttf'), 'block');

/** Not bold: inside bold text, Android would look for a bold version of the icon font and draw nothing. */
const glyphStyle: TextStyle = { textAlign: 'center', fontWeight: 'normal' };

interface GlyphProps {
  name: GlyphName;
  /** Width and height in screen units. */
  side: number;
  color: Color;
  style?: StyleProp<TextStyle>;
}

export function Glyph({ name, side, color, style }: GlyphProps) {
  const fontFamily = useFont();
  const code = fontFamily && codes[name];
  const square = { fontFamily, fontSize: side, lineHeight: side, width: side, color: colorOf(color) };
  return (
    <Text aria-hidden allowFontScaling={false} style={[glyphStyle, square, style]}>
      {code ? String.fromCodePoint(code) : ''}
    </Text>
  );
}

export interface IconsProps {
  name: GlyphName;
  /** Width and height in design units. */
  size?: number;
  color?: Color;
  style?: StyleProp<TextStyle>;
}

/** A glyph of the icon font. */
export const Icons = ({ size = 16, color = '#fff', ...props }: IconsProps) => (
  <Glyph {...props} side={getSize(size)} color={color} />
);
