import { Box } from 'kovan-component/Box';
import { Center } from 'kovan-component/layout';
import { Cross, Tick } from 'kovan-component/marks';
import { SafeView } from 'kovan-component/SafeView';
import { files } from 'kovan-platform/files';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { useEffect, useRef } from 'react';
import { Player } from './Player';
import { black } from './params';

const styles = createStyle({ bar: { paddingVertical: 32, justifyContent: 'space-evenly' } });

const circle = { width: 120, height: 120, borderRadius: 60 };

/** Plays a video in a loop. If `onConfirmVideo` is given, the manager can confirm the video. */
export default function VideoReplayPage(screen: ScreenProps<'VideoReplayPage'>) {
  const { navigation } = screen;
  const { url = '', duration = 0, videoParams, renderBottomView, onConfirmVideo } = getParams(screen);
  // If `onConfirmVideo` is given, the video has just been recorded. Delete its file from the phone if the
  // manager leaves without confirming it.
  const unconfirmedUrl = useRef(onConfirmVideo && url);
  useEffect(
    () => () => void (unconfirmedUrl.current && ignoreFailure(files.remove(unconfirmedUrl.current))),
    [],
  );

  function confirm() {
    if (toasts.loading?.isBlocking) return;
    unconfirmedUrl.current = undefined;
    rootStore.alert.toastLoadingShort();
    onConfirmVideo?.(url, duration, rootStore.alert);
  }

  return (
    <SafeView style={{ backgroundColor: black }}>
      {/* `renderBottomView` may return a back button on top of the video. It is positioned within this
          box, so that the phone's status bar doesn't cover it. */}
      <Box flex>
        <Player url={url} params={{ loop: true, showControl: false, ...videoParams }} delay={100} />
        {renderBottomView?.(navigation) ?? (
          <Box row style={styles.bar}>
            <Center {...circle} color="white" accessibilityLabel="取消" onPress={navigation.goBack}>
              <Cross size={56} color="brandText" />
            </Center>
            {onConfirmVideo && (
              <Center {...circle} color="brand" accessibilityLabel="确定" onPress={confirm}>
                <Tick size={56} />
              </Center>
            )}
          </Box>
        )}
      </Box>
    </SafeView>
  );
}
