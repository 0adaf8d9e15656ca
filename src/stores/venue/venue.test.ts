import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { canEditPrices } from '@/pages/venue/business/canEditPrices';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { stadium, ground, bank, tag, stadiumSearch } = rootStore;

const failure = { code: 500, message: '服务器忙' };

beforeEach(() => {
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101, online_status: 6, apply_status: 2, stadium_manage_fee: 29900 });
});

describe('opening hours', () => {
  it('that end at 24 on the servers end at 0 in the app, and are sent as 24', async () => {
    sandbox().reply('stadium/business-clock', { code: 200, data: { clock_start: 9, clock_end: 24 } });
    await stadium.fetchBusinessDate();
    expect(stadium.business_date).toEqual({ clock_start: 9, clock_end: 0 });
    await stadium.saveBusinessDate(9, 0);
    expect(sandbox().sent('stadium-clock-change-apply/add')[0]?.params).toMatchObject({
      stadium_id: '101',
      clock_start: '9',
      clock_end: '24',
    });
  });

  it('that end before they start are not sent', async () => {
    await expect(stadium.saveBusinessDate(10, 10)).rejects.toThrow('营业开始时间不能大于结束时间');
    expect(sandbox().sent('stadium-clock-change-apply/add')).toEqual([]);
  });

  it('that could not be saved show an error, so that the editor stays open', async () => {
    sandbox().reply('stadium-clock-change-apply/add', failure);
    await expect(stadium.saveBusinessDate(9, 21)).rejects.toThrow('服务器忙');
    expect([currentToast(), toasts.loading]).toEqual(['服务器忙', null]);
  });
});

describe('the management fee', () => {
  const back = jest.spyOn(rootStore.nav, 'goBack').mockImplementation(() => {});
  const order = 'payment/stadium-manage-recharge';
  beforeEach(async () => {
    back.mockClear();
    simulation.reset();
    await stadium.fetchStadiumPureInfo(101);
  });

  it('counts as paid once WeChat has the money, even if the reload fails', async () => {
    sandbox().reply('stadium/info', { code: 200, data: stadium.info }, failure);
    expect(await stadium.stadiumManageRecharge()).toEqual({ errCode: 0 });
    expect(sandbox().sent(order)[0]?.params).toMatchObject({ fee: '29900' });
    expect(simulation.callsOf('wechat.pay')).toHaveLength(1);
    expect([currentToast(), back.mock.calls.length]).toEqual(['支付成功', 1]);
  });

  it.each([
    ['for the first time', '0000-00-00 00:00:00'],
    ['for a further period', '2026-01-01 00:00:00'],
  ])('is not paid again after a colleague has paid it %s, unless the manager confirms', async (_, known) => {
    stadium.updateAttr({ expired_date: known });
    sandbox().world.venue(101)!.expired_date = '2030-02-03 00:00:00';
    const confirm = jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValueOnce(false);
    await expect(stadium.stadiumManageRecharge()).rejects.toThrow();
    expect(confirm.mock.lastCall?.[0]?.contentText).toContain('有效期至2030年02月3日');
    expect([sandbox().sent(order).length, currentToast()]).toEqual([0, undefined]);
    confirm.mockRestore();
  });

  it('is not paid when the manager cancels', async () => {
    simulation.answer('wechat.pay', 'cancel');
    await expect(stadium.stadiumManageRecharge(100)).rejects.toThrow('支付失败');
    expect([currentToast(), back.mock.calls.length]).toEqual(['支付失败', 0]);
  });
});

