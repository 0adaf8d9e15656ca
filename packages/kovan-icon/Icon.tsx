import { createStyle } from 'kovan-style/style';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Base } from './Base';
import { PictureView } from './PictureView';
import { sizeClasses } from './sizeClasses';

export interface IconProps {
  name: string;
  style?: StyleProp<ViewStyle>;
  /** URL of an image to show instead, in the same box. */
  uri?: string;
  mode?: ImageStyle['resizeMode'];
  /** Shows nothing, but keeps the icon's space. */
  placeholder?: boolean;
}

const classes = Object.entries(sizeClasses);

/** The box style of each size class, by name. */
export const styles = createStyle<Record<string, ViewStyle>>(
  Object.fromEntries(classes.map(([name, [width, height, , more]]) => [name, { width, height, ...more }])),
);

const icons = new Map(
  classes.flatMap(([sizeClass, [, , pictures = {}]]) =>
    Object.entries(pictures).map(([key, picture]) => [key, { picture, sizeClass }] as const),
  ),
);

/** An icon from `sizeClasses`, in the box defined there. Shows nothing for an unknown name. */
export function Icon({ name, style, uri, mode, placeholder }: IconProps) {
  const icon = icons.get(name);
  if (!icon) return null;
  const box = StyleSheet.flatten([styles[icon.sizeClass], style]);
  if (placeholder) return <View style={box} />;
  if (uri) return <Base source={{ uri }} style={box as ImageStyle} mode={mode} />;
  return <PictureView picture={icon.picture} style={box} />;
}
