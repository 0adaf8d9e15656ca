import { Box } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { Text } from 'kovan-component/text';
import { confirm } from 'kovan-state/alerts';
import { styles } from 'kovan-style/style';

/**
 * Creates a dialog with an example photo, a line that says where players will see such a photo, and a button
 * to upload one.
 */
const example = (heading: string, line: string, picture: number, height: number) => ({
  show: (onUpload: () => unknown) =>
    confirm({
      width: 702,
      confirmText: '立即上传',
      callback: onUpload,
      title: (
        <Box centerH color="white" style={styles.pb32}>
          <Box full center height={96} bcolor="underline" style={styles.bwb2}>
            <Text bold size={36} color="black" role="heading">
              {heading}
            </Text>
          </Box>
          <Text size={28} color="text2" style={styles.ptb24}>
            {line}
          </Text>
          <Image source={picture} width={654} height={height} mode="contain" />
        </Box>
      ),
    }),
});

export const FacadePhotoExample = example(
  '场馆门面招牌照片范例',
  '用于场馆列表页的场馆展示缩略图 (一张)',
  require('@/assets/examples/thumb.webp'),
  205,
);

export const InteriorPhotoExample = example(
  '场馆内部展示图范例',
  '用于场馆详情页的横向滑动展示 (至少三张)',
  require('@/assets/examples/media.webp'),
  354,
);
