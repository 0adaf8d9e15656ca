import { File, Paths } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode as Representation,
} from 'expo-image-picker';
import { Image, Platform } from 'react-native';
import { cancelled, failed } from '../error';
import { writeFailed } from '../room';
import { fit, middle, QUALITY, type Size, SQUARE } from './geometry';
import type { Pictures } from './types';

export type * from './types';

type Context = ReturnType<typeof ImageManipulator.manipulate>;

/**
 * Whether a PNG is a graphic, such as a logo or a seal. Graphics have few bytes per pixel; photos saved as
 * PNG have one or two.
 */
const isGraphic = (bytes: number, { width, height }: Size) => bytes < Math.max(200_000, 0.8 * width * height);

/**
 * Returns the format in which to save a picture: JPEG, except for PNG graphics on Android, where converting
 * them to JPEG would turn their transparent parts black. An iPhone turns them white, which is fine.
 */
const formatOf = (uri: string, picture: Size) =>
  Platform.OS === 'android' && /\.png$/i.test(uri) && isGraphic(new File(uri).size, picture)
    ? SaveFormat.PNG
    : SaveFormat.JPEG;

async function edit(uri: string, quality: number, change: (context: Context, picture: Size) => Context) {
  try {
    const picture = await ImageManipulator.manipulate(uri).renderAsync();
    const changed = await change(ImageManipulator.manipulate(picture), picture).renderAsync();
    const saved = await changed.saveAsync({ format: formatOf(uri, picture), compress: quality / 100 });
    return saved.uri;
  } catch (cause) {
    throw writeFailed('图片处理失败', cause);
  }
}

export const pictures: Pictures = {
  async pick(source) {
    const launch = source === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
    const result = await launch({ mediaTypes: 'images' }).catch((cause) => {
      throw writeFailed(source === 'camera' ? '无法打开相机' : '无法打开相册', cause);
    });
    const picture = result.assets?.[0];
    if (!picture) throw cancelled();
    return picture.uri;
  },
  async pickMany(maxCount) {
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: 'images',
      allowsMultipleSelection: true,
      selectionLimit: maxCount,
      orderedSelection: true,
      // Converts an iPhone's own format (HEIC), which few other devices can show, to JPEG.
      preferredAssetRepresentationMode: Representation.Compatible,
      // On iOS, the JPEG would be twice as large at full quality. On Android, any quality but 1 would remove
      // a GIF's animation.
      quality: Platform.OS === 'ios' ? 0.7 : 1,
    }).catch((cause) => {
      throw writeFailed('无法打开相册', cause);
    });
    if (!assets?.length) throw cancelled();
    return assets.map(({ uri, fileName, fileSize }) => ({
      uri,
      name: fileName ?? undefined,
      size: fileSize,
    }));
  },
  sizeOf: (uri) => Image.getSize(uri),
  crop: (uri, proportion = SQUARE) =>
    edit(uri, 100, (context, picture) => {
      const { x, y, width, height } = middle(picture, proportion);
      return context.crop({ originX: x, originY: y, width, height });
    }),
  resize: (uri, { quality = QUALITY, ...box }) =>
    edit(uri, quality, (context, picture) => context.resize(fit(picture, box))),
  async hold(address) {
    const file = new File(Paths.cache, 'held.jpg');
    try {
      await File.downloadFileAsync(address, file, { idempotent: true });
      return `data:image/jpeg;base64,${await file.base64()}`;
    } catch (cause) {
      throw failed('图片获取失败', cause);
    } finally {
      if (file.exists) file.delete();
    }
  },
  // Returns bytes rather than a blob. For a blob, a phone guesses the content type and sends that, instead of
  // the one set on the request.
  contentOf: (uri) =>
    new File(uri).bytes().catch((cause) => {
      throw failed('文件读取失败', cause);
    }),
};
