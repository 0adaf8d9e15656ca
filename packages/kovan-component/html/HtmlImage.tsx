import { useEffect, useState } from 'react';
import { Image } from 'react-native';

/** As large as it is, but never wider than its place. One that doesn't load takes no room. */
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
