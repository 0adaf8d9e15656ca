/*
 * Fills the screen with a still picture of a recorded video above a bar of buttons. Props other
 * than `video` go on unchanged to `ReviewBar`, while playing is handled here: `play` opens the
 * replay page with the video's URL and duration.
 */
import { Box } from 'kovan-component/Box';
import { Image } from 'kovan-component/image';
import { SafeView } from 'kovan-component/SafeView';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { StyleSheet } from 'react-native';
import { FloatingBackButton } from '@/components/screen/FloatingBackButton';
import type { RecordedVideo } from '@/stores/signing/VideoUpload';
import { ReviewBar } from './ReviewBar';

interface VideoReviewProps {
  /** The video, with complete URLs instead of storage paths. */
  video: RecordedVideo;
  uploadProgress?: number;
  onRetake: () => unknown;
  onSave: () => unknown;
}

function play({ url, duration }: RecordedVideo) {
  const { nav } = rootStore;
  // Playback starts by itself, runs once and closes the page when it ends, through the same `nav`
  // that opened it.
  nav.navigate('VideoReplayPage', {
    url,
    duration,
    videoParams: { loop: false, autoPlay: true, onEnd: () => nav.goBack('VideoReplayPage') },
    // The back button gets the navigator that the replay page passes in, not `nav`.
    renderBottomView: (player: Navigator) => <FloatingBackButton navigation={player} />,
  });
}

/** Shows a recorded video, which may already be saved, with buttons to play, retake and save it. */
export const VideoReview = ({ video, ...bar }: VideoReviewProps) => (
  <SafeView>
    <Box flex>
      {video.thumb ? (
        <Image
          source={{ uri: video.thumb }}
          mode="contain"
          accessibilityLabel="签约视频"
          style={StyleSheet.absoluteFill}
        />
      ) : null}
    </Box>
    <ReviewBar duration={video.duration} onPlay={() => play(video)} {...bar} />
  </SafeView>
);
