import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { currentToast, signInAs, useSandbox } from '../../../sandbox/testing';
import { billService } from './billService';
import type { BillRecord } from './types';

const sandbox = useSandbox();
assembleStores();
const { auth, bill, billSearch, billRecharge, billCustom, stadium, nav, picker } = rootStore;

beforeEach(() => {
  setClock('2024-05-13 14:10:00');
  signInAs(sandbox());
  stadium.setInfo({ id: 101 });
  billSearch.resetSearchCondition();
  billRecharge.resetSearchCondition();
});

const order = (bill_status: number, from: string, to: string): BillRecord => ({
  id: 1,
  bill_status,
  valid_time_start: `2024-05-13 ${from}:00`,
  valid_time_end: `2024-05-13 ${to}:00`,
});

test.each([
  ['has not begun', order(1, '14:11', '16:00'), '未开始', true, false],
  ['begins now', order(1, '14:10', '16:00'), '进行中', true, false],
  ['ends now', order(1, '12:00', '14:10'), '已结束', false, false],
  ['is over', order(1, '12:00', '14:00'), '已结束', false, true],
  ['was cancelled', order(3, '12:00', '14:00'), '已取消', false, false],
  ['is invalid', order(2, '12:00', '16:00'), '无效', true, false],
  ['has another status', order(0, '12:00', '16:00'), '', true, false],
])('the status of an order that %s', (_, record, text, isPlaying, isOver) => {
  expect([bill.statusText(record), bill.isPlaying(record), bill.isOver(record)]).toEqual([
    text,
    isPlaying,
    isOver,
  ]);
});

test('the text for the period of an order', () => {
  const evening = order(1, '22:00', '23:30');
  expect(bill.billDateText(evening)).toBe('05月13日 周一 22:00-23:30');
  expect(bill.billDateText({ ...evening, valid_time_end: '2024-05-14 00:00:00' })).toMatch(/22:00-24:00$/);
  expect(bill.billDateText({ ...evening, time_desc: '今晚十点' })).toBe('今晚十点');
  expect([bill.billDateText({ id: 1 }), bill.billDateText()]).toEqual(['', '']);
});

