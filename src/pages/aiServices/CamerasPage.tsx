import { Button } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { Center } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Awaiting, Empty } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { CardPage } from '@/components/form/FormPage';
import { NotAIVenueTip } from '@/components/robot/NotAIVenueTip';
import type { Camera } from '@/stores/equipment/types';

/** Once the view shows the camera, the tiles get new pictures. */
const pause = 3000;

const styles = createStyle({
  name: {
    position: 'absolute',
    top: 16,
    left: 16,
    maxWidth: '90%',
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: colors.black80,
  },
});

interface TileProps {
  camera: Camera;
  index: number;
  onPress: () => unknown;
}

const Tile = observer(({ camera, index, onPress }: TileProps) => {
  const name = camera.remark || camera.name || `监控${index}`;
  return (
    <Button
      center
      height={420}
      borderRadius={16}
      color="surfaceDark"
      overflow="hidden"
      accessibilityLabel={name}
      style={styles.mlr16}
      onPress={onPress}
    >
      <Image source={{ uri: rootStore.video.cover(camera) }} mode="cover" style={StyleSheet.absoluteFill} />
      <Center width={96} height={96} borderRadius={48} color="black80">
        <Icons name="play" size={96} color="white" />
      </Center>
      <Text size={28} lineHeight={52} color="white" numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </Button>
  );
});

/** The venue's cameras as they saw it last. A tap shows what they see now. */
export default observer(function CamerasPage() {
  const { video, stadium } = rootStore;
  const answer = useAnswer(async () => ({ data: await video.needCameras() }), [], { quiet: true });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function open(camera: Camera) {
    clearTimeout(timer.current);
    timer.current = setTimeout(video.refreshCovers, pause);
    video.launchOne(camera);
  }

  const cameras = video.list.data;
  if (stadium.is_online && cameras.length)
    return (
      <CardPage>
        {cameras.map((camera, index) => (
          <Tile key={camera.id} camera={camera} index={index} onPress={() => open(camera)} />
        ))}
      </CardPage>
    );
  return (
    <SafeView>
      {!stadium.is_online ? (
        <NotAIVenueTip showIcon />
      ) : answer.data ? (
        <Empty text="暂无设备信息" />
      ) : (
        <Awaiting failure={answer.failure} onRetry={answer.reload} />
      )}
    </SafeView>
  );
});
