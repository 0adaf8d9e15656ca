import { Image, type ImageProps, type ImageStyle } from 'react-native';

interface BaseProps extends Pick<ImageProps, 'source' | 'style'> {
  mode?: ImageStyle['resizeMode'];
}

/** A plain picture. */
export const Base = ({ mode = 'contain', ...props }: BaseProps) => <Image {...props} resizeMode={mode} />;
