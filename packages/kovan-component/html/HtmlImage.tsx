import { useEffect, useState } from 'react';
import { Image } from 'react-native';

/**
 * Shows an image at its original size, or as wide as its container if that is narrower. Shows nothing until
 * the size is known, or if the image can't be loaded.
 */
export function HtmlImage({ src }: { src: string }) {
  const [size, setSize] = useState<{ width: number; height: number }>();
  useEffect(() => {
    let shown = true;
    Image.getSize(
      src,
      (width, height) => shown && width > 0 && height > 0 && setSize({ width, height }),
      () => shown && setSize(undefined),
    );
    return () => {
      shown = false;
    };
  }, [src]);
  if (!size) return null;
  const box = { width: '100%', maxWidth: size.width, aspectRatio: size.width / size.height } as const;
  return <Image source={{ uri: src }} style={box} />;
}
