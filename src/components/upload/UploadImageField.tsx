import { Box } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import type { ImageProps } from 'kovan-component/image';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { pictureAddress } from 'kovan-state/pictureAddress';
import { createStyle, getSize } from 'kovan-style/style';
import { quietly } from 'kovan-util/failure';
import { useEffect } from 'react';
import { RemoveButton } from '@/components/form/RemoveButton';
import { AddTile } from './AddTile';
import { StoredPicture } from './StoredPicture';
import { type Upload, uploadPicture } from './uploadPicture';
import { viewPictures } from './viewPictures';

export interface UploadImageFieldProps extends Upload {
  /** What the picture is of, for screen readers. */
  label: string;
  /** The screen keeps it: `onChange` tells a new one, and an empty one after a removal. */
  path?: string;
  width?: number;
  height?: number;
  resizeMode?: ImageProps['mode'];
  deletable?: boolean;
  /** It can be looked at, but neither added nor removed. */
  readOnly?: boolean;
  /** Under the sign of the empty field. */
  hint?: string;
  /** In place of the viewer with this picture alone. */
  showImage?: () => unknown;
  /** No: the picture shows elsewhere, and the field stays ready for the next one. */
  displayImage?: boolean;
  /** Gets the picture's address, and an empty one while there is none. */
  receiveImage?: (address: string) => unknown;
  /** Of the picture. What has no room in the frame is cut off on both sides. */
  imgMinWidth?: number;
}

const styles = createStyle({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  badge: { position: 'absolute', top: 0, right: 0 },
  list: { gap: 24 },
});

/** One picture of a form: an empty field uploads, a filled one opens the viewer. */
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
  const ink = useInk();
  const shown = displayImage && path;
  const excess = getSize(Math.max(0, imgMinWidth - width) / 2);
  useEffect(() => {
    if (!receiveImage) return;
    let isCurrent = true;
    quietly(pictureAddress(path, secret)).then((address = '') => isCurrent && receiveImage(address));
    return () => {
      isCurrent = false;
    };
  }, [path, secret, receiveImage]);
  if (!shown && !readOnly)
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
      color={shown ? ink.skeleton : ink.quietSoft}
      borderRadius={12}
      overflow="hidden"
    >
      {shown ? (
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
          <Text center size={24} lineHeight={36} color={ink.text2}>
            未上传
          </Text>
        </Box>
      )}
      {shown && deletable && !readOnly ? (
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
  /** In place of the viewer with these pictures alone. */
  showImage?: (index: number) => unknown;
}

/** Such fields below each other, and an empty one for the next picture. Small tiles: `UploadImages`. */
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
