import { rootStore } from 'kovan-state/rootStore';
import { toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { loadApplication } from '@/pages/venue/useApplication';
import { routes } from '../../../sandbox/areas';
import { applicationOf } from '../../../sandbox/areas/venue/application';
import { agreeing, settled, signedIn, told, useSandbox } from '../../../sandbox/testing';
import type { PriceItem } from '../venue/business/types';
import { ApplyController } from './applyController';
import { BUSINESS_INFO_PAGE } from './pages';

assembleStores();
const sandbox = useSandbox();
const { alert, stadium } = rootStore;
const info = routes['GET stadium-enter-manage/info']!;
const paths = () =>
  sandbox()
    .sent()
    .map(({ path }) => path)
    .filter((path) => path.includes('/add-') || path.endsWith('/submit'));
const record = async () => {
  const found = (await new ApplyController().getStadiumInfo({ stadium_id: 107 }))!;
  return { ...found, isAgree: Boolean(found.agree?.sign_agree) };
};

/** The application of a venue, as somebody has opened it on a phone of his own. */
async function opened() {
  const phone = new ApplyController();
  phone.setStore(rootStore);
  await phone.getStadiumInfo({ stadium_id: 107 });
  return phone;
}

const setPrice = ({ businessInfoModel: model }: ApplyController, price: number, more: object = {}) =>
  model.changePriceItem(model.data.stadium_prices[0]!, { price, ...more });
/** A further one, like the first but for `fields`. */
function addPrice({ businessInfoModel: model }: ApplyController, fields: Partial<PriceItem>) {
  model.pushPriceItem();
  const first = toJS(model.data.stadium_prices[0]!);
  const added = model.data.stadium_prices.at(-1)!;
  model.changePriceItem(added, { ...first, id: 0, ...fields });
  return added;
}
const prices = async () => (await record()).business!.stadium_prices;

beforeEach(() => signedIn(sandbox(), 7));
afterEach(() => jest.restoreAllMocks());

test('a phone on which nobody does anything takes nothing back, and can hand the application in', async () => {
  const [his, mine] = [await opened(), await opened()];
  await his.paperChecks.change(107, 'business_license_pic', 'new.jpg');
  his.stadiumInfoModel.setAttr('guard')('吴一');
  await his.savePages();
  await his.saveVideo({ url: 'new.mp4', thumb: 'new.jpg', duration: 12, stadiumId: 107 }).catch(() => {});
  const sent = paths();
  for (const page of [1, 2, 3, 4]) await mine.savePage(page);
  mine.keepChanges(107);
  await settled();
  expect([mine.getPageFault()?.page, paths()]).toEqual([3, sent]);
  await mine.refresh();
  expect(mine.getPageFault()).toBeUndefined();
  await mine.savePages();
  await mine.postAddStadiumSubmit();
  expect(paths().slice(sent.length)).toEqual(['stadium-enter-manage/submit']);
  expect(await record()).toMatchObject({
    stadium: { guard: '吴一', apply_status: 1 },
    qualification: { business_license_pic: 'new.jpg' },
    agree: { sign_video_url: 'new.mp4' },
  });
});

test.each<[string, (phone: ApplyController) => void, (phone: ApplyController) => void, object]>([
  [
    'the signed video, and a tick',
    ({ agreeModel }) => Object.assign(agreeModel.data, { sign_video_url: 'new.mp4', sign_video_duration: 9 }),
    ({ agreeModel }) => agreeModel.setAttr('sign_agree')(null),
    { agree: { sign_video_url: 'new.mp4', sign_video_duration: 9 }, isAgree: false },
  ],
  [
    'a tick, and the signed video',
    ({ agreeModel }) => agreeModel.setAttr('sign_agree')(null),
    ({ agreeModel }) => Object.assign(agreeModel.data, { sign_video_url: 'new.mp4', sign_video_duration: 9 }),
    { agree: { sign_video_url: 'new.mp4', sign_video_duration: 9 }, isAgree: false },
  ],
  [
    'the area with its names, and the address',
    ({ stadiumInfoModel }) =>
      Object.assign(stadiumInfoModel.data, { province_id: 310000, city_id: 310100, county_id: 310101 }),
    ({ stadiumInfoModel }) => stadiumInfoModel.setAttr('stadium_addr')('外滩1号'),
    { stadium: { province_id: 310000, county_id: 310101, stadium_addr: '外滩1号' } },
  ],
  [
    'a price, and the hours and days of the same',
    (phone) => setPrice(phone, 60),
    (phone) => setPrice(phone, 30, { hour_to: 23, weeks: [1] }),
    { business: { stadium_prices: [{ price: 6000, hour_to: 23, weeks: [1] }] } },
  ],
  [
    'a further price, and the count of courts that empties all',
    (phone) => addPrice(phone, { price: 60 }),
    ({ businessInfoModel: model }) => {
      model.clearPriceGrounds();
      model.setAttr('has_vip')(0);
    },
    { business: { has_vip: 0, stadium_prices: [{ price: 3000 }, { price: 6000 }] } },
  ],
])('%s: both stay, also when the app is put away', async (_, change, changeToo, both) => {
  const confirm = jest.spyOn(alert, 'confirm');
  const [his, mine] = [await opened(), await opened()];
  change(his);
  await his.savePages();
  changeToo(mine);
  mine.keepChanges(107);
  await settled();
  expect(await record()).toMatchObject(both);
  expect([mine.unsavedPages, confirm.mock.calls]).toEqual([[], []]);
});

test.each<[string, number[]]>([
  ['no answer', []],
  ['an answer, but not read again', []],
  ['no answer', [10701, 10702]],
])(
  'prices that were saved with %s stay when all are to name their courts anew, the second %j',
  async (how, chosen) => {
    const mine = await opened();
    const { businessInfoModel: model } = mine;
    setPrice(mine, 35);
    const second = addPrice(mine, { weeks: [6], price: 60, grounds: [10701, 10702] });
    addPrice(mine, { weeks: [6], price: 80, grounds: [10703, 10704] });
    if (how === 'no answer') sandbox().lose('stadium-enter-manage/add-stadium-business');
    else sandbox().reply('stadium-enter-manage/info', info, new TypeError('offline'), info);
    await mine.savePages().catch(() => {});
    const saved = await prices();
    expect(saved).toMatchObject([{ price: 3500 }, { price: 6000 }, { price: 8000 }]);
    model.clearPriceGrounds();
    model.changePriceItem(second, { grounds: chosen });
    model.setAttr('has_vip')(0);
    await mine.savePages();
    expect(await record()).toMatchObject({ business: { has_vip: 0, stadium_prices: saved } });
  },
);

test('a price without an answer is no second one after one of its courts was replaced', async () => {
  const mine = await opened();
  const { businessInfoModel: model } = mine;
  addPrice(mine, { weeks: [6], grounds: [10701, 10704] });
  sandbox().lose('stadium-enter-manage/add-stadium-business');
  await mine.savePages().catch(() => {});
  const grounds = [...toJS(model.data.grounds).slice(0, 3), { name: 'VIP' }];
  model.takeSavedGrounds(await mine.postAddStadiumGround(grounds));
  model.clearPriceGrounds();
  model.setAttr('has_vip')(0);
  await mine.savePages();
  expect([model.data.stadium_prices.length, (await prices()).length]).toEqual([2, 2]);
});

test('a price whose only court was replaced waits here for another, whatever is saved meanwhile', async () => {
  const mine = await opened();
  const { businessInfoModel: model } = mine;
  setPrice(mine, 35, { grounds: [10704] });
  await mine.savePages();
  const grounds = [...toJS(model.data.grounds).slice(0, 3), { name: 'VIP' }];
  model.takeSavedGrounds(await mine.postAddStadiumGround(grounds));
  model.clearPriceGrounds();
  for (const has_vip of [0, 1]) {
    model.setAttr('has_vip')(has_vip);
    await mine.savePages();
  }
  model.changePriceItem(model.data.stadium_prices[0]!, { grounds: [10701] });
  await mine.savePages();
  expect(await prices()).toMatchObject([{ price: 3500, grounds: [10701] }]);
});

test('a price that he has raised stays when I only choose its courts anew', async () => {
  const [his, mine] = [await opened(), await opened()];
  const { businessInfoModel: model } = mine;
  const [item] = model.data.stadium_prices;
  const { grounds } = toJS(item!);
  model.clearPriceGrounds();
  model.setAttr('has_vip')(0);
  setPrice(his, 60);
  await his.savePages();
  await mine.savePages();
  expect(model.hasBegun).toBe(false);
  model.changePriceItem(item!, { grounds });
  await mine.savePages();
  expect(await prices()).toMatchObject([{ price: 6000, grounds }]);
});

test('what was never filled in comes as null, and is filled in without a question', async () => {
  const { world } = sandbox();
  Object.assign(applicationOf(world, world.venue(107)!).stadium, { guard: null });
  const confirm = jest.spyOn(alert, 'confirm');
  const mine = await opened();
  mine.stadiumInfoModel.setAttr('guard')('吴一');
  await mine.savePages();
  expect(confirm).not.toHaveBeenCalled();
  expect(await record()).toMatchObject({ stadium: { guard: '吴一' } });
  // Whether it has taken over another venue is not for the app to say.
  expect(sandbox().sent('stadium-enter-manage/add-stadium')[0]!.params).not.toHaveProperty('old_stadium_id');
});

test('the days of a price that both have chosen anew are asked about, and never mixed', async () => {
  const [his, mine] = [await opened(), await opened()];
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  // It was for every day: he leaves the Saturday to it, and I take the workdays.
  setPrice(his, 30, { weeks: [6] });
  await his.savePages();
  setPrice(mine, 30, { weeks: [1, 2, 3, 4, 5] });
  await mine.savePages();
  expect(confirm).toHaveBeenCalledTimes(1);
  expect(await prices()).toMatchObject([{ weeks: [1, 2, 3, 4, 5] }]);
});

test('where both have changed the same thing, only the manager can decide', async () => {
  const [his, mine] = [await opened(), await opened()];
  setPrice(his, 60);
  await his.savePages();
  setPrice(mine, 45.5);
  mine.stadiumInfoModel.setAttr('guard')('吴一');
  mine.keepChanges(107);
  await settled();
  expect([await record(), mine.unsavedPages]).toMatchObject([
    { stadium: { guard: '吴一' }, business: { stadium_prices: [{ price: 6000 }] } },
    [2],
  ]);

  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(false);
  await expect(mine.savePages()).rejects.toMatchObject({ message: '' });
  expect([await prices(), mine.unsavedPages]).toMatchObject([[{ price: 6000 }], [2]]);
  confirm.mockResolvedValue(true);
  await mine.savePages();
  const text = '现在是\n营业时间与价格：\n星期一、二、三、四、五、六、日 09:00-22:00 60元/小时';
  expect(confirm).toHaveBeenLastCalledWith(expect.objectContaining({ contentText: text }));
  expect(await prices()).toMatchObject([{ price: 4550 }]);
});

test('a price that is new here is known by its id once it was saved', async () => {
  agreeing();
  const mine = await opened();
  const { businessInfoModel: model } = mine;
  const added = addPrice(mine, { price: 60 });
  await mine.savePages();
  expect(model.data.stadium_prices[1]).toBe(added);

  const his = await opened();
  his.businessInfoModel.changePriceItem(his.businessInfoModel.data.stadium_prices[1]!, { price: 70 });
  await his.savePages();
  model.changePriceItem(added, { weeks: [1] });
  await mine.savePages();
  expect(await prices()).toMatchObject([{ price: 3000 }, { price: 7000, weeks: [1] }]);
  expect(alert.confirm).not.toHaveBeenCalled();
});

test('nobody is asked about his own new price, though it could not be read after its save', async () => {
  agreeing();
  const mine = await opened();
  const { businessInfoModel: model } = mine;
  const added = addPrice(mine, { price: 60 });
  sandbox().reply('stadium-enter-manage/info', info, { code: 500, message: '服务器忙' }, info);
  await mine.savePages();
  model.changePriceItem(added, { weeks: [1] });
  await mine.savePages();
  expect(await prices()).toMatchObject([{ price: 3000 }, { price: 6000, weeks: [1] }]);
  expect(alert.confirm).not.toHaveBeenCalled();
});

test('a price by the hour and one by the person for the same hours are two', async () => {
  const [his, mine] = [await opened(), await opened()];
  const { businessInfoModel: model } = mine;
  for (const price_type of [0, 1]) addPrice(mine, { weeks: [6], price_type });
  await mine.savePages();
  await his.refresh();
  setPrice(his, 35);
  await his.savePages();
  model.setAttr('has_vip')(0);
  await mine.savePages();
  expect(await prices()).toMatchObject([{ price: 3500 }, { price_type: 0 }, { price_type: 1 }]);
});

test('a signed video stays after a save without an answer', async () => {
  const mine = await opened();
  sandbox().lose('stadium-enter-manage/add-stadium-sign-agree');
  const signed = { url: 'new.mp4', thumb: 'new.jpg', duration: 12, stadiumId: 107 };
  await expect(mine.saveVideo(signed)).rejects.toThrow('未收到结果，可能已提交');
  // Another one that was never sent doesn't take its place.
  sandbox().reply('stadium-enter-manage/info', new TypeError('offline'), info);
  await expect(mine.saveVideo({ ...signed, url: 'newer.mp4' })).rejects.toThrow('网络异常');
  mine.keepChanges(107);
  await settled();
  expect(await record()).toMatchObject({ agree: { sign_video_url: 'new.mp4' } });
});

test('what was refused here of a paper goes with it, and what the record no longer refuses too', async () => {
  const [his, mine] = [await opened(), await opened()];
  mine.errorModel.setQualificationAttr('principal_identity_card_person_pic', '图片不清晰');
  await his.paperChecks.change(107, 'principal_identity_card_person_pic', 'new.jpg');
  sandbox().reply('stadium-enter-manage/info', { code: 200, data: { ...(await record()), verified: null } });
  await mine.refresh();
  expect(mine.getPageFault()).toBeUndefined();
});

test('what is being kept goes out before another page of the venue begins anew', async () => {
  const { applyController: mine } = rootStore;
  stadium.setInfo({ id: 107 });
  await loadApplication();
  mine.stadiumInfoModel.setAttr('guard')('吴一');
  mine.keepChanges(107);
  await loadApplication();
  expect(await record()).toMatchObject({ stadium: { guard: '吴一' } });
});

test('an area that somebody else has chosen comes without the names of the former one', async () => {
  const [his, mine] = [await opened(), await opened()];
  const names = { province_name: '湖北省', city_name: '武汉市', county_name: '武昌区' };
  Object.assign(mine.stadiumInfoModel.data, names, {
    province_id: 420000,
    city_id: 420100,
    county_id: 420106,
  });
  await mine.savePages();
  await his.refresh();
  Object.assign(his.stadiumInfoModel.data, { province_id: 310000, city_id: 310100, county_id: 310101 });
  await his.savePages();
  await mine.refresh();
  expect(mine.stadiumInfoModel.data).toMatchObject({ county_id: 310101, county_name: undefined });
});

test('a venue is published with the prices that stand by now', async () => {
  const [his, mine] = [await opened(), await opened()];
  Object.assign(sandbox().world.venue(107)!, { status: 0 });
  await stadium.fetchList(false);
  setPrice(his, 60);
  await his.savePages();
  await mine.publish();
  expect([await prices(), sandbox().world.venue(107)!.status]).toMatchObject([[{ price: 6000 }], 2]);
});

test('a venue is published once its count is that of its courts, and the servers tell what else is wrong', async () => {
  const former = await opened();
  Object.assign(sandbox().world.venue(107)!, { status: 0 });
  await stadium.fetchList(false);
  former.businessInfoModel.clearPriceGrounds();
  former.businessInfoModel.setAttr('ground_count')('9');
  await former.savePages();

  const mine = await opened();
  const { businessInfoModel: model } = mine;
  const saved = paths();
  expect([model.data.ground_count, model.data.stadium_prices[0]!.grounds.length]).toEqual([9, 4]);
  await expect(mine.publish()).rejects.toThrow();
  expect([told(), paths()]).toEqual(['请先确认片场编号', saved]);

  model.takeGrounds(await mine.postAddStadiumGround(model.fitGrounds()!));
  const path = 'stadium-enter-manage/add-stadium-business';
  sandbox().reply(path, { code: 400, message: '场馆名称已被使用' }, { code: 400, message: '' });
  await expect(mine.publish()).rejects.toThrow('场馆名称已被使用');
  await expect(mine.publish()).rejects.toThrow('信息保存失败，请稍后重试');
  sandbox().reply(path);
  await mine.publish();
  expect(sandbox().world.venue(107)!.status).toBe(2);
});

test('a read that fails is told, and sends nothing', async () => {
  const mine = await opened();
  mine.stadiumInfoModel.setAttr('guard')('吴一');
  sandbox().reply('stadium-enter-manage/info', new TypeError('offline'));
  await expect(mine.savePage(1)).rejects.toThrow('信息保存失败，请稍后重试');
  await expect(mine.catchUp(BUSINESS_INFO_PAGE)).rejects.toThrow();
  expect([paths(), mine.unsavedPages]).toEqual([[], [1]]);
});

test('a picture that is saved while the record is read is not taken back', async () => {
  const mine = await opened();
  const { paperChecks, qualificationModel } = mine;
  const path = 'stadium-enter-manage/info';
  sandbox().reply(path, { code: 200, data: await record() });
  const release = sandbox().hold(path);
  mine.agreeModel.setAttr('sign_agree')(null);
  mine.keepChanges(107);
  await settled();
  sandbox().reply(path);
  await paperChecks.change(107, 'business_license_pic', 'new.jpg');
  release();
  await settled();
  expect(qualificationModel.data.business_license_pic).toBe('new.jpg');
});

test('nobody is asked about a picture that he alone has changed', async () => {
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  const { paperChecks, savePage } = await opened();
  const check = 'stadium-enter-manage/check-pic';
  await paperChecks.change(107, 'principal_identity_card_pic_positive', 'one.jpg');
  sandbox().reply(check, { code: 400, message: '图片不清晰' });
  await paperChecks.change(107, 'principal_identity_card_pic_positive', 'two.jpg');
  sandbox().reply(check);
  await paperChecks.change(107, 'principal_identity_card_pic_contrary', 'back.jpg');
  await savePage(3);
  expect(confirm).not.toHaveBeenCalled();
});

test('a picture goes out with its page where its check has not saved it', async () => {
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  const mine = await opened();
  const check = 'stadium-enter-manage/check-pic';
  const choose = (path: string) => mine.paperChecks.change(107, 'business_license_pic', path);
  const saved = async () => {
    await mine.savePage(3);
    return (await record()).qualification?.business_license_pic;
  };
  sandbox().reply(check, { code: 200 });
  await choose('one.jpg');
  expect(await saved()).toBe('one.jpg');

  sandbox().reply(check);
  await choose('two.jpg');
  sandbox().reply(check, new TypeError('offline'));
  await choose('three.jpg');
  expect([await saved(), confirm.mock.calls]).toEqual(['three.jpg', []]);
});
