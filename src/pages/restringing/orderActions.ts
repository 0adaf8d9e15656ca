import type { AskOptions } from 'kovan-state/AlertBase';
import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { forUser } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
import { type BindOrder, bindEvents, wireBindService } from '@/stores/restringing/wireBindService';

/** Orders that are shown may have moved on. */
const tellLists = () => eventBus.emit(bindEvents.orders);

/** Asks, acts, and tells a failure. Answers whether it was done. */
async function run(question: AskOptions, send: () => Promise<unknown>, done = ''): Promise<boolean> {
  if (!(await confirm(question))) return false;
  const { alert } = rootStore;
  try {
    await alert.fetchWith('wireBind', () => forUser(send()));
  } catch (cause) {
    // What has had no answer may have been done.
    if (!isRefusal(cause)) tellLists();
    alert.rejectWith(cause);
    return false;
  }
  alert.toastSuccess(done);
  return true;
}

const usual = { title: '确认执行该操作?' };

/** Only the servers move an order on. */
async function lookAgain({ id, bind_status }: BindOrder) {
  const reply = await quietly(forUser(wireBindService.getBillDetail(id)));
  if (reply?.data && Number(reply.data.bind_status) !== Number(bind_status)) tellLists();
}

/** What the venue does with an order. */
export const orderActions = {
  contact: ({ id, user_mobile }: BindOrder) => rootStore.stadiumCUser.dialPhoneWithBillId(id, user_mobile),

  async openDoor(order: BindOrder) {
    const { id, sale_number } = order;
    const question = { ...usual, contentText: sale_number && `柜门${sale_number}` };
    const isDone = await run(question, () => wireBindService.postDoorOpen(id), '门已打开');
    if (isDone && Number(order.bind_status) === 2) await lookAgain(order);
  },

  /** `isAlone`: on the page of that order, which stays as it is until the servers have moved the order on. */
  async notify(order: BindOrder, isAlone?: boolean) {
    const isDone = await run(usual, () => wireBindService.postNoticePlayer(order.id), '通知成功');
    if (isDone && Number(order.bind_status) === 3) await (isAlone ? lookAgain(order) : tellLists());
  },

  async end({ id }: BindOrder) {
    const question = {
      title: '确认要强制结束订单？',
      contentText: '结束订单后，绑线柜将被释放，球友将无法进行取拍，请与球友确认好后续取拍服务！',
      cancelText: '再想想',
      confirmText: '确认结束',
      danger: true,
    };
    if (await run(question, () => wireBindService.postEndBill(id))) tellLists();
  },
};

export type OrderAction = keyof typeof orderActions;
