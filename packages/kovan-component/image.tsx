import type { ReactNode } from 'react';
import {
  type ImageStyle,
  ImageBackground as NativeBackground,
  Image as NativeImage,
  type ImageProps as NativeImageProps,
} from 'react-native';
import type { Placing } from './Box';
import { imageRules } from './rules';
import { shape } from './shape';

export interface ImageProps extends Placing, Omit<NativeImageProps, 'width' | 'height' | 'borderRadius'> {
  /** Width and height in design units. */
  size?: number;
  mode?: ImageStyle['resizeMode'];
  children?: ReactNode;
}

export const Image = ({ mode, ...props }: ImageProps) => (
  <NativeImage {...(mode && { resizeMode: mode })} {...shape<NativeImageProps>(imageRules, props)} />
);

/** A picture with children drawn over it. */
export function ImageBackground({ mode, ...props }: ImageProps) {
  const shaped = shape<NativeImageProps & { style: ImageStyle }>(imageRules, props);
  const { borderRadius } = shaped.style;
  return <NativeBackground imageStyle={{ borderRadius }} {...(mode && { resizeMode: mode })} {...shaped} />;
}
