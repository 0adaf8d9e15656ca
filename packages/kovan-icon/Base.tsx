import { Image, type ImageProps, type ImageStyle } from 'react-native';

interface BaseProps extends Pick<ImageProps, 'source' | 'style'> {
  mode?: ImageStyle['resizeMode'];
}

/** An image that fits into its box, unless `mode` says otherwise. */
export const Base = ({ mode = 'contain', ...props }: BaseProps) => <Image {...props} resizeMode={mode} />;
