import { Button } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { Center } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Empty, LoadingOrError } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { CardPage } from '@/components/form/FormPage';
import { NotAIVenueTip } from '@/components/robot/NotAIVenueTip';
import type { Camera } from '@/stores/equipment/types';

/**
 * Milliseconds between a tap on a camera and the refresh of all snapshots: long enough for the camera's live
 * view to open first.
 */
const refreshDelay = 3000;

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

/** The venue's cameras with their latest snapshots. A tap opens the live view. */
export default observer(function CamerasPage() {
  const { video, stadium } = rootStore;
  const request = useRequest(async () => ({ data: await video.ensureCameras() }), [], { quiet: true });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function open(camera: Camera) {
    clearTimeout(timer.current);
    timer.current = setTimeout(video.refreshCovers, refreshDelay);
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
      ) : request.data ? (
        <Empty text="暂无设备信息" />
      ) : (
        <LoadingOrError failure={request.failure} onRetry={request.reload} />
      )}
    </SafeView>
  );
});
