import { Container } from 'kovan-component/layout';
import { touch } from 'kovan-component/TextButton';
import { pictureAddress } from 'kovan-state/pictureAddress';
import { quietly } from 'kovan-util/failure';
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type Upload, uploadPicture } from './uploadPicture';

interface UploadImageHandle {
  /** Empties the slot; the screen forgets the path that it keeps by itself. */
  resetPathAndUrl(): void;
  setPathAndUrl(path: string): void;
  /** Answers the object path of the new picture. */
  tapUpload(): Promise<string | undefined>;
}

export interface UploadImageProps extends Upload {
  /** The object path of the picture that is there already; later changes go through the handle. */
  path?: string;
  /** Draws the slot; both are empty while there is no picture. */
  renderItem?: (address: string, path: string) => ReactNode;
  /** Names the slot for screen readers. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<UploadImageHandle>;
}

const empty = { path: '', address: '' };

/** One picture that the screen draws by itself; a press replaces it. Kept for callers. */
export function UploadImage({ secret = true, renderItem, children, ...props }: UploadImageProps) {
  const [shown, setShown] = useState({ ...empty, path: props.path ?? '' });
  const current = useRef('');

  const showPath = async (path: string) => {
    current.current = path;
    setShown((before) => (path ? { ...before, path } : empty));
    const address = await quietly(pictureAddress(path, secret));
    if (address && current.current === path) setShown({ path, address });
  };
  const tapUpload = async () => {
    const path = await uploadPicture({ ...props, secret });
    if (path) void showPath(path);
    return path;
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the first path only; a screen changes it by the handle
  useEffect(() => void showPath(shown.path), []);
  useImperativeHandle(props.ref, () => ({
    resetPathAndUrl: () => void showPath(''),
    setPathAndUrl: (path) => void showPath(path),
    tapUpload,
  }));
  return (
    <Container
      style={[touch, props.style]}
      onPress={tapUpload}
      accessibilityLabel={props.accessibilityLabel ?? '上传图片'}
    >
      {children}
      {renderItem?.(shown.address, shown.path)}
    </Container>
  );
}
