import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { StatementRecorder } from '@/components/camera/StatementRecorder';

/** Records the video on which a manager signs. */
export default observer(({ navigation }: ScreenProps) => {
  const { videoSignModel: model, nav } = rootStore;
  const [hasFailed, setFailed] = useState(false);

  const load = useCallback(() => {
    setFailed(false);
    rootStore.videoSignModel.fetchSignVideoContent().catch(({ stale }) => setFailed(!stale));
  }, []);
  useEffect(load, [load]);

  return (
    <StatementRecorder
      navigation={navigation}
      text={model.speakContent}
      hasFailed={hasFailed}
      onRetry={load}
      hint="对准脸型在60秒内复述上面的文字"
      limit={60}
      minimum={10}
      onVideo={(video) => {
        model.setTaken(video);
        nav.navigate('VideoConfirmPage');
      }}
    />
  );
});
