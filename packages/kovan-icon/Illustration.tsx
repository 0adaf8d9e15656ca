import { getSize } from 'kovan-style/style';
import { Image, type ImageStyle, type StyleProp } from 'react-native';

/** Image files, each with the ratio of its height to its width. */
const drawings = {
  robot: [require('./art/robot.webp'), 1],
  empty: [require('./art/empty.webp'), 0.8],
  offline: [require('./art/offline.webp'), 0.8],
  person: [require('./art/person.webp'), 1],
  logo: [require('./art/logo.webp'), 1],
} as const;

export type ArtName = keyof typeof drawings;

interface ArtProps {
  name: ArtName;
  /** Width in design units. The height follows from it. */
  width?: number;
  style?: StyleProp<ImageStyle>;
}

/**
 * One of the app's drawings. It is clearly visible on light and dark backgrounds, and screen readers skip it.
 */
export function Illustration({ name, width = 280, style }: ArtProps) {
  const [source, ratio] = drawings[name];
  const box = { width: getSize(width), height: getSize(width * ratio) };
  return <Image aria-hidden source={source} resizeMode="contain" fadeDuration={0} style={[box, style]} />;
}
