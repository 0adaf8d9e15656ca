import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { now } from 'kovan-util/clock';
import { useEffect, useState } from 'react';
import { FloatingBackButton } from '@/components/screen/FloatingBackButton';
import { Player } from './Player';
import { black } from './params';

/** Plays the video in the route's parameters. */
export default function VideoPage(screen: ScreenProps<'VideoPage'>) {
  const [{ url = '', videoParams = {}, actionLogWithTime }] = useState(() => getParams(screen));
  const { loadTime = 200 } = videoParams;

  useEffect(() => {
    const start = now();
    return () => void actionLogWithTime?.(now().diff(start) / 1000);
  }, [actionLogWithTime]);

  return (
    <SafeView style={{ backgroundColor: black }}>
      {/* The buttons on top of the video are positioned within this box, so that the phone's status bar
          doesn't cover them. */}
      <Box flex>
        <Player url={url} params={videoParams} delay={3 * loadTime} />
        <FloatingBackButton navigation={screen.navigation} />
      </Box>
    </SafeView>
  );
}
