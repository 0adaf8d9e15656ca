import type { AskOptions } from 'kovan-state/AlertBase';
import { confirm, sendChange } from 'kovan-state/alerts';
import type { Change } from 'kovan-state/change';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameUser } from 'kovan-state/scope';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { type BindOrder, bindEvents, wireBindService } from '@/stores/restringing/wireBindService';

/** Tells open lists and pages that orders may have changed. */
const refreshOrders = () => eventBus.emit(bindEvents.orders);

interface Action extends Pick<Change<unknown>, 'send' | 'onSuccess' | 'successText' | 'repeatGuard'> {
  question: AskOptions;
}

async function run({ question, onSuccess, ...change }: Action) {
  if (!(await confirm(question))) return;
  let hasSucceeded = false;
  await ignoreFailure(
    sendChange('restringing.order', {
      ...change,
      onSuccess(reply) {
        hasSucceeded = true;
        return onSuccess?.(reply);
      },
      // Refresh the orders only after a failure. After a success, `onSuccess` does so if needed.
      reload: () => hasSucceeded || refreshOrders(),
    }),
  );
}

const defaultQuestion = { title: '确认执行该操作?' };

/**
 * Reloads the lists if the order's state has changed on the servers. Also reloads them if the state can't be
 * loaded, because an outdated card would offer the same action again.
 */
async function refreshIfChanged({ id, bind_status }: BindOrder) {
  const reply = await ignoreFailure(ifSameUser(wireBindService.getBillDetail(id)));
  if (Number(reply?.data?.bind_status) !== Number(bind_status)) refreshOrders();
}

/** The venue's actions on a restringing order. */
export const orderActions = {
  contact: ({ id, user_mobile }: BindOrder) => rootStore.stadiumCUser.dialPhoneWithBillId(id, user_mobile),

  openDoor(order: BindOrder) {
    const { id, sale_number, bind_status } = order;
    return run({
      question: { ...defaultQuestion, contentText: sale_number && `柜门${sale_number}` },
      send: () => wireBindService.postDoorOpen(id),
      successText: '门已打开',
      onSuccess: () => Number(bind_status) === 2 && refreshIfChanged(order),
      // The key contains the order's state: once the state has changed, the door is opened for a different
      // reason, so it isn't a repeat.
      repeatGuard: { key: `racket's door ${id} ${bind_status}`, action: '开门', shownIn: '柜门' },
    });
  },

  /**
   * Tells the player to collect the racket. The first notification changes the order's state, so the lists
   * then reload. On the order's page (`isOrderPage`), `refreshIfChanged` decides whether they need to.
   */
  notify(order: BindOrder, isOrderPage?: boolean) {
    return run({
      question: { ...defaultQuestion, contentText: order.username && `通知${order.username}取拍` },
      send: () => wireBindService.postNoticePlayer(order.id),
      successText: '通知成功',
      onSuccess: () =>
        Number(order.bind_status) === 3 && (isOrderPage ? refreshIfChanged(order) : refreshOrders()),
    });
  },

  end({ id, username, sale_number }: BindOrder) {
    // Name the order: if a new one arrives just before the tap, its buttons appear under the finger.
    const order = [username, sale_number && `柜门${sale_number}`].filter(Boolean).join('\u2002');
    return run({
      question: {
        title: '确认要强制结束订单？',
        contentText:
          `${order}\n结束订单后，绑线柜将被释放，球友将无法进行取拍，请与球友确认好后续取拍服务！`.trim(),
        cancelText: '再想想',
        confirmText: '确认结束',
        danger: true,
      },
      send: () => wireBindService.postEndBill(id),
      onSuccess: refreshOrders,
    });
  },
};

export type OrderAction = keyof typeof orderActions;
