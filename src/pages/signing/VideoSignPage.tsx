import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { StatementRecorder } from '@/components/camera/StatementRecorder';

interface SigningRecorderProps extends ScreenProps {
  /** Maximum length of the video in seconds. `minimum` is the shortest length. */
  limit?: number;
  minimum?: number;
  hint?: string;
}

/** Records the video with which the manager signs an agreement. */
export const SigningRecorder = observer((props: SigningRecorderProps) => {
  const { navigation, limit = 60, minimum = 10, hint = '对准脸型在60秒内复述上面的文字' } = props;
  const { videoSignModel: model, nav } = rootStore;
  const [hasFailed, setFailed] = useState(false);

  const load = useCallback(() => {
    setFailed(false);
    return rootStore.videoSignModel.fetchSignVideoContent().catch(({ stale }) => setFailed(!stale));
  }, []);
  useEffect(() => void load(), [load]);

  return (
    <StatementRecorder
      navigation={navigation}
      text={model.speakContent}
      hasFailed={hasFailed}
      onRetry={load}
      hint={hint}
      limit={limit}
      minimum={minimum}
      onVideo={(video) => {
        model.setRecorded(video);
        nav.navigate('VideoConfirmPage');
      }}
    />
  );
});

export default SigningRecorder;
