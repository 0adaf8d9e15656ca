import { PictureView } from 'kovan-icon/PictureView';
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
import type { BoxLayoutProps } from './Box';
import { imageRules } from './rules';
import { styledProps } from './styledProps';

export interface ImageProps
  extends BoxLayoutProps,
    Omit<NativeImageProps, 'width' | 'height' | 'borderRadius'> {
  /** Width and height in design units. */
  size?: number;
  mode?: ImageStyle['resizeMode'];
  children?: ReactNode;
}

export const Image = ({ mode, ...props }: ImageProps) => (
  <NativeImage {...(mode && { resizeMode: mode })} {...styledProps<NativeImageProps>(imageRules, props)} />
);

/** An image with its children on top. */
export function ImageBackground({ mode, ...props }: ImageProps) {
  const nativeProps = styledProps<NativeImageProps & { style: ImageStyle }>(imageRules, props);
  const { borderRadius } = nativeProps.style;
  return (
    <NativeBackground imageStyle={{ borderRadius }} {...(mode && { resizeMode: mode })} {...nativeProps} />
  );
}

type Source = number | { uri?: string } | null;

export interface AvatarProps extends Omit<ImageProps, 'source' | 'width'> {
  source?: Source;
  /** Shown if there is no `source`, or if it doesn't load. */
  defaultImg?: ImageSourcePropType;
  width?: number;
}

const uriOf = (source?: Source) => (typeof source === 'object' ? source?.uri : source);

/** A user's profile picture. Round, unless `borderRadius` is set. */
export function Avatar({
  source,
  defaultImg,
  size = 80,
  width = size,
  height = width,
  ...props
}: AvatarProps) {
  const [broken, setBroken] = useState<string | number>();
  const address = uriOf(source);
  const picture = address && address !== broken ? (source as ImageSourcePropType) : defaultImg;
  const circle = { overflow: 'hidden', borderRadius: width / 2, ...props, width, height } as const;
  if (picture) return <Image {...circle} source={picture} onError={() => setBroken(address)} />;
  return (
    <PictureView picture={emptyAvatar} style={styledProps<{ style: ViewStyle }>(imageRules, circle).style} />
  );
}
