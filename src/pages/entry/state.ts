import { isListed } from 'kovan-stadium/venue/complete';
import { introParams } from 'kovan-stadium/venue/intro';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { allOf } from 'kovan-util/failure';
import { observable, when } from 'mobx';
import { APPLY_AGREE_PAGE, BUSINESS_QUALIFICATION_PAGE, menus } from '@/stores/apply/pages';
import { applicationPermission } from '@/stores/core/enter';

export const underReview = 1;
export const approved = 2;
export const rejected = 3;

/**
 * Returns the venue with this `id`. By default, returns the current venue or, without one, the only venue in
 * the list.
 */
export function venueOf(id?: number): VenueRecord | undefined {
  const { info, list, getApplyStadiumByList } = rootStore.stadium;
  const venueId = Number(id || getApplyStadiumByList?.id);
  // Search the list first, because the home screen reloads only the list.
  return [...list.data, info].find((venue) => Number(venue.id) === venueId);
}

export const statusOf = (venue?: VenueRecord) => Number(venue?.apply_status) || 0;

export const isTakenOffline = (venue?: VenueRecord) => isListed(venue) && Number(venue?.stadium_status) === 0;

export const hasDocuments = (venue: VenueRecord) => introParams(venue).hasQualification;

/**
 * Returns a hint about what the platform still needs for its review, and the page to add it on. The signing
 * video may be missing because changing the licence discards it.
 */
export function missingForReview(
  documents: unknown,
  video: unknown,
): { hint: string; page: number } | undefined {
  if (!documents) return { hint: '请补充经营资质，以便平台及时审核', page: BUSINESS_QUALIFICATION_PAGE };
  return video ? undefined : { hint: '请重新录制签约视频，以便平台及时审核', page: APPLY_AGREE_PAGE };
}

/**
 * Like `missingForReview`, for a venue. Also checks the application form in `applyController`, which may be
 * newer than the list of venues.
 */
export function venueMissingForReview({ id, is_fill_qualification, stadium_detail, detail }: VenueRecord) {
  const { qualificationModel, agreeModel, errorModel, isForVenue } = rootStore.applyController;
  const { isQualificationFilled } = qualificationModel;
  const hasValidDocuments =
    isForVenue(id) && isQualificationFilled && !errorModel.hasQualificationWithoutIgnore;
  const hasVideo = isForVenue(id) && agreeModel.data.sign_video_url && !errorModel.data.sign_video;
  return missingForReview(
    Number(is_fill_qualification) || hasValidDocuments,
    (stadium_detail ?? detail)?.sign_video || hasVideo,
  );
}

export const reviewHint = '审核中，请注意查收短信通知';

export function mainButtonText(venue?: VenueRecord): string {
  const status = statusOf(venue);
  if (!status && !isListed(venue)) return '创建场馆';
  const wasSubmitted = Boolean(rootStore.applyController.submitLogs.get(Number(venue?.id))?.submit_dates);
  const first = wasSubmitted ? '修改安装申请' : '申请「安装AI机器人」';
  return (
    { [underReview]: '查看审核进度', [approved]: '进入首页', [rejected]: '修改安装申请' }[status] ?? first
  );
}

/**
 * Checks whether the manager may see the venue's application to join the platform. Without a venue, this is
 * always true, because any manager may apply with a new venue.
 */
export const loadCanApply = async (venueId: number) => ({
  data: !venueId || (await rootStore.permission.isAllowedAt(venueId, applicationPermission)),
});

/**
 * Reloads the manager's venues and, if `canApply` is true, the venue's application. Does nothing if `isShown`
 * is false.
 */
export async function load(isShown: boolean, venue?: VenueRecord, canApply = true) {
  const { stadium, applyController: apply } = rootStore;
  if (!isShown) return { data: true };
  const id = Number(venue?.id) || 0;
  const loadsApplication = canApply && id;
  await allOf([
    stadium.fetchList(false),
    loadsApplication && apply.getStadiumInfo({ stadium_id: id }),
    // Load the times of earlier submissions only once: when the application form is submitted again, the app
    // updates them itself.
    loadsApplication && !apply.submitLogs.has(id) && apply.getStadiumSubmitLog(id),
  ]);
  return { data: true };
}