describe('the filters of the order list', () => {
  const list = { onHeaderRefresh: jest.fn() };
  beforeEach(() => {
    list.onHeaderRefresh.mockClear();
    billSearch.setListRef(list);
    billSearch.hide();
  });

  it('open on one tab, switch to another, and close when that tab is tapped again', () => {
    const seen = [1, 2, 2, 2].map((tab) => {
      billSearch.setType(tab)();
      return [billSearch.visible, billSearch.type];
    });
    expect(seen).toEqual([
      [true, 1],
      [true, 2],
      [false, 2],
      [true, 2],
    ]);
  });

  it.each([
    ['all orders', 0, 0, { settle_type: 0, deal_by: 0, is_pay: '', bind_status: -1, channel_code: [] }],
    [
      'orders paid outside the platform',
      -2,
      1,
      { deal_by: 2, is_pay: 1, settle_type: 1, channel_code: ['off_line'] },
    ],
    ['unpaid orders', -1, 0, { deal_by: 0, is_pay: 0, channel_code: ['un_pay'] }],
    [
      'orders for added hours, paid by WeChat',
      4,
      2,
      { deal_by: 1, is_pay: 1, bind_status: 1, channel_code: ['wechat_app'] },
    ],
    ['orders added by hand', 0, 4, { deal_by: 2, settle_type: 4 }],
  ])('select %s', (_, payType, settleType, expected) => {
    billSearch.setPayType(payType)();
    billSearch.setCreateType(settleType)();
    expect(billSearch.params).toMatchObject({ stadium_id: 101, stage: 0, ...expected });
    expect(list.onHeaderRefresh).toHaveBeenCalledTimes(2);
  });

  it('select a range of time that includes today', async () => {
    expect(billSearch.params).not.toHaveProperty('valid_time_start');
    billSearch.setTime(1)();
    expect(list.onHeaderRefresh).not.toHaveBeenCalled();
    expect(billSearch.params).toMatchObject({
      created_time_start: '2024-05-07 00:00:00',
      created_time_end: '2024-05-13 23:59:59',
    });
    expect([billSearch.time_from_text, billSearch.time_to_text]).toEqual([
      '2024.05.07 00:00',
      '2024.05.13 23:59',
    ]);
    const { data } = await billService.getBillList({ ...billSearch.params, pageSize: 500 });
    expect(data.page_list!.some((one: BillRecord) => one.created_time! > '2024-05-13')).toBe(true);
    billSearch.submitCustomDate();
    expect(list.onHeaderRefresh).toHaveBeenCalledTimes(1);
  });

  it('count from the current day, not from the day on which the app started', () => {
    setClock('2024-06-01 00:00:10');
    billSearch.resetCustomDate();
    billSearch.setTime(2)();
    expect(billSearch.params).toMatchObject({
      valid_time_start: '2024-06-01 00:00:00',
      valid_time_end: '2024-07-01 00:00:00',
    });
  });

  it.each([
    ['closed', billSearch.hide, '开场时间'],
    ['closed by its tab', billSearch.setType(0), '开场时间'],
    ['confirmed', billSearch.submitCustomDate, '下单时间'],
    ['closed by another filter', billSearch.setStatus(1), '下单时间'],
  ])('name the period that the list shows after the panel was %s', (_, end, text) => {
    billSearch.initFilters(2);
    billSearch.setType(0)();
    billSearch.setTime(1)();
    end();
    expect([billSearch.visible, billSearch.time_text]).toEqual([false, text]);
  });

  it('accept no start after the end', async () => {
    const pickerSpy = jest.spyOn(picker, 'datetime');
    billSearch.setTime(2)();
    pickerSpy.mockResolvedValueOnce('2024-06-02 08:00' as any);
    await billSearch.pickerFrom();
    expect(currentToast()).toBe('“开始时间”不能大于“结束时间”');
    expect(billSearch.time_from_text).toBe('2024.05.01 00:00');
    pickerSpy.mockResolvedValueOnce('2024-05-02 08:00' as any);
    await billSearch.pickerFrom();
    expect(billSearch.params).toMatchObject({ valid_time_start: '2024-05-02 08:00:00' });
    pickerSpy.mockRestore();
  });

  it('are reset when a list opens, except for the kind of card, which stays until the sign-out', () => {
    for (const choose of [billRecharge.setPayType(4), billRecharge.setCardType(1)]) choose();
    billRecharge.initFilters(1);
    expect(billRecharge).toMatchObject({ pay_type: 0, card_type: 1 });
    billRecharge.resetUser();
    expect(billRecharge.card_type).toBe(0);
  });

  it('show the chosen option, cut to four characters', () => {
    expect([billSearch.time_text, billSearch.pay_type_text]).toEqual(['全部时间', '支付方式']);
    billSearch.setPayType(1)();
    billSearch.setStatus(2)();
    expect([billSearch.pay_type_text, billSearch.status_text]).toEqual(['场馆会员...', '进行中']);
  });

  it('reload the search results once typing pauses', async () => {
    const search = { onHeaderRefresh: jest.fn() };
    billSearch.setRef(search);
    billSearch.refreshWithTimeout();
    billSearch.refreshWithTimeout();
    await delay(230);
    expect(search.onHeaderRefresh).toHaveBeenCalledTimes(1);
  });
});

test('the filters of card sales reload the list and set its parameters', () => {
  const list = { onHeaderRefresh: jest.fn() };
  billRecharge.setListRef(list);
  expect(billRecharge.getParams).toEqual({ stadium_id: 101, channel_code: '', search_key: '' });
  billRecharge.setPayType(4)();
  billRecharge.setCardType(2)();
  billRecharge.submitCustomDate();
  expect(list.onHeaderRefresh).toHaveBeenCalledTimes(3);
  expect(billRecharge.getParams).toEqual({
    stadium_id: 101,
    from_time: '2024-05-01 00:00:00',
    to_time: '2024-06-01 00:00:00',
    channel_code: 'wechat_app',
    search_key: '',
    card_cate: 0,
  });
  expect([billRecharge.time_text, billRecharge.card_type_text]).toEqual(['自定义', '馆长会员...']);
});

