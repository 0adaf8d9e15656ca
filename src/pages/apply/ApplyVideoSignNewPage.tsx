import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { StatementRecorder } from '@/components/camera/StatementRecorder';
import { applyService } from '@/stores/apply/applyService';
import { useLoadedApplication } from './useLoadedApplication';

function Recorder({ navigation }: ScreenProps) {
  const { applyController, nav } = rootStore;
  const { data, failure, reload } = useAnswer(
    () => applyService.getSignVideoContent({ stadium_id: applyController.getStadiumId() }),
    [],
    { quiet: true },
  );
  return (
    <StatementRecorder
      navigation={navigation}
      text={data?.content ?? ''}
      hasFailed={Boolean(failure)}
      onRetry={reload}
      hint="对准脸型在60秒内复述上面的文字"
      limit={60}
      minimum={10}
      onVideo={(video) => nav.navigate('ApplyVideoSignCheckPage', { video })}
    />
  );
}

/** Records the video on which an application is signed. */
export default function ApplyVideoSignNewPage(screen: ScreenProps) {
  const { isLoaded, awaiting } = useLoadedApplication();
  return isLoaded ? <Recorder {...screen} /> : awaiting;
}
