import { Container } from 'kovan-component/layout';
import { touch } from 'kovan-component/TextButton';
import { pictureUrl } from 'kovan-state/pictureUrl';
import { ignoreFailure } from 'kovan-util/failure';
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type Upload, uploadPicture } from './uploadPicture';

interface UploadImageHandle {
  /** Removes the picture. The screen has to clear its own copy of the path. */
  resetPathAndUrl(): void;
  setPathAndUrl(path: string): void;
  /** Lets the user choose a picture and uploads it. Resolves to its storage path. */
  tapUpload(): Promise<string | undefined>;
}

export interface UploadImageProps extends Upload {
  /** Storage path of the existing picture. Only read on the first render; later, use `setPathAndUrl`. */
  path?: string;
  /**
   * Renders the picture from its URL (`address`) and its storage path. Both are empty while there is no
   * picture.
   */
  renderItem?: (address: string, path: string) => ReactNode;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<UploadImageHandle>;
}

const empty = { path: '', address: '' };

/**
 * A picture that the screen renders itself. A tap uploads another one. Kept for code outside this repository.
 */
export function UploadImage({ secret = true, renderItem, children, ...props }: UploadImageProps) {
  const [shown, setShown] = useState({ ...empty, path: props.path ?? '' });
  const current = useRef('');

  const showPath = async (path: string) => {
    current.current = path;
    setShown((before) => (path ? { ...before, path } : empty));
    const address = await ignoreFailure(pictureUrl(path, secret));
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
