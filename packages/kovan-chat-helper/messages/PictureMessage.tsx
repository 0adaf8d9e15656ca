import { Image } from 'kovan-component/image';
import { showImage } from 'kovan-component/imageViewer/showImage';
import { Container } from 'kovan-component/layout';
import type { MessageRowProps } from '../types';

const maxSide = 360;
const minSide = 120;

/**
 * Returns the display size of an image: scaled to the maximum size, but with both sides long enough to tap.
 */
function displaySize({ width: wide, height: high }: { width?: number; height?: number }) {
  const [width, height] = [wide || maxSide, high || maxSide];
  const scale = Math.min(maxSide / width, maxSide / height);
  const side = (length: number) => Math.max(minSide, Math.round(length * scale));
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
      <Image
        {...displaySize(size)}
        borderRadius={16}
        mode="cover"
        resizeMethod="resize"
        source={{ uri: path }}
      />
    </Container>
  );
}
