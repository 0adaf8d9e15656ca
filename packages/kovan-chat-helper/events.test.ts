import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { toastClose, toastLoading, toasts } from 'kovan-state/toast';
import { getParams } from 'kovan-util/api';
import { Failure } from 'kovan-util/failure';
import { settings } from 'kovan-util/settings';
import { ordersOf } from '../../sandbox/data/orders';
import { currentToast, settled, useSandbox } from '../../sandbox/testing';
import { chatClient } from './api';
import * as events from './events';
import { clearParams, setParams } from './session';
import { toast } from './toast';

const sandbox = useSandbox();

test('only the screen that opened a chat last is told about changes to it', async () => {
  chatClient.setBaseUrl(settings.environments.正式.chat);
  chatClient.setToken('player-token-1');
  const { id } = ordersOf(sandbox().world)[0]!;
  const [before, members, info] = [jest.fn(), jest.fn(), jest.fn()];
  await events.onRefreshMemberList(id, before);
  const { length } = (await events.onRefreshMemberList(id, members))!;
  events.emitRefreshMemberList();
  await settled();
  expect([length > 0, before.mock.calls.length, members.mock.calls.length]).toEqual([true, 1, 2]);

  await events.onRefreshGroupInfo(id, info);
  events.emitRefreshGroupInfo({ id: 7, manager_forbidden: 1 });
  events.emitRefreshGroupInfo();
  await settled();
  expect(info.mock.calls.map(([record]) => record.id)).toEqual([70_000 + id, 7, 70_000 + id]);
  expect(sandbox().sent('c/talk/group-info')).toHaveLength(2);

  const onEditName = jest.fn();
  events.onReEditSignName({ chatTitleBarRef: { onEditName } });
  events.emitReEditSignName('老陈');
  expect(onEditName).toHaveBeenCalledWith('老陈');

  const [listenerOf7, listenerOf8] = [jest.fn(), jest.fn()];
  events.addRefreshUnReadMessageCountEvent(7, listenerOf7);
  events.addRefreshUnReadMessageCountEvent(8, listenerOf8);
  events.emitRefreshUnReadMessageCountEvent(7);
  expect([listenerOf7.mock.calls.length, listenerOf8.mock.calls.length]).toEqual([1, 0]);
});

test('requests include from_source and the parameters that were set, until they are cleared', () => {
  rootStore.addStore('club', Object.assign(new Base(), { client: 'kovanstadium' }) as any);
  setParams({ user_id: 1 });
  for (const read of [getParams, chatClient.getParams])
    expect(read()).toEqual({ user_id: 1, from_source: 'b' });
  clearParams();
  for (const read of [getParams, chatClient.getParams]) expect(read()).toEqual({});
});

test('a chat cannot close the loading toasts of the app, and its errors show their reason', () => {
  expect([toast.modalLoading('处理中'), toast.modalLoading('再来')]).toEqual([true, false]);
  expect(toasts.loading?.text).toBe('处理中');
  expect([toast.modalLoadingHide(), toast.modalLoadingHide()]).toEqual([true, false]);
  toastLoading('支付中');
  toast.loadingHide();
  expect([toast.modalLoadingHide(), toasts.loading?.text]).toEqual([false, '支付中']);
  toastClose();
  for (const [cause, text] of [
    [new Error('Network Error'), '网络异常，请稍后重试'],
    [new Failure('订单不存在'), '订单不存在'],
    ['没有权限', '没有权限'],
    [null, '没有权限'],
  ] as const) {
    toast.toastFail(cause);
    expect(currentToast()).toBe(text);
  }
});
