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
import { quietly } from 'kovan-util/failure';
import { useEffect, useRef } from 'react';
import { Player } from './Player';
import { black } from './params';

const styles = createStyle({ bar: { paddingVertical: 32, justifyContent: 'space-evenly' } });

const circle = { width: 120, height: 120, borderRadius: 60 };

/** Shows a video again and again, and hands it back to whoever wants it confirmed. */
export default function VideoReplayPage(screen: ScreenProps<'VideoReplayPage'>) {
  const { navigation } = screen;
  const { url = '', duration = 0, videoParams, renderBottomView, onConfirmVideo } = getParams(screen);
  // Only what was just taken waits to be confirmed. Given up, it doesn't stay on the phone.
  const unwanted = useRef(onConfirmVideo && url);
  useEffect(() => () => void (unwanted.current && quietly(files.remove(unwanted.current))), []);

  function confirm() {
    if (toasts.loading?.isBlocking) return;
    unwanted.current = undefined;
    rootStore.alert.toastLoadingShort();
    onConfirmVideo?.(url, duration, rootStore.alert);
  }

  return (
    <SafeView style={{ backgroundColor: black }}>
      {/* As on the `VideoPage`: the way back may lie over the film. */}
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
