import { Button, type ButtonProps } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { Image, type ImageProps } from 'kovan-component/image';
import { Spinner } from 'kovan-component/Spinner';
import { Text } from 'kovan-component/text';
import { pictureAddress } from 'kovan-state/pictureAddress';
import { useAnswer } from 'kovan-state/useAnswer';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';

interface StoredPictureProps extends Pick<ButtonProps, 'accessibilityRole' | 'aria-checked' | 'style'> {
  /** The servers may list a picture without having it. */
  path?: string;
  secret: boolean;
  label: string;
  resizeMode?: ImageProps['mode'];
  onPress: () => unknown;
}

/** Fills its frame. On a slow line it says that it is coming; when it didn't, a tap asks for it again. */
export function StoredPicture({ path = '', secret, label, resizeMode, ...button }: StoredPictureProps) {
  const ink = useInk();
  const [state, setState] = useState<'loading' | 'shown' | 'broken'>('loading');
  const {
    data: uri,
    failure,
    reload,
  } = useAnswer(async () => ({ data: await pictureAddress(path, secret) }), [path], { quiet: true });
  // A browser loads the picture anew with every new handler.
  const onLoad = useCallback(() => setState('shown'), []);
  const onError = useCallback(() => setState('broken'), []);
  const retry = () => {
    setState('loading');
    return reload();
  };

  if (failure || state === 'broken')
    return (
      <Button flex center onPress={retry}>
        <Text center size={28} lineHeight={40} color={ink.text2}>
          {'图片加载失败\n点击重试'}
        </Text>
      </Button>
    );
  const isComing = Boolean(path) && state === 'loading';
  return (
    <Button flex center accessibilityLabel={label} aria-busy={isComing} {...button}>
      {isComing && <Spinner size={48} color={ink.text2} />}
      {!path && (
        <Text size={28} color={ink.text2}>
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
