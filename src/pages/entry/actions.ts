import { isListed } from 'kovan-stadium/venue/complete';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { quietly } from 'kovan-util/failure';
import { enter } from '@/components/entry';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { applyService } from '@/stores/apply/applyService';
import { openApplication } from '@/stores/apply/openApplication';
import { stagePages } from '@/stores/core/enter';
import { openHome, takeOver } from '@/stores/venue/switchVenue';
import { approved, hasPapers, isTakenOff, refused, statusOf, underReview } from './state';

/** Tells the servers what the manager did. Screens that open from here log in the same way, behind their prefix. */
export const loggerOf =
  (stadium_id = 0, prefix: string[] = [], own: object = {}) =>
  (path: string[], more: object = {}) =>
    log({ path: [...prefix, ...path], stadium_id, ...own, ...more });

const idOf = (venue?: VenueRecord) => Number(venue?.id) || 0;

/** Begins a venue, or goes on with the one that was begun. `notice_key` tells what led here. */
function createVenue(venue?: VenueRecord, notice_key = '') {
  const { applyController: apply, nav } = rootStore;
  const path = ['进入创建场馆'];
  loggerOf(idOf(venue))(path, { notice_key });
  const open = async () => {
    await whileHere(apply.getStadiumInfo({ is_create: 1 }));
    nav.navigate('CreateStadiumPage', { actionLog: loggerOf(apply.getStadiumId(), path, { notice_key }) });
  };
  quietly(apply.fetchWith('createVenue', open).catch(apply.rejectWith));
}

async function askToCreate(title: string, venue: VenueRecord | undefined, notice_key: string) {
  if (await confirm({ title, confirmText: '创建场馆' })) createVenue(venue, notice_key);
}

/** For somebody who hasn't created the venue yet that the robots are for. */
export const applyWithoutVenue = (venue?: VenueRecord) =>
  askToCreate(
    '尚未创建场馆，\n无法申请「安装AI机器人」，\n快去创建场馆吧～',
    venue,
    '来自点击“申请[安装AI机器人]”',
  );

const ownHome = { to: 'WechatStadiumManagePage' } as const;

/** The home of a venue that players find already. Some have been taken off. */
export async function openVenue(venue: VenueRecord) {
  const path = ['查看上线馆首页(去看看)'];
  const { alertOther } = rootStore;
  loggerOf(venue.id)(path);
  const asksForHelp =
    isTakenOff(venue) &&
    (await confirm({
      title: '您的场馆已下线，球友无法订场！',
      contentText: '球友端App已不显示您的场馆，\n球友也无法在网上搜索到您的场馆，\n场馆再次上线请联系客服！',
      contentColor: 'danger',
      cancelText: '知道了',
      confirmText: '联系客服',
    }));
  if (asksForHelp) CompositeDialogs.tapContactCustomerService({ alert: alertOther });
  else if (await takeOver(venue)) enter({ ...ownHome, params: { actionLog: loggerOf(venue.id, path) } });
}

/** Where the review stands is asked anew: it may have moved on since the home was loaded. */
function showReview(venue: VenueRecord) {
  const { applyController: apply, nav, stadium } = rootStore;
  const stadiumId = idOf(venue);
  const ask = async () => {
    const { data } = await whileHere(applyService.getApplyStage(stadiumId));
    nav.navigate(stagePages[Number(data)] ?? 'ApplySucceedPage', {
      stadiumId,
      hasQualification: hasPapers(venue),
      submitData: apply.submitLogs.get(stadiumId),
    });
  };
  quietly(stadium.fetchWith('stadium/check-apply-stage', ask).catch(stadium.rejectWith));
}

/** What the main button does. */
export function goOn(venue?: VenueRecord) {
  const { applyController: apply } = rootStore;
  const status = statusOf(venue);
  if (!venue || (!status && !isListed(venue))) return createVenue(venue);
  if (status === underReview) return showReview(venue);
  if (status === approved) return openHome(venue);
  if (status === refused) return openApplication(venue.id);
  loggerOf(venue.id)(['安装AI机器人', '点击申请「安装AI机器人」']);
  openApplication(venue.id, apply.whichPageShouldJump, { actionLog: loggerOf(venue.id, ['安装AI机器人']) });
}

const modules = { to: 'WechatStadiumModulesPage' } as const;

const introduceSystem = () =>
  confirm({ title: '您即将进入\n羽毛球馆专用经营管理系统！', confirmText: '好的' });

/** The system with which a venue is run that has no robots. Who hasn't paid for it yet is told what it is. */
export async function switchSystem(venue?: VenueRecord) {
  if (!venue || !isListed(venue)) {
    const title = '尚未创建场馆，\n无法使用经营管理系统，\n快去创建场馆吧～';
    if (await introduceSystem()) askToCreate(title, venue, '来自点击切换场馆');
    return;
  }
  if (!(await takeOver(venue))) return;
  if (rootStore.stadium.isUnRechargedStadiumManage && !(await introduceSystem())) return;
  const path = ['切换到经营管理系统'];
  enter({ ...modules, path, params: { actionLog: loggerOf(idOf(venue), path) } });
}
