import { Box } from 'kovan-component/Box';
import { balanced } from 'kovan-component/DialogCard';
import { SafeView } from 'kovan-component/SafeView';
import { Status } from 'kovan-component/Status';
import { FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { files } from 'kovan-platform/files';
import { appWidthIn } from 'kovan-platform/screen';
import { pictureOf } from 'kovan-platform/video';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { trackScreen } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { getCountDown } from 'kovan-util/number';
import { observer } from 'mobx-react-lite';
import { ScrollView, useWindowDimensions } from 'react-native';
import type { RecordedVideo } from '@/stores/signing/VideoUpload';
import { FaceOutline } from './FaceOutline';
import { LiveCamera } from './LiveCamera';
import { RecordButton } from './RecordButton';
import { useRecorder } from './useRecorder';

export interface StatementRecorderProps {
  navigation: Navigator;
  /** The text to read aloud. */
  text: string;
  /** Whether the text failed to load. */
  hasFailed?: boolean;
  onRetry?: () => unknown;
  hint: string;
  /** Maximum length of a recording, in seconds. `minimum` is the shortest that is accepted. */
  limit: number;
  minimum?: number;
  byTaps?: boolean;
  /** Receives a complete recording. The caller has to delete its files once they are no longer needed. */
  onVideo: (video: RecordedVideo) => unknown;
}

const styles = createStyle({
  text: { flexGrow: 0, flexShrink: 0, maxHeight: '46%' },
  words: { paddingHorizontal: 40, paddingVertical: 24 },
  preview: { width: '100%', aspectRatio: 9 / 16 },
  status: { position: 'absolute', top: 16, alignSelf: 'center' },
  foot: { paddingTop: 20, paddingBottom: 24, gap: 20 },
  side: { width: '65%' },
});

/**
 * Records a video of a person reading a statement aloud to the front camera. The text is above the camera
 * preview and never covers it.
 */
export const StatementRecorder = observer(
  ({
    navigation,
    text,
    hasFailed,
    onRetry,
    hint,
    limit,
    minimum,
    byTaps,
    onVideo,
  }: StatementRecorderProps) => {
    const recorder = useRecorder({
      limit,
      minimum,
      async onVideo(video) {
        const isHere = trackScreen();
        const { alert } = rootStore;
        const thumb = await ignoreFailure(
          alert.fetchWith('pictureOf', { message: '正在处理中...', callback: () => pictureOf(video.url) }),
        );
        if (isHere()) return onVideo({ ...video, thumb: thumb ?? '' });
        for (const file of [video.url, thumb]) if (file) ignoreFailure(files.remove(file));
      },
    });
    const { isOn, seconds } = recorder.recording;
    // In a low window, such as that of a tablet in landscape or an unfolded phone, the text and the record button
    // would leave no room for the camera preview between them. So the button is beside the preview. In a wide
    // window, only do this if it is even lower: a laptop's camera picture is wide, and would be tiny there.
    const window = useWindowDimensions();
    const isLow = window.height < (window.width > window.height ? 1.1 : 1.3) * appWidthIn(window);
    return (
      <SafeView>
        {onRetry && <FailureBar text={hasFailed ? '要读的文字加载失败' : undefined} onRetry={onRetry} />}
        <ScrollView style={styles.text} contentContainerStyle={styles.words}>
          <Text size={38} lineHeight={60} bold={500} color="white">
            {text}
          </Text>
        </ScrollView>
        <Box flex row={isLow}>
          <Box flex center overflow="hidden">
            <LiveCamera
              ref={recorder.camera}
              mode="video"
              facing="front"
              bitRate={2_000_000}
              navigation={navigation}
              onReady={recorder.setReady}
              style={styles.preview}
            />
            {recorder.isReady && <FaceOutline />}
            {isOn && (
              <Box style={styles.status}>
                <Status kind="now">{`录制中 ${getCountDown(seconds)}`}</Status>
              </Box>
            )}
          </Box>
          <Box center style={[styles.foot, isLow && styles.side]}>
            <Text center size={28} lineHeight={40} color="text2Dark" style={[styles.plr32, balanced]}>
              {hint}
            </Text>
            <RecordButton recorder={recorder} byTaps={byTaps} />
          </Box>
        </Box>
      </SafeView>
    );
  },
);
