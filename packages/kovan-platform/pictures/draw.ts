import { failed } from '../error';
import type { Area, Size } from './geometry';

interface Plan {
  from: Area;
  to: Size;
}

export async function read(uri: string): Promise<HTMLImageElement> {
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = uri;
  await image.decode();
  return image;
}

/**
 * Saves the canvas as a JPEG and resolves to its URL, which is valid until the page closes. `quality` ranges
 * from 1 to 100.
 */
export async function jpegOf(canvas: HTMLCanvasElement, quality: number): Promise<string> {
  const blob = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', quality / 100),
  );
  if (!blob) throw new Error('The canvas gave no picture');
  return URL.createObjectURL(blob);
}

/**
 * Crops and scales a picture. `plan` receives the picture's size, and returns the area to keep and the size
 * of the result. Resolves to the URL of the new JPEG.
 */
export async function cropAndScale(
  uri: string,
  quality: number,
  plan: (picture: Size) => Plan,
): Promise<string> {
  try {
    const image = await read(uri);
    const { from, to } = plan({ width: image.naturalWidth, height: image.naturalHeight });
    const canvas = document.createElement('canvas');
    canvas.width = to.width;
    canvas.height = to.height;
    const context = canvas.getContext('2d')!;
    // JPEG has no transparency: without a white background, transparent parts would turn black.
    context.fillStyle = '#fff';
    context.fillRect(0, 0, to.width, to.height);
    context.drawImage(image, from.x, from.y, from.width, from.height, 0, 0, to.width, to.height);
    return await jpegOf(canvas, quality);
  } catch (cause) {
    throw failed('图片处理失败', cause);
  }
}
