import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useStatement } from '@/components/camera/useStatement';
import type { RecordedVideo } from '@/stores/signing/VideoUpload';
import { toItemContent, videoSaveTexts } from '@/stores/upgrade/stadiumAIProject';
import { PROJECT_VIDEO_CHECK } from '@/stores/upgrade/upgradeItems';
import { StatementScreen } from './StatementScreen';

async function accept(video: RecordedVideo) {
  const { nav, stadiumAIProject: project } = rootStore;
  await project.confirmStep(PROJECT_VIDEO_CHECK, toItemContent(video), videoSaveTexts);
  nav.goBack('StadiumInfoAIVideoCheck');
}

/** Records the video in which the manager accepts the venue's equipment. */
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
