import { Box, Button } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { SafeView } from 'kovan-component/SafeView';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { LiveCamera } from '@/components/camera/LiveCamera';
import { Shutter } from '@/components/camera/Shutter';
import { useRecorder } from '@/components/camera/useRecorder';

/** Maximum lengths of a video, in seconds. The manager chooses one of them. */
const [long, short] = [60, 15];

const styles = createStyle({
  side: { width: 160 },
  // The preview shows exactly the part of the camera's image that is recorded.
  preview: { height: '100%', maxWidth: '100%', aspectRatio: 9 / 16 },
  foot: { paddingTop: 16, paddingBottom: 32, gap: 16 },
});

/** Records a short video, then opens the replay page and passes it the video and this page's parameters. */
export default observer((screen: ScreenProps) => {
  const { navigation } = screen;
  const [facing, setFacing] = useState<'back' | 'front'>('back');
  const { camera, recording, isReady, setReady, start } = useRecorder({
    limit: long,
    onVideo: (video) =>
      navigation.navigate('VideoReplayPage', { ...getParams(screen), ...video, videoParams: {} }),
  });
  const { isOn, seconds, limit } = recording;

  return (
    <SafeView>
      <Box row spread centerV>
        <Box left style={styles.side}>
          <TextButton size={32} color="white" style={styles.plr32} onPress={navigation.goBack}>
            取消
          </TextButton>
        </Box>
        {isOn && seconds > 0 && (
          <Text size={36} bold color="white" aria-live="polite">
            {Math.min(seconds, limit)}秒
          </Text>
        )}
        <Box right style={styles.side}>
          <IconButton
            name="camera_flip"
            size={48}
            color={isOn ? 'hint' : 'white'}
            disabled={isOn}
            accessibilityLabel="切换前后摄像头"
            style={styles.mr16}
            onPress={() => setFacing(facing === 'back' ? 'front' : 'back')}
          />
        </Box>
      </Box>
      <Box flex center>
        <LiveCamera
          ref={camera}
          mode="video"
          bitRate={1_500_000}
          navigation={navigation}
          facing={facing}
          onReady={setReady}
          style={styles.preview}
        />
      </Box>
      <Box centerH style={styles.foot}>
        <Button
          row
          accessibilityLabel={`拍${long}秒 拍${short}秒，现为${limit}秒`}
          onPress={() => {
            recording.limit = limit === long ? short : long;
          }}
        >
          {[long, short].map((one) => (
            <Text
              key={one}
              size={30}
              bold={one === limit}
              color={one === limit ? 'brand' : 'text2Dark'}
              style={styles.p24}
            >
              拍{one}秒
            </Text>
          ))}
        </Button>
        <Shutter
          accessibilityLabel={isOn ? '停止录制' : '开始录制'}
          disabled={!isReady}
          onPress={isOn ? () => recording.stop() : start}
        >
          <Box
            color="brand"
            {...(isOn
              ? { width: 48, height: 48, borderRadius: 8 }
              : { width: 104, height: 104, borderRadius: 52 })}
          />
        </Shutter>
      </Box>
    </SafeView>
  );
});