describe('agreements', () => {
  const row = (agreement_code: string, daysAgo = 0, more = {}) => ({
    agreement_code,
    is_new: 1,
    updated_time: `2026-03-${String(20 - daysAgo).padStart(2, '0')} 09:00:00`,
    ...more,
  });
  beforeEach(() => setClock('2026-03-20 10:00:00'));
  const load = (...data: object[]) => {
    sandbox().reply('agreement/list', { code: 200, data });
    return stadium.getAllAgreement();
  };

  it('that are contracts have to be signed again within three days', async () => {
    await load(row('stadium_residence_agreement', 1));
    expect([stadium.hasNewAgreement, stadium.isShowResignView, stadium.resignDayLeft]).toEqual([
      false,
      true,
      2,
    ]);
    await load(row('stadium_residence_agreement', 1), row('stadium_investment_agreement', 5), row('other'));
    expect([stadium.hasNewAgreement, stadium.resignDayLeft]).toEqual([true, 0]);
  });

  it('are not reported as new at a demo venue', async () => {
    await load(row('stadium_residence_agreement'), row('other'));
    stadium.updateAttr({ apply_status: 0 });
    expect([stadium.hasNewAgreement, stadium.isShowResignView]).toEqual([false, false]);
  });

  it('that were signed on video keep their videos from staff', async () => {
    rootStore.auth.is_master = false;
    await stadium.fetchStadiumVideo();
    rootStore.auth.is_master = true;
    expect(sandbox().sent('agreement/video')).toEqual([]);
  });

  it('about investment fall back to the one about cooperation until one has been signed', async () => {
    expect(stadium.investmentAgreement).toEqual({});
    const cooperation = row('stadium_ai_cooperation_agreement');
    await load(row('stadium_investment_agreement'), cooperation);
    expect(stadium.investmentAgreement).toEqual(cooperation);
    await load(row('stadium_investment_agreement', 0, { agree_time: '2026-01-01 10:00:00' }), cooperation);
    expect(stadium.getTypeByAgree(stadium.investmentAgreement)).toBe(1);
  });
});

test('a feature reserved for AI venues shows a notice, unless it is checked silently', () => {
  const alert = jest.spyOn(rootStore.alert, 'tapAlertBase').mockResolvedValue(true);
  stadium.updateAttr({ ext_setting: { is_limit_ai: 1 } });
  expect([stadium.hasLimitAI(true), stadium.hasLimitAI(2), stadium.hasLimitAI(1, true)]).toEqual([
    true,
    undefined,
    true,
  ]);
  expect(alert).not.toHaveBeenCalled();
  expect(stadium.hasLimitAI()).toBe(true);
  expect(alert).toHaveBeenCalledWith({ title: '此功能需升级AI馆才能使用', alertText: '知道了' });
  stadium.updateAttr({ online_status: 14 });
  expect(stadium.hasLimitAI()).toBeUndefined();
  alert.mockRestore();
});

describe('courts', () => {
  const choosePeriod = (hour: number, duration = 2) => {
    rootStore.bookingDateStadium = { date: { date: '2026-03-20' }, hour, duration } as any;
  };
  afterAll(() => rootStore.removeStore('bookingDateStadium'));
  beforeEach(() => stadium.updateAttr({ business_clock_start: 9, business_clock_end: 22 }));

  it('of the venue are requested only once', async () => {
    await ground.fetchListWithCache();
    await ground.fetchListWithCache(101);
    expect(sandbox().sent('stadium-ground/list')).toHaveLength(1);
    expect([ground.groundNameById('10102'), ground.groundNameById(1)]).toEqual(['2号片场', '']);
  });

  it('that a colleague has added appear while the app stays open', async () => {
    setClock('2026-03-20 18:00:00');
    await ground.fetchList();
    sandbox().world.grounds.push({ id: 9, stadium_id: 101, name: '11号片场', sn: 10 });
    setClock('2026-03-20 18:11:00');
    // The known courts are shown at once. A second screen doesn't request them again.
    expect(await ground.fetchListWithCache()).toHaveLength(10);
    await ground.fetchListWithCache();
    await settled();
    expect(ground.groundNameById(9)).toBe('11号片场');
    expect(sandbox().sent('stadium-ground/list')).toHaveLength(2);
  });

  it('are offered with their price only during the opening hours', async () => {
    const list = [{ valid_time_start: '2026-03-20 18:00:00' }, { valid_time_start: '2026-03-20 19:00:00' }];
    const data = {
      10101: { can_be_ordered: true, real_fee: 2550, price_type: 0, list },
      10102: { can_be_ordered: false, real_fee: 9000, price_type: 0, list: list.slice(1) },
      // Priced per person at that time, so this isn't the court's price.
      10103: { can_be_ordered: true, real_fee: 1500, price_type: 1, list },
    };
    sandbox().reply('stadium-ground/list-for-time-block', { code: 200, data });
    await ground.fetchList();
    choosePeriod(18);
    await ground.fetchEnableList();
    expect(sandbox().sent('stadium-ground/list-for-time-block')[0]?.params).toMatchObject({
      stadium_id: '101',
      date: '2026-03-20',
      hour_start: '18',
      hour_last: '2',
    });
    expect(ground.enableGroundIdList).toEqual(['10101']);
    expect(ground.enableGroundList.map(({ name }) => name)).toEqual(['1号片场']);
    expect([10101, 10102, 10103].map(ground.priceByGroundId)).toEqual(['25.50', 0, 0]);
    expect([10101, 10102].map((id) => ground.groundFeeList(id).length)).toEqual([2, 0]);

    choosePeriod(22);
    await ground.fetchEnableList();
    expect(ground.enableGroundIdList).toEqual([]);
    expect(sandbox().sent('stadium-ground/list-for-time-block')).toHaveLength(1);
  });
});

