import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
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
import { ignoreFailure } from 'kovan-util/failure';
import { workOrderApi } from '../../feedback/workOrderApi';
import { afterRemoteOrderChange } from '../../orders/changes';
import { settlementService } from '../../orders/settlementService';
import { venueOfSale } from '../../orders/venueOfSale';
import { switchToVenue } from '../../venue/switchVenue';
import { refreshDetailList } from '../events';
import { showSettlement } from '../subjects';
import { notifyApplyCheck } from './applyCheck';
import { type NotificationMessage, toObject } from './notification';
import { type Action, closeIntro, updateUnreadCount } from './steps';

/** `bill_type` of a restringing order. Push messages have their own codes for the types of orders. */
const restringingOrder = 9;

const gateWarnning: Action = async ({ business_data }, opened) => {
  const { video } = rootStore;
  const venueId = Number(toObject(business_data).stadium_id) || currentScope().venue;
  if (!opened) video.showAlarmAlert(venueId);
  else if (await switchToVenue(venueId)) video.launchEntryView(true);
  else return;
  closeIntro();
};

const notifySystem: Action = async (message, opened) => {
  if (message.business_type === 'ai_gate') return gateWarnning(message, opened);
  if (!opened) return;
  if (message.business_type === 'admin_app_push' && currentScope().venue) {
    // Switch to the venue of the notice: each venue has its own list of notices, even one that isn't in
    // operation yet.
    const { stadium_id: stadiumId } = toObject(message.business_data);
    if (!(await switchToVenue(stadiumId))) return;
    // Reload the list in case it is already open, without this notice.
    refreshDetailList();
    rootStore.nav.open('NoticeMessageList', { title: '系统消息', list_type: 1, stadiumId });
  }
  closeIntro();
};

const notifyWorkOrder: Action = async ({ extra }) => {
  const response =
    extra?.subject_id && (await ignoreFailure(ifSameVenue(workOrderApi.getWorkOrderInfo(extra.subject_id))));
  if (!response?.data) return;
  closeIntro();
  rootStore.nav.open('FeedbackDetail', { item: response.data });
};

const openBill = (id: number, params?: object) =>
  rootStore.nav.guard('BillDetail', undefined, rootStore.billCustom.billDetail(id, params));

const notifyBill: Action = async ({ extra }) => {
  if (!extra?.bill_id) return;
  const { bill_id, bill_type, stadium_id } = extra;
  if (!(await switchToVenue(stadium_id))) return;
  if (bill_type === restringingOrder)
    rootStore.nav.open('BindDetailPage', { stadiumId: Number(stadium_id), billId: Number(bill_id) });
  else openBill(bill_id, { stadium_id });
  closeIntro();
};

const notifyFinacy: Action = async ({ msg_sub_type, extra }) => {
  if (
    msg_sub_type === FINACY_STADIUM_RECHARGE &&
    extra?.id &&
    (await switchToVenue(await venueOfSale(extra.id)))
  )
    openBill(extra.id, { is_old: 1 });
  if (msg_sub_type === FINACY_SETTLEMENT && extra?.settlement_record_id)
    await showSettlement(
      (await ifSameVenue(settlementService.getSettlementInfo(extra.settlement_record_id))).data,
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

/** Updates the unread count, and everything that shows orders or money. */
const countAndReload = () => {
  updateUnreadCount();
  afterRemoteOrderChange();
};

const withCount =
  (action: Action, updateCount: () => void = updateUnreadCount): Action =>
  (message, opened) => {
    updateCount();
    return action(message, opened);
  };

const actionsByType: Record<number, { tapped: Action; arrived?: Action }> = {
  [SYS_TYPE]: { tapped: withCount(notifySystem), arrived: withCount(notifySystem) },
  [WORK_ORDER]: { tapped: notifyWorkOrder },
  [BILL_TYPE]: { tapped: withCount(notifyBill, countAndReload), arrived: countAndReload },
  [FINACY]: { tapped: withCount(notifyFinacy, countAndReload), arrived: countAndReload },
  [BUSINESS]: { tapped: withCount(notifyBusiness), arrived: updateUnreadCount },
  [MARKETING]: { tapped: withCount(notifyMarketing), arrived: updateUnreadCount },
  [APPLY_CHECK]: { tapped: notifyApplyCheck, arrived: notifyApplyCheck },
};

/**
 * Runs the action for this type of push message. The action decides which screen opens; messages never name
 * one.
 */
export async function route(message: NotificationMessage, opened: boolean) {
  const action = actionsByType[Number(message.msg_type)]?.[opened ? 'tapped' : 'arrived'];
  await action?.({ ...message, extra: toObject(message.extra) }, opened);
}
