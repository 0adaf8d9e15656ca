import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { getApi } from 'kovan-util/api';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import { openMember } from '@/components/people/openMember';
import { orderEvent } from '@/stores/orders/changes';
import { changeCardBalance } from '../../../../sandbox/data/ledger';
import { memberCards, membersOf } from '../../../../sandbox/data/members';
import {
  currentToast,
  settled,
  showScreens,
  signInAs,
  useSandbox,
  waitUntil,
} from '../../../../sandbox/testing';
import { MemberList } from '../list/MemberList';
import { formatPhoneInput, MemberForm } from './MemberForm';
import { BalanceForm, SpendingForm } from './moneyForms';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium, stadiumCMember } = rootStore;

const zhou = { id: 14001, user_id: 8001 };
const sentParams = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);
const card = (id: number) => memberCards(sandbox().world).find((one) => one.id === id)!;
const errorReply = { code: 400, message: '服务器繁忙' };

beforeEach(() => {
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});

describe('a member', () => {
  it('who loads slowly stops blocking the screen once the manager leaves, and lets another one open', async () => {
    const open = jest.spyOn(rootStore.nav, 'push').mockImplementation();
    const list = { isFocused: () => true } as Navigator;
    showScreens('HomeTab', 'StadiumInfoSettingVip');
    const release = sandbox().holdReplies('stadium-vip/detail-info');
    openMember(list, zhou.id, {});
    await settled();
    expect(toasts.loading?.isBlocking).toBe(true);
    showScreens('HomeTab');
    await settled();
    expect(toasts.loading).toBeNull();
    const other = openMember(list, 14003, {});
    release();
    await other;
    expect(open.mock.calls).toEqual([
      [expect.anything(), expect.objectContaining({ item: stadiumCMember.info })],
    ]);
    expect(stadiumCMember.info.id).toBe(14003);
    open.mockRestore();
  });

  it('who fails to load after the manager has left shows no error, and hides no other loading toast', async () => {
    showScreens('HomeTab', 'StadiumInfoSettingVip');
    const release = sandbox().holdReplies('stadium-vip/detail-info');
    sandbox().reply('stadium-vip/detail-info', errorReply);
    openMember({ isFocused: () => true } as Navigator, zhou.id, {});
    await settled();
    showScreens('HomeTab');
    await settled();
    const releaseSave = sandbox().holdReplies('log/add');
    const saving = ignoreFailure(alert.fetchWith('save', () => getApi('log/add')));
    release();
    await settled();
    expect([currentToast(), toasts.loading?.isBlocking]).toEqual([undefined, true]);
    releaseSave();
    await saving;
  });

  it('keeps the counts from the list when reloaded, and does not pass them on to another member', async () => {
    sandbox().reply('user/extra-info', errorReply);
    stadiumCMember.setInfo({ ...(await stadiumCMember.fetchInfo(zhou.id)), play_count: 4, bill_count: 5 });
    expect(await stadiumCMember.fetchInfo(zhou.id)).toMatchObject({
      name: '周先生',
      play_count: 4,
      bill_count: 5,
    });
    expect(await stadiumCMember.fetchInfo(14003)).toMatchObject({ play_count: 0, latest_bill_time: '' });
    await expect(stadiumCMember.fetchInfo(1)).rejects.toThrow('会员不存在');
    expect([stadiumCMember.info, currentToast()]).toEqual([{}, '会员不存在']);
  });

  it('keeps the counts from the list if the extra record has none', async () => {
    const row = { ...(await stadiumCMember.readMember(zhou.id)), bill_count: 87 };
    sandbox().reply('user/extra-info', { code: 200, data: { monthly_cost: 100, all_cost: 200 } });
    expect(await stadiumCMember.readMember(zhou.id, row)).toMatchObject({
      bill_count: 87,
      monthly_cost: 100,
    });
  });

  it('has no last booking once the only one was cancelled', async () => {
    const before = await stadiumCMember.readMember(zhou.id);
    expect(before.latest_bill_time).toBeTruthy();
    sandbox().reply('user/extra-info', { code: 200, data: { play_count: 0, latest_bill_time: null } });
    expect(await stadiumCMember.readMember(zhou.id, before)).toMatchObject({
      bill_count: 0,
      latest_bill_time: '',
    });
  });

  it.each([
    ['139-1001-00012', '139 1001 0001'],
    ['+86 13910010001', '139 1001 0001'],
    ['0755-2345 67890', '075523456789'],
    ['010 6478', '0106478'],
  ])('gets the typed phone number %s formatted as %s', (typed, shown) =>
    expect(formatPhoneInput(typed)).toBe(shown),
  );

  it('is added once on a double tap, and stays in the form if rejected', async () => {
    const form = new MemberForm();
    form.data = { vip_name: '前台', mobile: '139 1001 0001', description: '' };
    await expect(form.save(true)).rejects.toThrow();
    expect([currentToast(), form.data.vip_name, form.add_count]).toEqual(['该手机号已是场馆会员', '前台', 0]);
    form.setAttr('mobile')('075523456789');
    await Promise.allSettled([form.save(true), form.save(true)]);
    expect(sentParams('stadium-vip/add-info').slice(1)).toMatchObject([
      {
        id: '0',
        stadium_id: '101',
        user_type: '1',
        mobile: '075523456789',
        balance: '0',
        valid_time_end: '',
      },
    ]);
    expect([form.isChanged, form.add_count]).toEqual([false, 1]);
  });

  it('who is deleted triggers a reload of the orders on screen', async () => {
    const reload = jest.fn();
    const stop = eventBus.on(orderEvent, reload);
    await new MemberForm(await stadiumCMember.readMember(14013)).remove();
    await settled();
    stop();
    expect(reload).toHaveBeenCalled();
  });

  it('has to be confirmed again if someone else has changed them meanwhile', async () => {
    const member = await stadiumCMember.readMember(14001);
    const form = new MemberForm(member);
    form.setAttr('description')('周五晚');
    const confirmAgain = jest.fn(async () => false);
    Object.assign(membersOf(sandbox().world).find(({ id }) => id === 14001)!, { name: '周老师' });
    await expect(form.save(false, confirmAgain)).rejects.toThrow();
    expect([
      form.data.vip_name,
      confirmAgain.mock.calls.length,
      sentParams('stadium-vip/update-info'),
    ]).toEqual(['周老师', 1, []]);
  });
});

