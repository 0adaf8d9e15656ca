import type { AskOptions } from 'kovan-state/AlertBase';
import { rootStore } from 'kovan-state/rootStore';
import type { ReactNode } from 'react';
import type { Next, ReadyDialogs } from './types';

const sharedFee = {
  title: '确认允许拼场',
  contentText: '您已允许拼场，请选择您想要收取的拼场费用：',
  cancelText: '不允许',
  confirmText: '确认',
};

/** Dialogs about bookings, orders and the search for a playing partner. */
export const bookingDialogs = {
  tapTelBooking: (next?: Next) => ({
    title: '是否立即拨打场馆电话？',
    confirmText: '立即拨打',
    callback: next,
  }),
  tapRealname: (next?: Next) => ({
    isAlert: true,
    title: '实名认证',
    contentText: '您选订的是午夜场，为了保障\n您的人生安全，需要实名认证，\n谢谢配合！',
    alertText: '去认证',
    callback: () => rootStore.nav.navigate('Realname', { goNext: next }),
  }),
  tapPinFeeSelect: (component: ReactNode) => ({
    ...sharedFee,
    component,
    callback() {
      rootStore.cart?.selectPinByDefaultRate();
      rootStore.alert.tapCartPay();
    },
    cancelCallback() {
      rootStore.cart?.togglePin();
      rootStore.alert.tapCartPay();
    },
  }),
  tapCancelBill: (component: ReactNode) => ({ ...sharedFee, component }),
  tapBillCancel: (next?: Next) => ({
    title: '您确定要取消订单？',
    confirmText: '确认',
    danger: true,
    callback: next,
  }),
  tapSinglePlayNotMatch: (next?: Next) => ({
    isAlert: true,
    contentText:
      'Kiko已接到你的指令，正在努力\n寻找球友的踪迹，找到了会第一\n时间通知您，也可在首页Kiko机\n器人查看最新状态。',
    alertText: '我知道了',
    callback: () => rootStore.nav.navigate('HomeTab', { callback: next }),
  }),
  tapSinglePlayMatch: (payNext?: Next, message = '', cancelNext?: Next): AskOptions => ({
    contentText: message,
    cancelText: '取消订单',
    confirmText: '确认付款',
    callback: payNext,
    cancelCallback: () =>
      rootStore.alertRepeat.tapConfirmBase({
        title: '确认取消？',
        danger: true,
        confirmText: '确认',
        callback: cancelNext,
      }),
  }),
  tapCancelSinglePlay: (next?: Next) => ({
    title: '确认取消吗？',
    contentText: 'Kiko正在努力为你寻找一起打球\n的球友，确认要取消寻找吗？',
    confirmText: '确认',
    callback: next,
  }),
  tapScanlSinglePlay: (component: ReactNode, cancelNext?: Next): AskOptions => ({
    contentText: 'Kiko已接到你的指令，正在努力\n寻找球友的踪迹…',
    component,
    cancelText: '取消订单',
    confirmText: '继续等待',
    cancelCallback: () => rootStore.alertRepeat.tapCancelSinglePlay(cancelNext),
  }),
} satisfies ReadyDialogs;