describe('a tap on a figure', () => {
  const openSpy = jest.spyOn(nav, 'open').mockImplementation(() => {});
  const pushSpy = jest.spyOn(nav, 'push').mockImplementation(() => {});
  beforeEach(() => {
    openSpy.mockClear();
    pushSpy.mockClear();
  });
  const period = { valid_time_start: '2024-05-01', valid_time_end: '2024-06-01 00:00:00' };
  const mayPeriod = { valid_time_start: '2024-05-01 00:00:00', valid_time_end: '2024-06-01 00:00:00' };

  it.each([
    [
      'the orders of a club in a month',
      billCustom.toBillList('2024-05-01', '2024-06-01', { is_club: 1, bill_type: 7 }, '俱乐部订单'),
      'CustomBill',
      '俱乐部订单',
      { ...mayPeriod, is_club: 1, bill_type: 7, stadium_id: 101, deal_by: 1, is_pay: 0, bind_status: -1 },
    ],
    [
      'an income line',
      billCustom.toBillListOrRecharge({ params: { ...period, stadium_id: 7 }, label: '订场', settle: true }),
      'CustomBill',
      '订场',
      { ...mayPeriod, stadium_id: 7, settle: true },
    ],
    [
      'card sales',
      billCustom.toBillListOrRecharge({
        name: 'vip_card_sale',
        from: '2024-04-01',
        to: '2024-06-01',
        params: { from_time: '2024-05-01' },
      }),
      'RechargeList',
      '会员卡销售订单',
      {
        from_time: '2024-05-01 00:00:00',
        to_time: '2024-06-01 00:00:00',
        is_pay: 2,
        stage: 4,
        un_bill_status: 3,
        un_channel_code: 'stadium_balance',
      },
    ],
    [
      'orders that can be settled',
      billCustom.toList({ params: period }),
      'BillListForEarning',
      '',
      mayPeriod,
    ],
    [
      'orders waiting for settlement',
      billCustom.toListForWaitingSettle({ params: period, key: 'bill', label: '订场（3）' }),
      'BillListForWaitingSettle',
      '订场（3）',
      mayPeriod,
    ],
    [
      'SMS fees',
      billCustom.toListForWaitingSettle({ params: period, key: 'cost_sms' }),
      'SettledAccountDetailForSMSFee',
      '',
      mayPeriod,
    ],
    [
      'settled orders, without the count in the title',
      billCustom.toListForHistorySettle({ params: period, label: '订场（3）' }),
      'BillListForHistorySettle',
      '订场',
      mayPeriod,
    ],
    [
      'a finance line',
      billCustom.toListForFinance({ params: {} }),
      'BillListForFinance',
      '',
      { valid_time_start: '2024-05-13 14:10:00' },
    ],
  ])('opens the right list for %s', (_, tap, route, title, params) => {
    expect(openSpy).not.toHaveBeenCalled();
    tap();
    expect(openSpy).toHaveBeenCalledWith(route, { title, params: expect.objectContaining(params) });
  });

  it('opens no order for staff without the permission', async () => {
    auth.is_master = false;
    await billCustom.billDetail(88)();
    auth.is_master = true;
    expect([currentToast(), pushSpy.mock.calls]).toEqual(['无权限访问', []]);
  });

  it('opens a single order, if there is one', async () => {
    await billCustom.toListForHistorySettle({ params: { id: 88, is_old: 1 } })();
    expect(pushSpy).toHaveBeenCalledWith('BillDetail', { id: 88, is_old: 1, billId: 88 });
    await expect(billCustom.billDetail()()).rejects.toThrow('订单不存在');
    expect(currentToast()).toBe('订单不存在');
    expect(pushSpy).toHaveBeenCalledTimes(1);
  });
});
