import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Art } from './Art';
import { Glyph, type GlyphName } from './Icons';
import type { Picture, Tag } from './pictures';

const centered = { alignItems: 'center', justifyContent: 'center' } as const;
const filling = { width: '100%', height: '100%' } as const;

const look = ({ fill, border, radius }: Tag): ViewStyle => ({
  backgroundColor: fill,
  borderColor: border,
  borderWidth: border ? 1 : 0,
  borderRadius: radius,
});

/** A long box holds an arrow or the like, which fills it; any other picture has to fit in. */
function sideOf(width: number, height: number) {
  const [short, long] = width < height ? [width, height] : [height, width];
  return long > 1.5 * short ? long : short;
}

/** Draws a picture into a box whose width and height, in screen units, are in the style. */
export function Drawing({ picture, style }: { picture: Picture; style: StyleProp<ViewStyle> }) {
  const box = StyleSheet.flatten(style);
  const height = Number(box.height);
  const side = sideOf(Number(box.width), height);
  const { glyph, art, text, color, ...tag }: Tag = typeof picture === 'string' ? { glyph: picture } : picture;
  const [name, ink] = glyph?.split(' ') ?? [];
  return (
    <View style={[centered, look(tag), box]}>
      {name && <Glyph name={name as GlyphName} color={ink} side={glyph === picture ? side : side * 0.6} />}
      {art && <Art name={art} style={filling} />}
      {text && (
        <Text allowFontScaling={false} style={{ color, fontSize: height * 0.65, lineHeight: height }}>
          {text}
        </Text>
      )}
    </View>
  );
}
