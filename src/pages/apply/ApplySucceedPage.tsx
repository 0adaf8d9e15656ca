import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { DonePage } from '@/components/screen/DonePage';
import type { SubmitLog } from '@/stores/apply/applyService';
import { openApplication } from '@/stores/apply/openApplication';
import { lackOf, lackOfVenue, reviewHint, venueOf } from '../entry/state';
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
  const lines = linesOf(submitData?.submit_dates);
  const isFollowing = stadiumId !== undefined;
  const id = stadiumId ?? own.id;
  const venue = isFollowing && venueOf(id);
  const { qualificationModel, agreeModel } = apply;
  const loaded = () => lackOf(qualificationModel.isQualificationFilled, agreeModel.data.sign_video_url);
  const lack = venue ? lackOfVenue(venue) : hasQualification ? undefined : loaded();
  const back = () => toEntryHome(id);
  useAnswered(id, 1);
  return (
    <DonePage
      title="申请已提交"
      hint={lack?.hint ?? reviewHint}
      lines={lines.length || isFollowing ? lines : [`提交时间：${own.time}`]}
      {...(isFollowing && lack
        ? { button: '立即补充', onPress: () => openApplication(stadiumId, () => lack.page) }
        : { button: isFollowing ? '返回' : '完成', onPress: back })}
      onBack={back}
    />
  );
});
