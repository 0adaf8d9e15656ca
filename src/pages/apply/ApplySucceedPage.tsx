import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { DonePage } from '@/components/screen/DonePage';
import type { SubmitLog } from '@/stores/apply/applyService';
import { openApplication } from '@/stores/apply/openApplication';
import { missingForReview, reviewHint, venueMissingForReview, venueOf } from '../entry/state';
import { linesOf, toEntryHome } from './toEntryHome';
import { useLeaveWhenDecided } from './useLeaveWhenDecided';

export interface ApplySucceedParams {
  /**
   * Id of the venue whose application was submitted. Omit it if this page opens right after the submission.
   */
  stadiumId?: number;
  submitData?: SubmitLog;
  hasQualification?: boolean;
}

/**
 * Shows that the venue's application is waiting for the platform's review, or for documents that the manager
 * still has to add.
 */
export default observer((screen: ScreenProps<'ApplySucceedPage'>) => {
  const { applyController: apply } = rootStore;
  const { stadiumId, submitData, hasQualification } = getParams(screen);
  const [submission] = useState(() => ({
    id: apply.getStadiumId(),
    time: now().format('YYYY年MM月DD日 HH:mm:ss'),
  }));
  const lines = linesOf(submitData?.submit_dates);
  const isReopened = stadiumId !== undefined;
  const id = stadiumId ?? submission.id;
  const venue = isReopened && venueOf(id);
  const { qualificationModel, agreeModel } = apply;
  const missingInLoaded = () =>
    missingForReview(qualificationModel.isQualificationFilled, agreeModel.data.sign_video_url);
  const missing = venue ? venueMissingForReview(venue) : hasQualification ? undefined : missingInLoaded();
  const back = () => toEntryHome(id);
  useLeaveWhenDecided(id, 1);
  return (
    <DonePage
      title="申请已提交"
      hint={missing?.hint ?? reviewHint}
      lines={lines.length || isReopened ? lines : [`提交时间：${submission.time}`]}
      {...(isReopened && missing
        ? { button: '立即补充', onPress: () => openApplication(stadiumId, () => missing.page) }
        : { button: isReopened ? '返回' : '完成', onPress: back })}
      onBack={back}
    />
  );
});
