import { createStyle } from 'kovan-style/style';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Base } from './Base';
import { Drawing } from './Drawing';
import type { Picture, SizeClass } from './pictures';

export interface IconProps {
  name: string;
  style?: StyleProp<ViewStyle>;
  /** The address of a picture that is shown instead, in the same box. */
  uri?: string;
  mode?: ImageStyle['resizeMode'];
  /** Keeps the icon's place and shows nothing. */
  placeholder?: boolean;
}

/** A component that draws the icons of a table by their keys, and the size classes of that table as styles. */
export function iconSet(classes: Record<string, SizeClass>) {
  const boxes = Object.entries(classes).map(([name, [width, height, , more]]) => [
    name,
    { width, height, ...more },
  ]);
  const styles = createStyle<Record<string, ViewStyle>>(Object.fromEntries(boxes));
  const icons = new Map<string, { picture: Picture; box: ViewStyle }>();
  for (const [name, [, , pictures = {}]] of Object.entries(classes)) {
    for (const key in pictures) icons.set(key, { picture: pictures[key], box: styles[name] });
  }

  function Icon({ name, style, uri, mode, placeholder }: IconProps) {
    const icon = icons.get(name);
    if (!icon) return null;
    const box = StyleSheet.flatten([icon.box, style]);
    if (placeholder) return <View style={box} />;
    if (uri) return <Base source={{ uri }} style={box as ImageStyle} mode={mode} />;
    return <Drawing picture={icon.picture} style={box} />;
  }
  return { Icon, styles };
}
