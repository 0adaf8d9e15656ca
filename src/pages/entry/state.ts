import { isListed } from 'kovan-stadium/venue/complete';
import { introParams } from 'kovan-stadium/venue/intro';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { allOf } from 'kovan-util/failure';
import { observable, when } from 'mobx';
import { APPLY_AGREE_PAGE, BUSINESS_QUALIFICATION_PAGE, menus } from '@/stores/apply/pages';
import { applicationKey } from '@/stores/core/enter';

export const underReview = 1;
export const approved = 2;
export const refused = 3;

/** The venue that the home is about; none for somebody who has none. */
export function venueOf(id?: number): VenueRecord | undefined {
  const { info, list, getApplyStadiumByList } = rootStore.stadium;
  const asked = Number(id || getApplyStadiumByList?.id);
  // The list is what the home reads anew.
  return [...list.data, info].find((venue) => Number(venue.id) === asked);
}

export const statusOf = (venue?: VenueRecord) => Number(venue?.apply_status) || 0;

export const isTakenOff = (venue?: VenueRecord) => isListed(venue) && Number(venue?.stadium_status) === 0;

export const hasPapers = (venue: VenueRecord) => introParams(venue).hasQualification;

/** What the platform misses for its review, and the page that has it. Another licence drops the signed video. */
export function lackOf(papers: unknown, video: unknown): { hint: string; page: number } | undefined {
  if (!papers) return { hint: '请补充经营资质，以便平台及时审核', page: BUSINESS_QUALIFICATION_PAGE };
  return video ? undefined : { hint: '请重新录制签约视频，以便平台及时审核', page: APPLY_AGREE_PAGE };
}

/** The application that is loaded may hold what the list of venues doesn't know of yet. */
export function lackOfVenue({ id, is_fill_qualification, stadium_detail, detail }: VenueRecord) {
  const { qualificationModel, agreeModel, errorModel, holds } = rootStore.applyController;
  const { isQualificationFilled } = qualificationModel;
  const hasPapers = holds(id) && isQualificationFilled && !errorModel.hasQualificationWithoutIgnore;
  const hasVideo = holds(id) && agreeModel.data.sign_video_url && !errorModel.data.sign_video;
  return lackOf(
    Number(is_fill_qualification) || hasPapers,
    (stadium_detail ?? detail)?.sign_video || hasVideo,
  );
}

export const reviewHint = '审核中，请注意查收短信通知';

/** What the main button says. */
export function nextOf(venue?: VenueRecord): string {
  const status = statusOf(venue);
  if (!status && !isListed(venue)) return '创建场馆';
  const wasSubmitted = Boolean(rootStore.applyController.submitLogs.get(Number(venue?.id))?.submit_dates);
  const first = wasSubmitted ? '修改安装申请' : '申请「安装AI机器人」';
  return (
    { [underReview]: '查看审核进度', [approved]: '进入首页', [refused]: '修改安装申请' }[status] ?? first
  );
}

/** Whether the person may follow that venue's application, or begin the first one. */
export const readMayApply = async (venueId: number) => ({
  data: !venueId || (await rootStore.permission.mayDoAt(venueId, applicationKey)),
});

/** Reads the person's venues anew, and that one's application for who may follow it. */
export async function load(isShown: boolean, venue?: VenueRecord, mayApply = true) {
  const { stadium, applyController: apply } = rootStore;
  if (!isShown) return { data: true };
  const id = Number(venue?.id) || 0;
  const applying = mayApply && id;
  await allOf([
    stadium.fetchList(false),
    applying && apply.getStadiumInfo({ stadium_id: id }),
    // A submit brings its own.
    applying && !apply.submitLogs.has(id) && apply.getStadiumSubmitLog(id),
  ]);
  return { data: true };
}

export interface News {
  title: string;
  hint: string;
}

const lineNeeded: News = {
  title: '申请成功！',
  hint: '请在场馆内安装好AI机器人专用独立带宽（≥100兆）后，通知工程师为您安装AI机器人。',
};
const engineersCome: News = {
  title: '已通知工程师',
  hint: '工程师将安排物流运送相关设备到场馆，并与您确认上门安装时间',
};

/** How far the application has come, once it was submitted. */
export function newsOf(venue: VenueRecord): News | undefined {
  const reviewed = { 2: lineNeeded, 3: engineersCome }[Number(venue.apply_stage)];
  return {
    [underReview]: reviewed ?? { title: '申请已提交', hint: lackOfVenue(venue)?.hint ?? reviewHint },
    [approved]: { title: '审核已通过', hint: '您的场馆已正式入驻' },
    [refused]: { title: '审核未通过', hint: '请根据提示修改资料～' },
  }[statusOf(venue)];
}

interface Step {
  label: string;
  /** Nothing until the application is loaded. */
  isDone?: boolean;
  /** Why the platform has refused it. */
  marks: string[];
}

/** What the application still lacks, page by page. */
export function stepsOf(venue: VenueRecord): Step[] {
  const { applyController: apply } = rootStore;
  const status = statusOf(venue);
  const isOpen = status === refused || (!status && isListed(venue));
  if (!isOpen) return [];
  if (!apply.holds(venue.id)) return menus.map(({ label }) => ({ label, marks: [] }));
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

/** How many missed orders were looked at, by venue: the servers may go on counting them, or begin anew. */
const seenOrders = observable.map<number, number>();
const missedOf = (venue?: VenueRecord) => Number(venue?.his_bill_count) || 0;

/** The missed orders were looked at. Once the servers count fewer, or the person has signed out, others are new. */
export function seeMissed(venue: VenueRecord = {}) {
  const [id, missed] = [Number(venue.id), missedOf(venue)];
  if (!missed) return;
  seenOrders.set(id, missed);
  const { stadium } = rootStore;
  // The current venue's own record and its row in the list are read at different times.
  const counts = () =>
    [[stadium.info], stadium.list.data].map((records) => {
      const record = records.find((one) => Number(one.id) === id);
      return record && missedOf(record);
    });
  const seen = counts();
  const isOver = () => {
    const now = counts();
    return now.every((count) => count === undefined) || now.some((count, at) => count! < seen[at]!);
  };
  when(isOver, () => seenOrders.delete(id));
}

/** What the order bubble says: the new ones count more than the missed ones. */
export function orderTipOf(venue: VenueRecord): string | undefined {
  const { id, new_bill_count } = venue;
  if (Number(new_bill_count) > 0) return `您有${new_bill_count}个新订单`;
  const missed = missedOf(venue);
  return missed && missed !== seenOrders.get(Number(id)) ? `您错过${missed}个订单` : undefined;
}
