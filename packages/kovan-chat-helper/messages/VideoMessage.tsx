import { Image } from 'kovan-component/image';
import { Center, Container, Positioned } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { toastFail } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import type { MessageRowProps } from '../types';

const size = { width: 455, height: 234 };
const own = createStyle({ length: { right: 16, bottom: 12 }, cover: { inset: 0 } });

export function VideoMessage({ message: { video } }: MessageRowProps) {
  const { path, thumb, duration = 0 } = video ?? {};
  const play = () =>
    path ? rootStore.nav.open('VideoPage', { url: path, videoParams: {} }) : toastFail('视频出错啦');
  return (
    <Container
      {...size}
      borderRadius={16}
      color="black"
      overflow="hidden"
      accessibilityLabel="播放视频"
      onPress={play}
    >
      {thumb && <Image {...size} mode="cover" source={{ uri: thumb }} />}
      <Positioned center style={own.cover}>
        <Center width={88} height={88} borderRadius={44} color="black50">
          <Icons name="play" size={48} color="white" />
        </Center>
      </Positioned>
      {duration > 0 && (
        <Positioned style={own.length}>
          <Text size={24} color="white">
            {Math.round(duration)}秒
          </Text>
        </Positioned>
      )}
    </Container>
  );
}
