import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useEffect, useState } from 'react';
import { APPLY_AGREE_PAGE } from '@/stores/apply/pages';
import { SigningRecorder } from '../signing/VideoSignPage';
import { useLoadedApplication } from './useLoadedApplication';

function start() {
  const { applyController: apply, videoSignModel: model } = rootStore;
  model.init(apply.getStadiumId());
  model.afterSaveRoute = { name: 'ApplyIndexPage', params: { selectedPage: APPLY_AGREE_PAGE } };
  model.afterSaveCallback = () => apply.actionLog('视频签约入驻协议', { postData: { video_url: model.url } });
}

/**
 * Opened only by links. Records a video of up to 30 seconds with which the manager signs the venue's
 * application, then opens the last page of the application form.
 */
export default function ApplyVideoSignPage(screen: ScreenProps) {
  const { isLoaded, placeholder } = useLoadedApplication();
  const [isStarted, setStarted] = useState(false);
  useEffect(() => {
    if (!isLoaded) return;
    start();
    setStarted(true);
  }, [isLoaded]);
  if (!isStarted) return placeholder;
  return (
    <SigningRecorder
      {...screen}
      limit={30}
      minimum={1}
      hint="对准脸型在30秒内完成复述上面的文字录制，协议才签约成功"
    />
  );
}
