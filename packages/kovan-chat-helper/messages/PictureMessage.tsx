import { Image } from 'kovan-component/image';
import { showImage } from 'kovan-component/imageViewer/showImage';
import { Container } from 'kovan-component/layout';
import type { MessageRowProps } from '../types';

const longest = 360;
const shortest = 120;

/** As large as the picture allows, and never so narrow that it can't be tapped. */
function fitted({ width: wide, height: high }: { width?: number; height?: number }) {
  const [width, height] = [wide || longest, high || longest];
  const scale = Math.min(longest / width, longest / height);
  const side = (length: number) => Math.max(shortest, Math.round(length * scale));
  return { width: side(width), height: side(height) };
}

export function PictureMessage({ message: { image } }: MessageRowProps) {
  const { path = '', ...size } = image ?? {};
  return (
    <Container
      color="btnDisabled"
      borderRadius={16}
      accessibilityLabel="图片，点击查看"
      onPress={() => showImage(path)}
    >
      <Image {...fitted(size)} borderRadius={16} mode="cover" resizeMethod="resize" source={{ uri: path }} />
    </Container>
  );
}
