import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';

assembleStores();
const { chatGather, nav, stadiumManager } = rootStore;

test('each tap reloads the list in the next order, and one key at a time counts', () => {
  const list = { onRefresh: jest.fn(), onHeaderRefresh: jest.fn() };
  chatGather.setRef(list);
  const taps = ['Active', 'Active', 'StartTime', 'StartTime', 'StartTime', 'BillTime', 'BillTime'] as const;
  const codes = taps.map((key) => {
    chatGather[`toggle${key}`]();
    return chatGather.order_type;
  });
  expect(codes).toEqual([6, 5, 4, 3, '', 2, 1]);
  expect(list.onHeaderRefresh).toHaveBeenCalledTimes(taps.length);
});

test("an order's room opens for the manager, without the sign-in token", () => {
  const open = jest.spyOn(nav, 'navigate').mockImplementation(() => {});
  stadiumManager.setInfo({ user_id: 7 });
  stadiumManager.token = 'secret';
  const tap = chatGather.goChat(42);
  expect(open).not.toHaveBeenCalled();
  tap();
  const chatParams = { userId: '7', orderId: '42', enableInvite: false, platform: 'b' };
  expect(open).toHaveBeenCalledWith('Chat', { chatParams });
});
