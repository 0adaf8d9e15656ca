import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { now } from 'kovan-util/clock';
import { useEffect, useState } from 'react';
import { BackOver } from '@/components/screen/BackOver';
import { Player } from './Player';
import { black } from './params';

/** Plays a video, whoever asks for it. */
export default function VideoPage(screen: ScreenProps<'VideoPage'>) {
  const [{ url = '', videoParams = {}, actionLogWithTime }] = useState(() => getParams(screen));
  const { loadTime = 200 } = videoParams;

  useEffect(() => {
    const start = now();
    return () => void actionLogWithTime?.(now().diff(start) / 1000);
  }, [actionLogWithTime]);

  return (
    <SafeView style={{ backgroundColor: black }}>
      {/* What lies over the film counts from here, not from under the phone's status bar. */}
      <Box flex>
        <Player url={url} params={videoParams} delay={3 * loadTime} />
        <BackOver navigation={screen.navigation} />
      </Box>
    </SafeView>
  );
}