test.each([
  ['that has never taken orders online is still', undefined, true],
  [
    'that took orders online before, but has gone back to the phone, is no longer',
    '2026-01-01 10:00:00',
    false,
  ],
])('a venue %s being set up', (_, order_online_time, isBeingSetUp) => {
  stadium.setInfo({ id: 102, apply_status: 2, online_status: 2, order_online_time });
  const { is_apply_setting, is_demo_stadium_or_online } = stadium;
  expect([is_apply_setting, !is_demo_stadium_or_online, canEditPrices()]).toEqual([
    isBeingSetUp,
    isBeingSetUp,
    isBeingSetUp,
  ]);
});

test('a bank card is checked field by field, in order', async () => {
  await bank.fetchList();
  expect(bank.list.data.map(({ bank_name }) => bank_name)).toEqual([
    '中国工商银行',
    '中国建设银行',
    '招商银行',
  ]);
  for (const [field, value, next] of [
    ['bank_name', '招商银行', '请选择开户银行'],
    ['bank_id', 3, '请填写银行卡号'],
    ['card_no', '6222 0200', '两次银行卡不一致'],
    ['confirm_card_no', '62220200', '两次银行卡不一致'],
    ['confirm_card_no', '6222 0200', '请填写持卡人姓名'],
  ] as const) {
    bank.setAttr(field)(value);
    await expect(bank.submit()).rejects.toThrow(next);
  }
  bank.setAttr('card_name')('王建国');
  const navigate = jest.spyOn(rootStore.nav, 'navigate').mockImplementation(() => undefined as any);
  sandbox().reply('stadium-manager-bank/add', { code: 200, data: 7 });
  expect(await bank.submit()).toBe(7);
  expect(navigate).toHaveBeenCalledWith('SettlementCheck');
  expect(bank.data.card_name).toBe('王建国');
  navigate.mockRestore();
});

test('tags have names before and after they are loaded', async () => {
  expect(tag.list.data).toHaveLength(20);
  await tag.fetchList();
  sandbox().reply('tag/list', { code: 200, data: null });
  await tag.fetchList();
  expect([tag.list.data, tag.tagsMap[13]?.name]).toEqual([[], '空调']);
});

test('typing a search word reloads the list once, after a pause', () => {
  jest.useFakeTimers();
  const onHeaderRefresh = jest.fn();
  stadiumSearch.setRef({ onHeaderRefresh });
  for (const text of ['飞', '飞羽', '飞羽馆']) {
    stadiumSearch.setKeyword(text);
    jest.advanceTimersByTime(200);
  }
  expect(onHeaderRefresh).not.toHaveBeenCalled();
  jest.advanceTimersByTime(400);
  expect(onHeaderRefresh).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('values stored for a venue are not returned for another one', async () => {
  const callback = jest.fn();
  const once = () => stadium.once({ key: 'intro', callback });
  await userVenueStorage.setByUser('step', 3);
  await stadium.setCacheWithStadiumId('draft', { a: 1 });
  await once();
  await once();
  stadium.setInfo({ id: 102 });
  await once();
  expect(callback).toHaveBeenCalledTimes(2);
  expect([
    await userVenueStorage.getByUser('step', -1),
    await stadium.getCacheWithStadiumId('draft'),
  ]).toEqual([-1, null]);
  stadium.setInfo({ id: 101 });
  expect([await userVenueStorage.getByUser('step'), await stadium.getCacheWithStadiumId('draft')]).toEqual([
    3,
    { a: 1 },
  ]);
});
