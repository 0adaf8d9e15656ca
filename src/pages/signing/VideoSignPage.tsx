import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { StatementRecorder } from '@/components/camera/StatementRecorder';

interface SigningRecorderProps extends ScreenProps {
  /** Seconds that the video may, and must, have. */
  limit?: number;
  minimum?: number;
  hint?: string;
}

/** Records the video on which a manager signs. */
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
        model.setTaken(video);
        nav.navigate('VideoConfirmPage');
      }}
    />
  );
});

export default SigningRecorder;
