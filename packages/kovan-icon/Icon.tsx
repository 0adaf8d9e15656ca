import { createStyle } from 'kovan-style/style';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Base } from './Base';
import { Drawing } from './Drawing';
import { sizeClasses } from './sizeClasses';

export interface IconProps {
  name: string;
  style?: StyleProp<ViewStyle>;
  /** The address of a picture that is shown instead, in the same box. */
  uri?: string;
  mode?: ImageStyle['resizeMode'];
  /** Keeps the icon's place and shows nothing. */
  placeholder?: boolean;
}

const classes = Object.entries(sizeClasses);

/** The size classes as styles. */
export const styles = createStyle<Record<string, ViewStyle>>(
  Object.fromEntries(classes.map(([name, [width, height, , more]]) => [name, { width, height, ...more }])),
);

const icons = new Map(
  classes.flatMap(([sizeClass, [, , pictures = {}]]) =>
    Object.entries(pictures).map(([key, picture]) => [key, { picture, sizeClass }] as const),
  ),
);

/** A picture by its key, in the box of its size class. A key that the table lacks draws nothing. */
export function Icon({ name, style, uri, mode, placeholder }: IconProps) {
  const icon = icons.get(name);
  if (!icon) return null;
  const box = StyleSheet.flatten([styles[icon.sizeClass], style]);
  if (placeholder) return <View style={box} />;
  if (uri) return <Base source={{ uri }} style={box as ImageStyle} mode={mode} />;
  return <Drawing picture={icon.picture} style={box} />;
}
