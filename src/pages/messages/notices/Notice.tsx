import {
  BILL_TYPE,
  BUSINESS,
  FINACY,
  FINACY_SETTLEMENT,
  FINACY_STADIUM_RECHARGE,
  MARKETING,
  SYS_TYPE,
  WORK_ORDER,
} from 'kovan-util/constants';
import { toJson } from 'kovan-util/tools';
import type { ComponentType } from 'react';
import type { NoticeRecord } from '@/stores/messages/noticeService';
import { BillNoticeItem, RechargeNoticeItem, SettlementNoticeItem } from './money';
import type { NoticeProps } from './NoticeCard';
import { BusinessNoticeItem, MarketingNoticeItem, SystemNoticeItem, WorkOrderNoticeItem } from './news';

/** The component for each type of notice, keyed by "type.subtype" or by the type alone. */
const views: Record<string, ComponentType<NoticeProps>> = {
  [SYS_TYPE]: SystemNoticeItem,
  [WORK_ORDER]: WorkOrderNoticeItem,
  [BILL_TYPE]: BillNoticeItem,
  [FINACY]: SystemNoticeItem,
  [`${FINACY}.${FINACY_STADIUM_RECHARGE}`]: RechargeNoticeItem,
  [`${FINACY}.${FINACY_SETTLEMENT}`]: SettlementNoticeItem,
  [BUSINESS]: BusinessNoticeItem,
  [MARKETING]: MarketingNoticeItem,
};

/** Shows a notice, or nothing if its type isn't in `views`: such notices aren't meant to be read here. */
export function Notice({ message }: { message: NoticeRecord }) {
  const type = Number(message.list_type);
  const View = views[`${type}.${Number(message.msg_sub_type)}`] ?? views[type];
  return View ? <View message={message} extra={toJson(message.extra)} /> : null;
}
