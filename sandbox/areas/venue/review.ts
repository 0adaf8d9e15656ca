/*
 * Plays the platform's part after a manager has applied with a venue. The request's `decision`
 * picks an entry of the table; its function changes the venue in place, and its push name selects
 * the message that goes back. Both refusals set `apply_status` to 3 and differ in what they mark
 * as refused, the licence or the video.
 */
import type { VenueSeed } from '../../data/venues';
import { open, type Routes, refuse } from '../../types';
import type { World } from '../../world';
import { pushMessage } from '../messages/push';
import type { SampleName } from '../messages/pushSamples';
import { applicationOf, refusedVideo } from './application';
import { refusedLicence, refusePaper } from './qualification';

interface Decision {
  name: string;
  /** The push message that informs the manager. */
  push: SampleName;
  decide: (venue: VenueSeed, world: World) => void;
}

const refuseLicence: Decision['decide'] = (venue, world) => {
  venue.apply_status = 3;
  refusePaper(world, venue, { business_license_pic: refusedLicence });
};

const refuseVideo: Decision['decide'] = (venue, world) => {
  venue.apply_status = 3;
  applicationOf(world, venue).sign_video = refusedVideo;
};

/** The platform's possible decisions on an application. */
export const decisions: Record<string, Decision> = {
  licence: { name: '退回：营业执照', push: '入驻审核未通过', decide: refuseLicence },
  video: { name: '退回：签约视频', push: '入驻审核未通过', decide: refuseVideo },
  install: {
    name: '审核通过，等待安装带宽',
    push: '安装申请通过',
    // Status 1 keeps the venue within reach of the search in the handler, so `approve` can follow.
    decide: (venue) => Object.assign(venue, { apply_status: 1, apply_stage: 2 }),
  },
  approve: {
    name: '安装完成，正式入驻',
    push: '入驻审核通过',
    // Once `apply_status` is 2, the handler's search passes over this venue, so no further
    // decision reaches it.
    decide: (venue) =>
      Object.assign(venue, {
        status: 2,
        is_online: 1,
        apply_status: 2,
        apply_stage: 3,
        is_wechat_stadium: 0,
      }),
  },
};

export const review: Routes = {
  /**
   * For the panel beside the app: decides on the manager's application, and returns the push message about
   * it.
   */
  'POST sandbox/review': open(({ world, params }) => {
    const { push, decide } = decisions[params.decision] ?? refuse('没有这种结果');
    const venue =
      world.venues.find(
        ({ staff, apply_status }) => apply_status !== 2 && staff[0]?.user === Number(params.user),
      ) ?? refuse('该馆长没有申请中的场馆');
    // A status of 0 passes the search above, since it only leaves out 2, and is turned down here.
    if (!venue.apply_status) refuse('该馆长还没有提交申请');
    decide(venue, world);
    return { title: push, message: pushMessage(world, push, venue.id) };
  }),
};
