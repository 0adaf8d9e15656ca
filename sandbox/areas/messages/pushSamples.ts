import { equipmentOf } from '../../data/equipment';
import { salesOf } from '../../data/ledger';
import { ordersOf } from '../../data/orders';
import { leaveRacket } from '../../data/restringing';
import type { World } from '../../world';
import { answeredWorkOrder } from '../feedback';
import { settlementsOf } from '../orders/settlements';

interface Sample {
  /** Sent with the message. */
  payload: Record<string, unknown>;
  /** Loaded by the app afterwards. */
  stored?: { msg_sub_type?: number; extra?: object };
}

type MakeSample = (stadium_id: number, world: World) => Sample;

const event =
  (msg_type: number, business_type: string, business_status = 1): MakeSample =>
  (stadium_id) => ({
    payload: {
      msg_type,
      business_type,
      business_status: String(business_status),
      // `id` belongs to a record about the event. For an application, the servers may send its id or the venue's;
      // the sandbox sends the venue's.
      business_data: JSON.stringify({
        id: business_type.startsWith('apply') ? stadium_id : 9001,
        stadium_id,
      }),
    },
  });

const notice =
  (
    msg_type: number,
    msg_sub_type: number,
    extraOf: (stadium_id: number, world: World) => object,
  ): MakeSample =>
  (stadium_id, world) => ({
    payload: { msg_type },
    stored: { msg_sub_type, extra: extraOf(stadium_id, world) },
  });

const idIn = (rows: { id: number; stadium_id: number }[], venue: number) =>
  rows.find(({ stadium_id }) => stadium_id === venue)?.id;

/** A sample of each kind of message that the platform pushes, by title. */
export const pushSamples = {
  系统消息: event(1, 'admin_app_push'),
  门禁报警: ((stadium_id, world) => {
    equipmentOf(world).alarm = true;
    return event(1, 'ai_gate')(stadium_id, world);
  }) satisfies MakeSample,
  工单回复: notice(2, 1, (_, world) => ({ subject_id: answeredWorkOrder(world).id })),
  新订单: notice(3, 1, (stadium_id, world) => ({
    stadium_id,
    bill_type: 1,
    bill_id: idIn(ordersOf(world), stadium_id),
  })),
  穿线订单: notice(3, 1, (stadium_id, world) => ({
    stadium_id,
    bill_type: 9,
    bill_id: leaveRacket(world, stadium_id).id,
  })),
  平台余额充值: notice(4, 1, () => ({})),
  会员卡充值: notice(4, 2, (venue, world) => ({ id: idIn(salesOf(world), venue) })),
  结算完成: notice(4, 3, (venue, world) => ({ settlement_record_id: idIn(settlementsOf(world), venue) })),
  业务通知: notice(5, 1, () => ({})),
  上线倒计时: notice(6, 3, () => ({ url: '/2025/10/08/hall.jpg', rest_days: 3 })),
  入驻审核通过: event(7, 'apply'),
  入驻审核未通过: event(7, 'apply', 0),
  安装申请通过: event(7, 'apply_install'),
  可以升级AI馆: event(7, 'allow_ai_upgrade'),
  升级进度更新: event(7, 'invest_cooperation3'),
  签约视频审核: event(7, 'invest_cooperation11'),
  升级勘测结果: event(7, 'invest_cooperation5'),
  升级进入下一步: event(7, 'invest_cooperation9'),
  升级完成: event(7, 'invest_cooperation13'),
  放弃免费升级: ((stadium_id, world) => {
    Object.assign(world.venue(stadium_id)!, { give_up_status: -1 });
    return event(7, 'give_up_upgrade')(stadium_id, world);
  }) satisfies MakeSample,
};

export type SampleName = keyof typeof pushSamples;
