import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Glyph, type GlyphName } from './Icons';
import { Illustration } from './Illustration';
import type { Picture, Tag } from './pictures';

const centered = { alignItems: 'center', justifyContent: 'center' } as const;
const filling = { width: '100%', height: '100%' } as const;

const tagStyle = ({ fill, border, radius }: Tag): ViewStyle => ({
  backgroundColor: fill,
  borderColor: border,
  borderWidth: border ? 1 : 0,
  borderRadius: radius,
});

/**
 * Returns the size of a glyph in a box. A long, narrow box is meant for a glyph of the same shape, such as an
 * arrow, which may fill the box's length. Any other glyph has to fit the shorter side.
 */
function glyphSizeOf(width: number, height: number) {
  const [short, long] = width < height ? [width, height] : [height, width];
  return long > 1.5 * short ? long : short;
}

/** Draws a picture. `style` has to contain the width and height of its box, in screen units. */
export function PictureView({ picture, style }: { picture: Picture; style: StyleProp<ViewStyle> }) {
  const box = StyleSheet.flatten(style);
  const height = Number(box.height);
  const side = glyphSizeOf(Number(box.width), height);
  const { glyph, art, text, color, ...tag }: Tag = typeof picture === 'string' ? { glyph: picture } : picture;
  const [name, glyphColor] = glyph?.split(' ') ?? [];
  return (
    <View style={[centered, tagStyle(tag), box]}>
      {name && (
        <Glyph name={name as GlyphName} color={glyphColor} side={glyph === picture ? side : side * 0.6} />
      )}
      {art && <Illustration name={art} style={filling} />}
      {text && (
        <Text allowFontScaling={false} style={{ color, fontSize: height * 0.65, lineHeight: height }}>
          {text}
        </Text>
      )}
    </View>
  );
}
