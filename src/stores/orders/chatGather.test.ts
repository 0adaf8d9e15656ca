import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';

assembleStores();
const { chatGather, home, nav, stadiumManager } = rootStore;

test('each tap reloads the list in the next sort order, with only one sort key at a time', () => {
  const list = { onRefresh: jest.fn(), onHeaderRefresh: jest.fn() };
  chatGather.setRef(list);
  const taps = [
    'active',
    'active',
    'start_time',
    'start_time',
    'start_time',
    'bill_time',
    'bill_time',
  ] as const;
  const codes = taps.map((key) => {
    chatGather.toggleCondition(key);
    return chatGather.order_type;
  });
  expect(codes).toEqual([6, 5, 4, 3, '', 2, 1]);
  expect(list.onHeaderRefresh).toHaveBeenCalledTimes(taps.length);
});

test('the chat of an order opens for the manager, without the sign-in token in its parameters', async () => {
  const open = jest.spyOn(nav, 'open').mockImplementation(() => {});
  stadiumManager.setInfo({ user_id: 7 });
  stadiumManager.token = 'secret';
  const tap = chatGather.goChat(42);
  expect(open).not.toHaveBeenCalled();
  await tap();
  const chatParams = { userId: '7', orderId: '42', enableInvite: false, platform: 'b' };
  expect(open).toHaveBeenCalledWith('Chat', { chatParams });
});

test('an order is marked as talked to only once, when its own chat has opened', async () => {
  // The number of orders without a chat expires at midnight.
  setClock('2026-05-13 10:00:00');
  jest.useFakeTimers();
  const rows = [
    { id: 41, is_talk: 1 },
    { id: 42, is_talk: 0 },
  ];
  const list = { list: rows, updateItem: jest.fn(), onRefresh: jest.fn(), onHeaderRefresh: jest.fn() };
  chatGather.setRef(list);
  const openScreen = async (name: string, orderId: string) => {
    nav.topRoute = { key: name, name, params: { chatParams: { orderId } } };
    void chatGather.markTalkedTo(chatGather.openChatOrderId);
    await jest.advanceTimersByTimeAsync(1000);
    return home.getFigure('unspeakCount');
  };
  expect(await openScreen('Chat', '42')).toBeUndefined();
  expect(list.updateItem.mock.calls).toEqual([[1, { id: 42, is_talk: 1 }]]);
  home.unspeakCount = 1;
  expect(await openScreen('BillDetail', '42')).toBe(1);
  expect(await openScreen('Chat', '41')).toBe(1);
  expect(await openScreen('Chat', '42')).toBe(0);
  expect(await openScreen('Chat', '42')).toBe(0);
  expect(list.onHeaderRefresh).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});
