import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import {
  APPLY_CHECK,
  BILL_TYPE,
  BUSINESS,
  FINACY,
  FINACY_SETTLEMENT,
  FINACY_STADIUM_RECHARGE,
  MARKETING,
  MARKETING_AI_ONLINE_PICTRUE,
  SYS_TYPE,
  WORK_ORDER,
} from 'kovan-util/constants';
import { quietly } from 'kovan-util/failure';
import { workOrderApi } from '../../feedback/workOrderApi';
import { afterOrderNews } from '../../orders/changes';
import { settlementService } from '../../orders/settlementService';
import { venueOfSale } from '../../orders/venueOfSale';
import { atVenue } from '../../venue/switchVenue';
import { refreshDetailList } from '../events';
import { showSettlement } from '../subjects';
import { notifyApplyCheck } from './applyCheck';
import { type NotificationMessage, recordOf } from './notification';
import { type Action, closeIntro, count } from './steps';

/** Messages number the kinds of orders in their own way; this one is an order of the restringing service. */
const bindOrder = 9;

const gateWarnning: Action = async ({ business_data }, opened) => {
  const { video } = rootStore;
  const venueId = Number(recordOf(business_data).stadium_id) || currentScope().venue;
  if (!opened) video.showAlarmAlert(venueId);
  else if (await atVenue(venueId)) video.launchEntryView(true);
  else return;
  closeIntro();
};

const notifySystem: Action = async (message, opened) => {
  if (message.business_type === 'ai_gate') return gateWarnning(message, opened);
  if (!opened) return;
  if (message.business_type === 'admin_app_push' && currentScope().venue) {
    // Each venue has a list of its own, also one at which nobody works yet.
    const { stadium_id: stadiumId } = recordOf(message.business_data);
    if (!(await atVenue(stadiumId))) return;
    // The list may be open already, without this notice.
    refreshDetailList();
    rootStore.nav.open('NoticeMessageList', { title: '系统消息', list_type: 1, stadiumId });
  }
  closeIntro();
};

const notifyWorkOrder: Action = async ({ extra }) => {
  const answer =
    extra?.subject_id && (await quietly(inScope(workOrderApi.getWorkOrderInfo(extra.subject_id))));
  if (!answer?.data) return;
  closeIntro();
  rootStore.nav.open('FeedbackDetail', { item: answer.data });
};

const openBill = (id: number, params?: object) =>
  rootStore.nav.guard('BillDetail', undefined, rootStore.billCustom.billDetail(id, params));

const notifyBill: Action = async ({ extra }) => {
  if (!extra?.bill_id) return;
  const { bill_id, bill_type, stadium_id } = extra;
  if (!(await atVenue(stadium_id))) return;
  if (bill_type === bindOrder)
    rootStore.nav.open('BindDetailPage', { stadiumId: Number(stadium_id), billId: Number(bill_id) });
  else openBill(bill_id, { stadium_id });
  closeIntro();
};

const notifyFinacy: Action = async ({ msg_sub_type, extra }) => {
  if (msg_sub_type === FINACY_STADIUM_RECHARGE && extra?.id && (await atVenue(await venueOfSale(extra.id))))
    openBill(extra.id, { is_old: 1 });
  if (msg_sub_type === FINACY_SETTLEMENT && extra?.settlement_record_id)
    await showSettlement(
      (await inScope(settlementService.getSettlementInfo(extra.settlement_record_id))).data,
    );
};

const notifyMarketing: Action = async ({ msg_sub_type, extra }) => {
  if (msg_sub_type === MARKETING_AI_ONLINE_PICTRUE && extra?.url)
    await rootStore.stadiumOnlineDowncount.checkIsOnlineByPush({
      url: extra.url,
      rest_days: extra.rest_days,
    });
};

const notifyBusiness: Action = () => rootStore.stadiumManager.fetchStadiumManagerInfo(false);

/** Orders and money show in lists and on the home too. */
const countMoney = () => {
  count();
  afterOrderNews();
};

const counted =
  (action: Action, tell: () => void = count): Action =>
  (message, opened) => {
    tell();
    return action(message, opened);
  };

const kinds: Record<number, { tapped: Action; arrived?: Action }> = {
  [SYS_TYPE]: { tapped: counted(notifySystem), arrived: counted(notifySystem) },
  [WORK_ORDER]: { tapped: notifyWorkOrder },
  [BILL_TYPE]: { tapped: counted(notifyBill, countMoney), arrived: countMoney },
  [FINACY]: { tapped: counted(notifyFinacy, countMoney), arrived: countMoney },
  [BUSINESS]: { tapped: counted(notifyBusiness), arrived: count },
  [MARKETING]: { tapped: counted(notifyMarketing), arrived: count },
  [APPLY_CHECK]: { tapped: notifyApplyCheck, arrived: notifyApplyCheck },
};

/** A message names its kind, never a screen. */
export async function route(message: NotificationMessage, opened: boolean) {
  const action = kinds[Number(message.msg_type)]?.[opened ? 'tapped' : 'arrived'];
  await action?.({ ...message, extra: recordOf(message.extra) }, opened);
}
