import type { AskOptions } from 'kovan-state/AlertBase';
import { confirm, sendChange } from 'kovan-state/alerts';
import type { Change } from 'kovan-state/change';
import { rootStore } from 'kovan-state/rootStore';
import { forUser } from 'kovan-state/scope';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
import { type BindOrder, bindEvents, wireBindService } from '@/stores/restringing/wireBindService';

/** Orders that are shown may have moved on. */
const tellLists = () => eventBus.emit(bindEvents.orders);

interface Action extends Pick<Change<unknown>, 'send' | 'after' | 'done' | 'once'> {
  question: AskOptions;
}

async function run({ question, after, ...change }: Action) {
  if (!(await confirm(question))) return;
  let isDone = false;
  await quietly(
    sendChange('restringing.order', {
      ...change,
      after(reply) {
        isDone = true;
        return after?.(reply);
      },
      // Unless it was done the lists may be behind.
      reload: () => isDone || tellLists(),
    }),
  );
}

const usual = { title: '确认执行该操作?' };

/** Only the servers move an order on. Where they can't be asked it may have moved: its old card would act again. */
async function lookAgain({ id, bind_status }: BindOrder) {
  const reply = await quietly(forUser(wireBindService.getBillDetail(id)));
  if (Number(reply?.data?.bind_status) !== Number(bind_status)) tellLists();
}

/** What the venue does with an order. */
export const orderActions = {
  contact: ({ id, user_mobile }: BindOrder) => rootStore.stadiumCUser.dialPhoneWithBillId(id, user_mobile),

  openDoor(order: BindOrder) {
    const { id, sale_number, bind_status } = order;
    return run({
      question: { ...usual, contentText: sale_number && `柜门${sale_number}` },
      send: () => wireBindService.postDoorOpen(id),
      done: '门已打开',
      after: () => Number(bind_status) === 2 && lookAgain(order),
      // An order that has moved on opens its door for another reason.
      once: { of: `racket's door ${id} ${bind_status}`, act: '开门', records: '柜门' },
    });
  },

  /** `isAlone`: on the page of that order, which stays as it is until the servers have moved the order on. */
  notify(order: BindOrder, isAlone?: boolean) {
    return run({
      question: { ...usual, contentText: order.username && `通知${order.username}取拍` },
      send: () => wireBindService.postNoticePlayer(order.id),
      done: '通知成功',
      after: () => Number(order.bind_status) === 3 && (isAlone ? lookAgain(order) : tellLists()),
    });
  },

  end({ id }: BindOrder) {
    return run({
      question: {
        title: '确认要强制结束订单？',
        contentText: '结束订单后，绑线柜将被释放，球友将无法进行取拍，请与球友确认好后续取拍服务！',
        cancelText: '再想想',
        confirmText: '确认结束',
        danger: true,
      },
      send: () => wireBindService.postEndBill(id),
      after: tellLists,
    });
  },
};

export type OrderAction = keyof typeof orderActions;