describe('the member list', () => {
  it('sorts by one column at a time, in ascending order first', () => {
    const list = new MemberList();
    const codes = (['创建时间', '可用余额', '可用余额', '可用余额', '本月消费', '累计购买'] as const).map(
      (by) => {
        list.order.sortBy(by);
        return list.query.order_type;
      },
    );
    expect(codes).toEqual([8, 2, 1, 2, 6, 4]);
  });

  it.each([
    // Columns: setup step is done, venue, search text, list fails to load, manager goes back, posted
    // statuses.
    [true, 101, '无此人', false, true, []],
    [true, 101, '', true, true, []],
    [false, 101, '', true, false, []],
    [true, 101, '', false, false, []],
    [false, 101, '', false, true, []],
    [false, 101, '', false, false, ['1']],
    [true, 103, '', false, true, ['2']],
  ])(
    'reports whether the venue has members only if that is known: %j %j %j %j %j',
    async (isDone, id, text, fails, back, posted) => {
      signInAs(sandbox(), id === 101 ? 1 : 2);
      stadium.setInfo({ ...sandbox().world.venue(103), id } as never);
      rootStore.addStore('applyProgress', { vipIsSetting: isDone, fetchList() {}, setStore() {} } as never);
      if (fails) sandbox().reply('stadium-vip/list-info', errorReply);
      const list = new MemberList();
      list.search = text;
      await list.load(1).catch(() => {});
      await list.onSureAdd(back);
      expect(sentParams('stadium-vip/sure-add-info').map(({ status }) => status)).toEqual(posted);
    },
  );
});

