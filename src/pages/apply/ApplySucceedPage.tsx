import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { DonePage } from '@/components/screen/DonePage';
import type { SubmitLog } from '@/stores/apply/applyService';
import { openApplication } from '@/stores/apply/openApplication';
import { BUSINESS_QUALIFICATION_PAGE } from '@/stores/apply/pages';
import { linesOf, toEntryHome } from './toEntryHome';
import { useAnswered } from './useAnswered';

export interface ApplySucceedParams {
  /** Without it the application that is loaded has just been submitted. */
  stadiumId?: number;
  submitData?: SubmitLog;
  hasQualification?: boolean;
}

/** The application waits for the platform, or for papers that its manager has left for later. */
export default observer((screen: ScreenProps<'ApplySucceedPage'>) => {
  const { applyController: apply } = rootStore;
  const { stadiumId, submitData, hasQualification } = getParams(screen);
  const [own] = useState(() => ({ id: apply.getStadiumId(), time: now().format('YYYY年MM月DD日 HH:mm:ss') }));
  const isFilled =
    hasQualification ??
    (apply.qualificationModel.isQualificationFilled && Boolean(apply.agreeModel.data.sign_video_url));
  const lines = linesOf(submitData?.submit_dates);
  const isFollowing = stadiumId !== undefined;
  const id = stadiumId ?? own.id;
  const back = () => toEntryHome(id);
  useAnswered(id, 1);
  const fill = () => openApplication(stadiumId, () => BUSINESS_QUALIFICATION_PAGE);
  return (
    <DonePage
      title="申请已提交"
      hint={isFilled ? '审核中，请注意查收短信通知' : '请补充经营资质，以便平台及时审核'}
      lines={lines.length || isFollowing ? lines : [`提交时间：${own.time}`]}
      {...(isFollowing && !isFilled
        ? { button: '立即补充', onPress: fill }
        : { button: isFollowing ? '返回' : '完成', onPress: back })}
      onBack={back}
    />
  );
});
