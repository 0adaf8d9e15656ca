import { Drawing } from 'kovan-icon/Drawing';
import { emptyAvatar } from 'kovan-icon/pictures';
import { type ReactNode, useState } from 'react';
import {
  type ImageSourcePropType,
  type ImageStyle,
  ImageBackground as NativeBackground,
  Image as NativeImage,
  type ImageProps as NativeImageProps,
  type ViewStyle,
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

type Source = number | { uri?: string } | null;

export interface AvatarProps extends Omit<ImageProps, 'source' | 'width'> {
  source?: Source;
  /** Shown while there is no picture, or none that loads. */
  defaultImg?: ImageSourcePropType;
  width?: number;
}

const addressOf = (source?: Source) => (typeof source === 'object' ? source?.uri : source);

/** Round unless it is given another corner radius. */
export function Avatar({
  source,
  defaultImg,
  size = 80,
  width = size,
  height = width,
  ...props
}: AvatarProps) {
  const [broken, setBroken] = useState<string | number>();
  const address = addressOf(source);
  const picture = address && address !== broken ? (source as ImageSourcePropType) : defaultImg;
  const circle = { overflow: 'hidden', borderRadius: width / 2, ...props, width, height } as const;
  if (picture) return <Image {...circle} source={picture} onError={() => setBroken(address)} />;
  return <Drawing picture={emptyAvatar} style={shape<{ style: ViewStyle }>(imageRules, circle).style} />;
}