describe('the balance of a card', () => {
  function edit(cost: string, cost_desc = '线下充值') {
    const form = new BalanceForm(zhou, { ...card(6002) });
    form.data = { cost, cost_desc, remarks: '现金' };
    return form;
  }

  it.each([
    ['', '请填写“修改后金额”'],
    ['0', '请填写“修改后金额”'],
    ['-5', '“修改后金额”不能小于0元'],
    ['100000.01', '“修改后金额”不能大于100,000元'],
    ['49.99', '“修改后金额”不能小于当前金额'],
    ['50', undefined],
    ['100000', undefined],
  ])('of 50 yuan is validated when changed to %j, expected error: %s', (cost, message) => {
    const form = edit(cost);
    expect(firstFailure(form.data, form.rules)?.message).toBe(message);
  });

  it('is only raised by the difference that the manager has confirmed', async () => {
    const form = edit('69.99');
    changeCardBalance(sandbox().world, card(6002), -3001, { type: 1, remark: '订场' });
    await expect(form.submit()).rejects.toThrow('余额已变动，请重新确认');
    expect(
      form
        .summary()
        .slice(0, 3)
        .map(([, value]) => value),
    ).toEqual(['¥19.99', '¥69.99', '¥50.00']);
    await Promise.allSettled([form.submit(), form.submit()]);
    expect(sentParams('stadium-balance/Recharge')).toMatchObject([
      { user_id: '8001', vip_id: '6002', cost: '5000', marks: '现金' },
    ]);
    await expect(form.submit()).rejects.toThrow();
    expect(card(6002).balance).toBe(6999);
  });

  it('is not charged again without asking if only the response was lost', async () => {
    const form = new SpendingForm(zhou, [{ ...card(6001) }]);
    form.data = { cost: '20', cost_desc: '球拍', remarks: '一支' };
    sandbox().reply('stadium-balance/cost', new TypeError('offline'));
    await expect(form.submit(form.card)).rejects.toThrow('可能已提交');
    changeCardBalance(sandbox().world, card(6001), -2000, { type: 1, remark: '球拍' });
    const again = ignoreFailure(form.submit(form.card));
    await settled();
    expect(alert.config.title).toBe('上一次扣款可能已受理');
    alert.tapCancel();
    await again;
    expect(sentParams('stadium-balance/cost')).toHaveLength(1);
  });

  it('leaves no unsaved changes once it is charged, even while another screen is on top', async () => {
    const form = new SpendingForm(zhou, [{ ...card(6001) }]);
    Object.assign(form.data, { cost: '20', cost_desc: '球拍', remarks: '一支' });
    const release = sandbox().holdReplies('stadium-balance/cost');
    const sending = ignoreFailure(form.submit(form.card));
    await settled();
    showScreens('BillDetail');
    release();
    await sending;
    expect([form.isChanged, card(6001).balance]).toEqual([false, 86000]);
  });

  it('is charged if that card was confirmed, even if the carousel has moved to another one since', async () => {
    const form = new SpendingForm(zhou, [{ ...card(6001) }, { ...card(6002) }]);
    form.data = { cost: '20', cost_desc: '球拍', remarks: '一支' };
    const confirmed = form.card;
    form.selectCard(1);
    await form.submit(confirmed);
    expect([card(6001).balance, card(6002).balance]).toEqual([86000, 5000]);
  });

  it('is up to date after the member has paid with the card', async () => {
    const form = new SpendingForm(zhou, [{ ...card(6001) }]);
    changeCardBalance(sandbox().world, card(6001), -2000, { type: 1, remark: '订场' });
    await form.readCards();
    expect(form.card?.balance).toBe(86000);
  });

  it.each([
    ['19.99', '¥19.99', 1999],
    ['50.5', '¥50.5', 5050],
    ['100', '¥100', 10000],
    ['.5', '¥0.5', 50],
  ])('is charged %s yuan, using the first card that can pay', async (cost, shown, fen) => {
    const form = new SpendingForm(zhou, [{ ...card(6002), status: 0 }, { ...card(6001) }]);
    form.data = { cost, cost_desc: '球拍', remarks: '一支' };
    await form.submit(form.card);
    expect([form.summary()[2][1], card(6001).balance]).toEqual([shown, 88000 - fen]);
  });
});

describe('a new manager', () => {
  const manager = rootStore.stadiumManager;
  const type = manager.setDataMobileAttr('stadium_phone');
  const lookUp = (number: string) => {
    manager.setAttr('stadium_phone')(number);
    return manager.fetchStadiumInfoByMobile([number]);
  };

  it('gets the name of the venue with the typed phone number, after a pause in typing', async () => {
    type('0106478010');
    type('01064780101');
    await waitUntil(() => manager.data.stadium_exists);
    expect(sentParams('stadium/find-by-phone')).toMatchObject([{ phone: ['010-64780101', '01064780101'] }]);
    expect(manager.data).toMatchObject({ stadium_name: '飞羽智能羽毛球馆', stadium_phone: '010-64780101' });
  });

  it('loses the found venue name when the number is corrected, even if the first response comes late', async () => {
    await lookUp('010-64780101');
    await Promise.allSettled([lookUp('010-64780102'), lookUp('010-64780999')]);
    await settled();
    expect(manager.data).toMatchObject({
      stadium_name: '',
      stadium_exists: false,
      stadium_phone: '010-64780999',
    });
    manager.setAttr('stadium_name')('新馆');
    await lookUp('010-64780998');
    expect(manager.data.stadium_name).toBe('新馆');
  });

  it('cannot submit the found name after pasting the number of someone else', async () => {
    await lookUp('010-64780101');
    type('13900000009');
    await waitUntil(() => manager.data.stadium_phone === '139 0000 0009');
    await expect(manager.firstLoginSubmit()).rejects.toThrow('请输入场馆名称');
  });

  it.each([
    ['', '请输入订场电话'],
    ['12345', '请输入正确格式的订场电话'],
    ['138 0000 0001', '请输入场馆名称'],
  ])('cannot submit the form with only the phone number %j', async (number, text) => {
    manager.setAttr('stadium_phone')(number);
    await expect(manager.firstLoginSubmit()).rejects.toThrow(text);
  });
});
