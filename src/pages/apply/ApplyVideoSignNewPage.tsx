import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { StatementRecorder } from '@/components/camera/StatementRecorder';
import { useStatement } from '@/components/camera/useStatement';
import { useLoadedApplication } from './useLoadedApplication';

function Recorder({ navigation }: ScreenProps) {
  const { applyController, nav } = rootStore;
  const statement = useStatement({ stadium_id: applyController.getStadiumId() });
  return (
    <StatementRecorder
      navigation={navigation}
      {...statement}
      hint="对准脸型在60秒内复述上面的文字"
      limit={60}
      minimum={10}
      onVideo={(video) => nav.navigate('ApplyVideoSignCheckPage', { video })}
    />
  );
}

/** Records the video with which the manager signs the venue's application. */
export default function ApplyVideoSignNewPage(screen: ScreenProps) {
  const { isLoaded, placeholder } = useLoadedApplication();
  return isLoaded ? <Recorder {...screen} /> : placeholder;
}
