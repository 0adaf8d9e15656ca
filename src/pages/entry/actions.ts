import { isListed } from 'kovan-stadium/venue/complete';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { ignoreFailure } from 'kovan-util/failure';
import { openEntry } from '@/components/entry';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { applyService } from '@/stores/apply/applyService';
import { openApplication } from '@/stores/apply/openApplication';
import { stagePages } from '@/stores/core/enter';
import { openHome, switchInPlace } from '@/stores/venue/switchVenue';
import { approved, hasDocuments, isTakenOffline, rejected, statusOf, underReview } from './state';

/**
 * Returns a function that logs what the manager did. `prefix` is the path of actions that led to the current
 * screen.
 */
export const loggerOf =
  (stadium_id = 0, prefix: string[] = [], sharedFields: object = {}) =>
  (path: string[], more: object = {}) =>
    log({ path: [...prefix, ...path], stadium_id, ...sharedFields, ...more });

const idOf = (venue?: VenueRecord) => Number(venue?.id) || 0;

/**
 * Starts creating a venue, or resumes one already started. `notice_key` tells the action log where the
 * manager came from.
 */
function createVenue(venue?: VenueRecord, notice_key = '') {
  const { applyController: apply, nav } = rootStore;
  const path = ['进入创建场馆'];
  loggerOf(idOf(venue))(path, { notice_key });
  const open = async () => {
    await ifSameScreen(apply.getStadiumInfo({ is_create: 1 }));
    nav.navigate('CreateStadiumPage', { actionLog: loggerOf(apply.getStadiumId(), path, { notice_key }) });
  };
  ignoreFailure(apply.fetchWith('createVenue', open).catch(apply.rejectWith));
}

async function askToCreate(title: string, venue: VenueRecord | undefined, notice_key: string) {
  if (await confirm({ title, confirmText: '创建场馆' })) createVenue(venue, notice_key);
}

/**
 * Tells the manager that they can't apply for robots before they have created a venue, and offers to create
 * it.
 */
export const applyWithoutVenue = (venue?: VenueRecord) =>
  askToCreate(
    '尚未创建场馆，\n无法申请「安装AI机器人」，\n快去创建场馆吧～',
    venue,
    '来自点击“申请[安装AI机器人]”',
  );

const venueHomeEntry = { to: 'WechatStadiumManagePage' } as const;

/**
 * Opens the venue's home screen. If the venue has been taken offline, says so first and offers to contact
 * customer service instead.
 */
export async function openVenue(venue: VenueRecord) {
  const path = ['查看上线馆首页(去看看)'];
  const { alertOther } = rootStore;
  loggerOf(venue.id)(path);
  const asksForHelp =
    isTakenOffline(venue) &&
    (await confirm({
      title: '您的场馆已下线，球友无法订场！',
      contentText: '球友端App已不显示您的场馆，\n球友也无法在网上搜索到您的场馆，\n场馆再次上线请联系客服！',
      contentColor: 'danger',
      cancelText: '知道了',
      confirmText: '联系客服',
    }));
  if (asksForHelp) CompositeDialogs.tapContactCustomerService({ alert: alertOther });
  else if (await switchInPlace(venue))
    openEntry({ ...venueHomeEntry, params: { actionLog: loggerOf(venue.id, path) } });
}

/**
 * Opens the page for the current stage in the review of the venue's application. Requests the stage first,
 * because it may have changed since the home screen loaded.
 */
function showReview(venue: VenueRecord) {
  const { applyController: apply, nav, stadium } = rootStore;
  const stadiumId = idOf(venue);
  const openStagePage = async () => {
    const { data } = await ifSameScreen(applyService.getApplyStage(stadiumId));
    nav.navigate(stagePages[Number(data)] ?? 'ApplySucceedPage', {
      stadiumId,
      hasQualification: hasDocuments(venue),
      submitData: apply.submitLogs.get(stadiumId),
    });
  };
  ignoreFailure(stadium.fetchWith('stadium/check-apply-stage', openStagePage).catch(stadium.rejectWith));
}

/** Runs the action that `mainButtonText` describes. */
export function runMainAction(venue?: VenueRecord) {
  const { applyController: apply } = rootStore;
  const status = statusOf(venue);
  if (!venue || (!status && !isListed(venue))) return createVenue(venue);
  if (status === underReview) return showReview(venue);
  if (status === approved) return openHome(venue);
  if (status === rejected) return openApplication(venue.id);
  loggerOf(venue.id)(['安装AI机器人', '点击申请「安装AI机器人」']);
  openApplication(venue.id, apply.whichPageShouldJump, { actionLog: loggerOf(venue.id, ['安装AI机器人']) });
}

const modulesEntry = { to: 'WechatStadiumModulesPage' } as const;

const introduceSystem = () =>
  confirm({ title: '您即将进入\n羽毛球馆专用经营管理系统！', confirmText: '好的' });

/**
 * Opens the management system for venues without robots. Introduces it first if the venue hasn't paid for it
 * yet.
 */
export async function switchSystem(venue?: VenueRecord) {
  if (!venue || !isListed(venue)) {
    const title = '尚未创建场馆，\n无法使用经营管理系统，\n快去创建场馆吧～';
    if (await introduceSystem()) askToCreate(title, venue, '来自点击切换场馆');
    return;
  }
  if (!(await switchInPlace(venue))) return;
  if (rootStore.stadium.isUnRechargedStadiumManage && !(await introduceSystem())) return;
  const path = ['切换到经营管理系统'];
  openEntry({ ...modulesEntry, path, params: { actionLog: loggerOf(idOf(venue), path) } });
}
