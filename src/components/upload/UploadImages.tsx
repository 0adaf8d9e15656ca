import { Button } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { Column, Row } from 'kovan-component/layout';
import { nextTapMs } from 'kovan-component/motion';
import { blockTaps } from 'kovan-component/overlay';
import { usePalette } from 'kovan-component/palette';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { AddTile } from './AddTile';
import { type Check, isAllowed } from './isAllowed';
import { usePictureUrls } from './usePictureUrls';
import { viewPictures } from './viewPictures';

export interface UploadImagesProps {
  /** Storage paths of the existing pictures. */
  data?: string[];
  /** Stores the pictures in the private bucket. */
  secret?: boolean;
  uploadable?: boolean;
  deletable?: boolean;
  /** Puts the tile for new pictures before the others. */
  revert?: boolean;
  size?: number;
  borderRadius?: number;
  canUpload?: Check;
  canRemove?: Check;
  /** Receives all paths after each change. */
  onChange?: (paths: string[]) => void;
  /**
   * Receives the path of a new picture, instead of `onChange`. Use it for a list that outlives its screen,
   * because the upload may finish after the screen has been closed and reopened.
   */
  onAdd?: (path: string) => void;
  ref?: Ref<{ reset(): void }>;
}

const styles = createStyle({
  tiles: { gap: 24, alignItems: 'flex-start' },
});

/** Keeps the paths as state. Resets them to `data` whenever the content of `data` changes. */
function usePaths(data: string[] = []) {
  const [paths, setState] = useState(data);
  const latest = useRef(paths);
  const setPaths = (next: string[]) => {
    latest.current = next;
    setState(next);
  };
  const dataKey = data.join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new list with the same pictures changes nothing
  useEffect(() => setPaths(data), [dataKey]);
  return { paths, setPaths, latest };
}

/** Tiles to add, view and remove pictures. The screen keeps the paths that `onChange` receives. */
export function UploadImages({
  data,
  secret = false,
  uploadable = true,
  deletable = true,
  revert,
  size = 131,
  borderRadius = 12,
  ...props
}: UploadImagesProps) {
  const palette = usePalette();
  const { paths, setPaths, latest } = usePaths(data);
  useImperativeHandle(props.ref, () => ({ reset: () => setPaths([]) }));
  const addresses = usePictureUrls(paths, secret);

  const change = (next: string[]) => {
    setPaths(next);
    props.onChange?.(next);
  };
  const add = async () => {
    if (!(await isAllowed(props.canUpload))) return;
    const path = await rootStore.file.upload('上传', secret);
    if (props.onAdd) props.onAdd(path);
    else change([...latest.current, path]);
  };
  const remove = async (path: string) => {
    if (!(await isAllowed(props.canRemove))) return;
    // Block taps for a moment: the next picture moves under the finger, and a second tap would remove it too.
    blockTaps({ time: nextTapMs });
    change(latest.current.filter((one) => one !== path));
  };

  const tile = uploadable && <AddTile label="添加图片" width={size} onPress={add} />;
  return (
    <Row wrap style={styles.tiles}>
      {revert && tile}
      {paths.map((path, index) => (
        <Column key={path} color={palette.quietSoft} borderRadius={borderRadius}>
          <Button
            center
            style={touch}
            accessibilityLabel={`图片${index + 1}`}
            onPress={() => viewPictures(paths, index, secret)}
          >
            <Image source={{ uri: addresses[index] }} size={size} borderRadius={borderRadius} />
          </Button>
          {/* The button is below the picture: on its corner, the touch area would cover half of the
              picture. */}
          {deletable && (
            <Button
              row
              center
              style={touch}
              onPress={() => remove(path)}
              accessibilityLabel={`删除图片${index + 1}`}
            >
              <Icons name="close_circle" size={32} color={palette.text2} />
              <Text size={26} color={palette.text2} style={styles.ml8}>
                删除
              </Text>
            </Button>
          )}
        </Column>
      ))}
      {!revert && tile}
    </Row>
  );
}