export interface ApplicationState {
  title: string;
  hint: string;
}

const broadbandNeeded: ApplicationState = {
  title: '申请成功！',
  hint: '请在场馆内安装好AI机器人专用独立带宽（≥100兆）后，通知工程师为您安装AI机器人。',
};
const engineersNotified: ApplicationState = {
  title: '已通知工程师',
  hint: '工程师将安排物流运送相关设备到场馆，并与您确认上门安装时间',
};

/**
 * Returns the state of the venue's application to join the platform, or `undefined` if none was submitted.
 */
export function applicationStateOf(venue: VenueRecord): ApplicationState | undefined {
  const installationState = { 2: broadbandNeeded, 3: engineersNotified }[Number(venue.apply_stage)];
  return {
    [underReview]: installationState ?? {
      title: '申请已提交',
      hint: venueMissingForReview(venue)?.hint ?? reviewHint,
    },
    [approved]: { title: '审核已通过', hint: '您的场馆已正式入驻' },
    [rejected]: { title: '审核未通过', hint: '请根据提示修改资料～' },
  }[statusOf(venue)];
}

interface Step {
  label: string;
  /** Whether this page of the application form is filled in, or `undefined` until the form has loaded. */
  isDone?: boolean;
  /** The platform's reasons for rejecting this page of the application form. */
  marks: string[];
}

/**
 * Returns the pages of the application form: whether each is filled in, and why it was rejected. Empty if
 * there is nothing to fill in.
 */
export function stepsOf(venue: VenueRecord): Step[] {
  const { applyController: apply } = rootStore;
  const status = statusOf(venue);
  const isOpen = status === rejected || (!status && isListed(venue));
  if (!isOpen) return [];
  if (!apply.isForVenue(venue.id)) return menus.map(({ label }) => ({ label, marks: [] }));
  const { stadiumInfoModel, businessInfoModel, qualificationModel, agreeModel, errorModel } = apply;
  const { enter_code, qualification, sign_video, stadium, business, agree } = errorModel.data;
  const steps: [fault: unknown, marks: (string | undefined)[]][] = [
    [stadiumInfoModel.fault, [enter_code, stadium]],
    [businessInfoModel.fault, [business]],
    [qualificationModel.fault, Object.values(qualification ?? {})],
    [agreeModel.fault || !agreeModel.data.sign_video_url, [sign_video, agree]],
  ];
  return steps.map(([fault, marks], index) => ({
    label: menus[index]!.label,
    isDone: !fault,
    marks: marks.flatMap((mark) => mark || []),
  }));
}

/**
 * Number of missed orders that the manager has already seen, by venue id. The app remembers it, because the
 * servers may go on counting them.
 */
const seenMissedCounts = observable.map<number, number>();
const missedCountOf = (venue?: VenueRecord) => Number(venue?.his_bill_count) || 0;

/**
 * Marks the venue's missed orders as seen, so that `orderBubbleText` doesn't mention them again. The mark is
 * removed when the servers' count falls or the manager signs out: any missed orders counted after that are
 * new.
 */
export function markMissedOrdersSeen(venue: VenueRecord = {}) {
  const [id, missed] = [Number(venue.id), missedCountOf(venue)];
  if (!missed) return;
  seenMissedCounts.set(id, missed);
  const { stadium } = rootStore;
  // Read the count from both `stadium.info` and the list of venues, because they load at different times.
  const counts = () =>
    [[stadium.info], stadium.list.data].map((records) => {
      const record = records.find((one) => Number(one.id) === id);
      return record && missedCountOf(record);
    });
  const seen = counts();
  const isOver = () => {
    const now = counts();
    return now.every((count) => count === undefined) || now.some((count, at) => count! < seen[at]!);
  };
  when(isOver, () => seenMissedCounts.delete(id));
}

/**
 * Returns a hint about the venue's new or missed orders, such as "您有3个新订单". New orders take precedence over
 * missed ones.
 */
export function orderBubbleText(venue: VenueRecord): string | undefined {
  const { id, new_bill_count } = venue;
  if (Number(new_bill_count) > 0) return `您有${new_bill_count}个新订单`;
  const missed = missedCountOf(venue);
  return missed && missed !== seenMissedCounts.get(Number(id)) ? `您错过${missed}个订单` : undefined;
}
