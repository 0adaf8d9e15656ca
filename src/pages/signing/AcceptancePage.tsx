import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useStatement } from '@/components/camera/useStatement';
import type { TakenVideo } from '@/stores/signing/VideoUpload';
import { savingVideo, submittedBy } from '@/stores/upgrade/stadiumAIProject';
import { PROJECT_VIDEO_CHECK } from '@/stores/upgrade/upgradeItems';
import { StatementScreen } from './StatementScreen';

async function accept(video: TakenVideo) {
  const { nav, stadiumAIProject: project } = rootStore;
  await project.confirmStep(PROJECT_VIDEO_CHECK, submittedBy(video), savingVideo);
  nav.goBack('StadiumInfoAIVideoCheck');
}

/** Records the video on which a manager accepts the equipment of his venue. */
export default function AcceptancePage({ navigation }: ScreenProps) {
  const statement = useStatement({ stadium_id: rootStore.stadium.info.id, video_type: 2 });
  return (
    <StatementScreen
      navigation={navigation}
      {...statement}
      hint="对准脸型在15秒内完成复述上面的文字录制并保存，才签约成功"
      save={accept}
    />
  );
}
