import { Button } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { Image } from 'kovan-component/image';
import { Column, Row } from 'kovan-component/layout';
import { nextTap } from 'kovan-component/motion';
import { raiseShield } from 'kovan-component/overlay';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { AddTile } from './AddTile';
import { type Check, isAllowed } from './isAllowed';
import { useAddresses } from './useAddresses';
import { viewPictures } from './viewPictures';

export interface UploadImagesProps {
  /** The object paths of the pictures that are there already. */
  data?: string[];
  /** Keeps them in the private bucket. */
  secret?: boolean;
  uploadable?: boolean;
  deletable?: boolean;
  /** The tile to add pictures comes first. */
  revert?: boolean;
  size?: number;
  borderRadius?: number;
  canUpload?: Check;
  canRemove?: Check;
  /** Gets all paths after each change. */
  onChange?: (paths: string[]) => void;
  /** For a list that outlasts its screen: adds a picture in place of `onChange`, perhaps once that was opened anew. */
  onAdd?: (path: string) => void;
  ref?: Ref<{ reset(): void }>;
}

const styles = createStyle({
  tiles: { gap: 24, alignItems: 'flex-start' },
});

/** Follows the list of the screen whenever its content changes. */
function usePaths(data: string[] = []) {
  const [paths, setState] = useState(data);
  const latest = useRef(paths);
  const setPaths = (next: string[]) => {
    latest.current = next;
    setState(next);
  };
  const given = data.join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new list with the same pictures changes nothing
  useEffect(() => setPaths(data), [given]);
  return { paths, setPaths, latest };
}

/** Pictures to add, look at and remove. The screen keeps the paths that `onChange` tells. */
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
  const ink = useInk();
  const { paths, setPaths, latest } = usePaths(data);
  useImperativeHandle(props.ref, () => ({ reset: () => setPaths([]) }));
  const addresses = useAddresses(paths, secret);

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
    // The next one slides under the finger.
    raiseShield({ time: nextTap });
    change(latest.current.filter((one) => one !== path));
  };

  const tile = uploadable && <AddTile label="添加图片" width={size} onPress={add} />;
  return (
    <Row wrap style={styles.tiles}>
      {revert && tile}
      {paths.map((path, index) => (
        <Column key={path} color={ink.quietSoft} borderRadius={borderRadius}>
          <Button
            center
            style={touch}
            accessibilityLabel={`图片${index + 1}`}
            onPress={() => viewPictures(paths, index, secret)}
          >
            <Image source={{ uri: addresses[index] }} size={size} borderRadius={borderRadius} />
          </Button>
          {/* Below the picture: on its corner a finger's room would take half of it. */}
          {deletable && (
            <Button
              row
              center
              style={touch}
              onPress={() => remove(path)}
              accessibilityLabel={`删除图片${index + 1}`}
            >
              <Icons name="close_circle" size={32} color={ink.text2} />
              <Text size={26} color={ink.text2} style={styles.ml8}>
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
