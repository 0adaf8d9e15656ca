import { Container } from 'kovan-component/layout';
import { touch } from 'kovan-component/TextButton';
import { pictureAddress } from 'kovan-state/pictureAddress';
import { rootStore } from 'kovan-state/rootStore';
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type Check, isAllowed } from './isAllowed';

export interface UploadImageHandle {
  /** Empties the slot; the screen forgets the path that it keeps by itself. */
  resetPathAndUrl(): void;
  setPathAndUrl(path: string): void;
  /** Answers the object path of the new picture. */
  tapUpload(): Promise<string | undefined>;
}

export interface UploadImageProps {
  /** The object path of the picture that is there already; later changes go through the handle. */
  path?: string;
  /** Keeps it in the private bucket. */
  secret?: boolean;
  /** How the picture is made smaller. */
  config?: { width?: number; height?: number; quality?: number };
  canUpload?: Check;
  onChange?: (path: string) => void;
  /** Draws the slot; both are empty while there is no picture. */
  renderItem?: (address: string, path: string) => ReactNode;
  /** Names the slot for screen readers. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<UploadImageHandle>;
}

const empty = { path: '', address: '' };

/** One picture that the screen draws by itself; a press replaces it. */
export function UploadImage({ secret = true, config, renderItem, children, ...props }: UploadImageProps) {
  const [shown, setShown] = useState({ ...empty, path: props.path ?? '' });
  const current = useRef('');

  const showPath = async (path: string) => {
    current.current = path;
    setShown((before) => (path ? { ...before, path } : empty));
    const address = await pictureAddress(path, secret).catch(() => undefined);
    if (address && current.current === path) setShown({ path, address });
  };
  const tapUpload = async () => {
    if (!(await isAllowed(props.canUpload))) return undefined;
    const path = await rootStore.file.upload('上传', secret, config);
    void showPath(path);
    props.onChange?.(path);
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
