import { Button, type ButtonProps } from 'kovan-component/Box';
import { Image, type ImageProps } from 'kovan-component/image';
import { usePalette } from 'kovan-component/palette';
import { Spinner } from 'kovan-component/Spinner';
import { Text } from 'kovan-component/text';
import { pictureUrl } from 'kovan-state/pictureUrl';
import { useRequest } from 'kovan-state/useRequest';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';

interface StoredPictureProps extends Pick<ButtonProps, 'accessibilityRole' | 'aria-checked' | 'style'> {
  /** Storage path. Empty if the servers list a picture that they don't have. */
  path?: string;
  secret: boolean;
  label: string;
  resizeMode?: ImageProps['mode'];
  onPress: () => unknown;
}

/**
 * A stored picture that fills its frame. Shows a spinner while it loads, and offers a retry if loading fails.
 */
export function StoredPicture({ path = '', secret, label, resizeMode, ...button }: StoredPictureProps) {
  const palette = usePalette();
  const [state, setState] = useState<'loading' | 'shown' | 'broken'>('loading');
  const {
    data: uri,
    failure,
    reload,
  } = useRequest(async () => ({ data: await pictureUrl(path, secret) }), [path], { quiet: true });
  // Keep the same handlers: a browser reloads the picture whenever one of them changes.
  const onLoad = useCallback(() => setState('shown'), []);
  const onError = useCallback(() => setState('broken'), []);
  const retry = () => {
    setState('loading');
    return reload();
  };

  if (failure || state === 'broken')
    return (
      <Button flex center onPress={retry}>
        <Text center size={28} lineHeight={40} color={palette.text2}>
          {'图片加载失败\n点击重试'}
        </Text>
      </Button>
    );
  const isLoading = Boolean(path) && state === 'loading';
  return (
    <Button flex center accessibilityLabel={label} aria-busy={isLoading} {...button}>
      {isLoading && <Spinner size={48} color={palette.text2} />}
      {!path && (
        <Text size={28} color={palette.text2}>
          暂无图片
        </Text>
      )}
      {uri ? (
        <Image
          source={{ uri }}
          mode={resizeMode}
          style={StyleSheet.absoluteFill}
          onLoad={onLoad}
          onError={onError}
        />
      ) : null}
    </Button>
  );
}
