import { Box } from 'kovan-component/Box';
import type { ImageProps } from 'kovan-component/image';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { pictureUrl } from 'kovan-state/pictureUrl';
import { createStyle, getSize } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { useEffect } from 'react';
import { RemoveButton } from '@/components/form/RemoveButton';
import { AddTile } from './AddTile';
import { StoredPicture } from './StoredPicture';
import { type Upload, uploadPicture } from './uploadPicture';
import { viewPictures } from './viewPictures';

export interface UploadImageFieldProps extends Upload {
  /** What the picture shows, for screen readers. */
  label: string;
  /**
   * Storage path of the picture. The screen keeps it: `onChange` receives the new path, or '' after a
   * removal.
   */
  path?: string;
  width?: number;
  height?: number;
  resizeMode?: ImageProps['mode'];
  deletable?: boolean;
  /** The picture can be viewed, but not added or removed. */
  readOnly?: boolean;
  /** Shown below the icon of the empty field. */
  hint?: string;
  /** Opens the picture. Default: a viewer with only this picture. */
  showImage?: () => unknown;
  /**
   * If false, the field stays ready for the next picture, because the screen shows the current one elsewhere.
   */
  displayImage?: boolean;
  /** Receives the picture's URL, or '' while there is none. */
  receiveImage?: (address: string) => unknown;
  /** Minimum width of the picture. If the frame is narrower, the picture is cropped on both sides. */
  imgMinWidth?: number;
}

const styles = createStyle({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  badge: { position: 'absolute', top: 0, right: 0 },
  list: { gap: 24 },
});

/** Field for one picture. A tap uploads a picture if the field is empty, and opens the viewer otherwise. */
export function UploadImageField({
  label,
  path = '',
  secret = true,
  width = 654,
  height = 300,
  resizeMode,
  deletable = true,
  readOnly,
  hint,
  showImage = () => viewPictures([path], 0, secret),
  displayImage = true,
  receiveImage,
  imgMinWidth = 0,
  ...upload
}: UploadImageFieldProps) {
  const palette = usePalette();
  const shownPath = displayImage && path;
  const excess = getSize(Math.max(0, imgMinWidth - width) / 2);
  useEffect(() => {
    if (!receiveImage) return;
    let isCurrent = true;
    ignoreFailure(pictureUrl(path, secret)).then((address = '') => isCurrent && receiveImage(address));
    return () => {
      isCurrent = false;
    };
  }, [path, secret, receiveImage]);
  if (!shownPath && !readOnly)
    return (
      <AddTile
        width={width}
        height={height}
        hint={hint}
        label={[`上传${label}`, hint].filter(Boolean).join('，')}
        onPress={() => uploadPicture({ ...upload, secret })}
      />
    );
  return (
    <Box
      width={width}
      height={height}
      color={shownPath ? palette.skeleton : palette.quietSoft}
      borderRadius={12}
      overflow="hidden"
    >
      {shownPath ? (
        <StoredPicture
          key={path}
          path={path}
          secret={secret}
          label={label}
          resizeMode={resizeMode}
          style={{ marginHorizontal: -excess }}
          onPress={showImage}
        />
      ) : (
        <Box style={styles.empty}>
          <Icons name="image" size={64} color="hint" />
          <Text center size={24} lineHeight={36} color={palette.text2}>
            未上传
          </Text>
        </Box>
      )}
      {shownPath && deletable && !readOnly ? (
        <RemoveButton
          center
          width={88}
          style={styles.badge}
          accessibilityLabel={`删除${label}`}
          onRemove={() => upload.onChange?.('')}
        />
      ) : null}
    </Box>
  );
}

interface UploadImageListProps extends Omit<UploadImageFieldProps, 'path' | 'onChange' | 'showImage'> {
  paths: readonly string[];
  onAdd: (path: string) => void;
  onRemove: (index: number) => void;
  /** Opens the picture at `index`. Default: a viewer with only these pictures. */
  showImage?: (index: number) => unknown;
}

/**
 * A column of `UploadImageField`s, with an empty one for the next picture. For small tiles, use
 * `UploadImages`.
 */
export function UploadImageList({
  paths,
  onAdd,
  onRemove,
  secret = true,
  showImage = (index) => viewPictures(paths, index, secret),
  ...field
}: UploadImageListProps) {
  return (
    <Box style={styles.list}>
      {paths.map((path, index) => (
        <UploadImageField
          key={index}
          {...field}
          path={path}
          secret={secret}
          label={`${field.label}${index + 1}`}
          onChange={() => onRemove(index)}
          showImage={() => showImage(index)}
        />
      ))}
      {!field.readOnly && <UploadImageField {...field} secret={secret} onChange={onAdd} />}
    </Box>
  );
}
