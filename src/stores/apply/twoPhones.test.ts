import { rootStore } from 'kovan-state/rootStore';
import { toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { loadApplication } from '@/pages/venue/useApplication';
import { routes } from '../../../sandbox/areas';
import { applicationOf } from '../../../sandbox/areas/venue/application';
import { confirmDialogs, currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import type { PriceItem } from '../venue/business/types';
import { ApplyController } from './applyController';
import { BUSINESS_INFO_PAGE } from './pages';

assembleStores();
const sandbox = useSandbox();
const { alert, stadium } = rootStore;
const info = routes['GET stadium-enter-manage/info']!;
const sentPaths = () =>
  sandbox()
    .sent()
    .map(({ path }) => path)
    .filter((path) => path.includes('/add-') || path.endsWith('/submit'));
const record = async () => {
  const found = (await new ApplyController().getStadiumInfo({ stadium_id: 107 }))!;
  return { ...found, isAgree: Boolean(found.agree?.sign_agree) };
};

/** Opens the application in a controller of its own, as if on another phone. */
async function openOnPhone() {
  const phone = new ApplyController();
  phone.setStore(rootStore);
  await phone.getStadiumInfo({ stadium_id: 107 });
  return phone;
}

const setPrice = ({ businessInfoModel: model }: ApplyController, price: number, more: object = {}) =>
  model.changePriceItem(model.data.stadium_prices[0]!, { price, ...more });
/** Adds a copy of the first price with the given changes. */
function addPrice({ businessInfoModel: model }: ApplyController, fields: Partial<PriceItem>) {
  model.pushPriceItem();
  const first = toJS(model.data.stadium_prices[0]!);
  const added = model.data.stadium_prices.at(-1)!;
  model.changePriceItem(added, { ...first, id: 0, ...fields });
  return added;
}
const savedPrices = async () => (await record()).business!.stadium_prices;

beforeEach(() => signInAs(sandbox(), 7));
afterEach(() => jest.restoreAllMocks());

test('a phone without edits overwrites nothing, and can submit the application after a reload', async () => {
  const [his, mine] = [await openOnPhone(), await openOnPhone()];
  await his.paperChecks.change(107, 'business_license_pic', 'new.jpg');
  his.stadiumInfoModel.setAttr('guard')('吴一');
  await his.savePages();
  await his.saveVideo({ url: 'new.mp4', thumb: 'new.jpg', duration: 12, stadiumId: 107 }).catch(() => {});
  const sent = sentPaths();
  for (const page of [1, 2, 3, 4]) await mine.savePage(page);
  mine.saveInBackground(107);
  await settled();
  expect([mine.getPageFault()?.page, sentPaths()]).toEqual([3, sent]);
  await mine.refresh();
  expect(mine.getPageFault()).toBeUndefined();
  await mine.savePages();
  await mine.postAddStadiumSubmit();
  expect(sentPaths().slice(sent.length)).toEqual(['stadium-enter-manage/submit']);
  expect(await record()).toMatchObject({
    stadium: { guard: '吴一', apply_status: 1 },
    qualification: { business_license_pic: 'new.jpg' },
    agree: { sign_video_url: 'new.mp4' },
  });
});

test.each<[string, (phone: ApplyController) => void, (phone: ApplyController) => void, object]>([
  [
    'a new signing video and an unticked agreement',
    ({ agreeModel }) => Object.assign(agreeModel.data, { sign_video_url: 'new.mp4', sign_video_duration: 9 }),
    ({ agreeModel }) => agreeModel.setAttr('sign_agree')(null),
    { agree: { sign_video_url: 'new.mp4', sign_video_duration: 9 }, isAgree: false },
  ],
  [
    'an unticked agreement and a new signing video',
    ({ agreeModel }) => agreeModel.setAttr('sign_agree')(null),
    ({ agreeModel }) => Object.assign(agreeModel.data, { sign_video_url: 'new.mp4', sign_video_duration: 9 }),
    { agree: { sign_video_url: 'new.mp4', sign_video_duration: 9 }, isAgree: false },
  ],
  [
    'a new region and a new address',
    ({ stadiumInfoModel }) =>
      Object.assign(stadiumInfoModel.data, { province_id: 310000, city_id: 310100, county_id: 310101 }),
    ({ stadiumInfoModel }) => stadiumInfoModel.setAttr('stadium_addr')('外滩1号'),
    { stadium: { province_id: 310000, county_id: 310101, stadium_addr: '外滩1号' } },
  ],
  [
    'the amount of a price and its hours and days',
    (phone) => setPrice(phone, 60),
    (phone) => setPrice(phone, 30, { hour_to: 23, weeks: [1] }),
    { business: { stadium_prices: [{ price: 6000, hour_to: 23, weeks: [1] }] } },
  ],
  [
    'a new price, and another change while the courts of all prices are cleared',
    (phone) => addPrice(phone, { price: 60 }),
    ({ businessInfoModel: model }) => {
      model.clearPriceGrounds();
      model.setAttr('has_vip')(0);
    },
    { business: { has_vip: 0, stadium_prices: [{ price: 3000 }, { price: 6000 }] } },
  ],
])(
  '%s: both changes are kept, even if one of them is saved in the background',
  async (_, change, otherChange, expectedRecord) => {
    const confirm = jest.spyOn(alert, 'confirm');
    const [his, mine] = [await openOnPhone(), await openOnPhone()];
    change(his);
    await his.savePages();
    otherChange(mine);
    mine.saveInBackground(107);
    await settled();
    expect(await record()).toMatchObject(expectedRecord);
    expect([mine.unsavedPages, confirm.mock.calls]).toEqual([[], []]);
  },
);

test.each<[string, number[]]>([
  ['a lost response', []],
  ['a failed reload', []],
  ['a lost response', [10701, 10702]],
])(
  'after a save with %s, prices are kept until their courts are chosen again (courts of the second price: %j)',
  async (failure, chosenCourts) => {
    const mine = await openOnPhone();
    const { businessInfoModel: model } = mine;
    setPrice(mine, 35);
    const second = addPrice(mine, { weeks: [6], price: 60, grounds: [10701, 10702] });
    addPrice(mine, { weeks: [6], price: 80, grounds: [10703, 10704] });
    if (failure === 'a lost response') sandbox().loseReply('stadium-enter-manage/add-stadium-business');
    else sandbox().reply('stadium-enter-manage/info', info, new TypeError('offline'), info);
    await mine.savePages().catch(() => {});
    const saved = await savedPrices();
    expect(saved).toMatchObject([{ price: 3500 }, { price: 6000 }, { price: 8000 }]);
    model.clearPriceGrounds();
    model.changePriceItem(second, { grounds: chosenCourts });
    model.setAttr('has_vip')(0);
    await mine.savePages();
    expect(await record()).toMatchObject({ business: { has_vip: 0, stadium_prices: saved } });
  },
);

test('a new price whose save got no response is not added twice after one of its courts was replaced', async () => {
  const mine = await openOnPhone();
  const { businessInfoModel: model } = mine;
  addPrice(mine, { weeks: [6], grounds: [10701, 10704] });
  sandbox().loseReply('stadium-enter-manage/add-stadium-business');
  await mine.savePages().catch(() => {});
  const grounds = [...toJS(model.data.grounds).slice(0, 3), { name: 'VIP' }];
  model.setGroundsAfterSave(await mine.postAddStadiumGround(grounds));
  model.clearPriceGrounds();
  model.setAttr('has_vip')(0);
  await mine.savePages();
  expect([model.data.stadium_prices.length, (await savedPrices()).length]).toEqual([2, 2]);
});

test('a price whose only court was replaced stays in the form until another court is chosen', async () => {
  const mine = await openOnPhone();
  const { businessInfoModel: model } = mine;
  setPrice(mine, 35, { grounds: [10704] });
  await mine.savePages();
  const grounds = [...toJS(model.data.grounds).slice(0, 3), { name: 'VIP' }];
  model.setGroundsAfterSave(await mine.postAddStadiumGround(grounds));
  model.clearPriceGrounds();
  for (const has_vip of [0, 1]) {
    model.setAttr('has_vip')(has_vip);
    await mine.savePages();
  }
  model.changePriceItem(model.data.stadium_prices[0]!, { grounds: [10701] });
  await mine.savePages();
  expect(await savedPrices()).toMatchObject([{ price: 3500, grounds: [10701] }]);
});

test('choosing the courts of a price again keeps the higher price that a colleague has set', async () => {
  const [his, mine] = [await openOnPhone(), await openOnPhone()];
  const { businessInfoModel: model } = mine;
  const [item] = model.data.stadium_prices;
  const { grounds } = toJS(item!);
  model.clearPriceGrounds();
  model.setAttr('has_vip')(0);
  setPrice(his, 60);
  await his.savePages();
  await mine.savePages();
  expect(model.hasIncompleteEdits).toBe(false);
  model.changePriceItem(item!, { grounds });
  await mine.savePages();
  expect(await savedPrices()).toMatchObject([{ price: 6000, grounds }]);
});

test('a field that was never filled in arrives as null, and can be filled in without a question', async () => {
  const { world } = sandbox();
  Object.assign(applicationOf(world, world.venue(107)!).stadium, { guard: null });
  const confirm = jest.spyOn(alert, 'confirm');
  const mine = await openOnPhone();
  mine.stadiumInfoModel.setAttr('guard')('吴一');
  await mine.savePages();
  expect(confirm).not.toHaveBeenCalled();
  expect(await record()).toMatchObject({ stadium: { guard: '吴一' } });
  // Don't send a default for this field: only the servers set it.
  expect(sandbox().sent('stadium-enter-manage/add-stadium')[0]!.params).not.toHaveProperty('old_stadium_id');
});

test('if two managers have changed the weekdays of a price, the second one is asked, and the days are never mixed', async () => {
  const [his, mine] = [await openOnPhone(), await openOnPhone()];
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  // The price was for every day. One manager limits it to Saturdays, the other one to workdays.
  setPrice(his, 30, { weeks: [6] });
  await his.savePages();
  setPrice(mine, 30, { weeks: [1, 2, 3, 4, 5] });
  await mine.savePages();
  expect(confirm).toHaveBeenCalledTimes(1);
  expect(await savedPrices()).toMatchObject([{ weeks: [1, 2, 3, 4, 5] }]);
});

test('if two managers have changed the same field, the second one has to decide, and background saves skip it', async () => {
  const [his, mine] = [await openOnPhone(), await openOnPhone()];
  setPrice(his, 60);
  await his.savePages();
  setPrice(mine, 45.5);
  mine.stadiumInfoModel.setAttr('guard')('吴一');
  mine.saveInBackground(107);
  await settled();
  expect([await record(), mine.unsavedPages]).toMatchObject([
    { stadium: { guard: '吴一' }, business: { stadium_prices: [{ price: 6000 }] } },
    [2],
  ]);

  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(false);
  await expect(mine.savePages()).rejects.toMatchObject({ message: '' });
  expect([await savedPrices(), mine.unsavedPages]).toMatchObject([[{ price: 6000 }], [2]]);
  confirm.mockResolvedValue(true);
  await mine.savePages();
  const text = '现在是\n营业时间与价格：\n星期一、二、三、四、五、六、日 09:00-22:00 60元/小时';
  expect(confirm).toHaveBeenLastCalledWith(expect.objectContaining({ contentText: text }));
  expect(await savedPrices()).toMatchObject([{ price: 4550 }]);
});

test('a new price is recognised by its id once it has been saved', async () => {
  confirmDialogs();
  const mine = await openOnPhone();
  const { businessInfoModel: model } = mine;
  const added = addPrice(mine, { price: 60 });
  await mine.savePages();
  expect(model.data.stadium_prices[1]).toBe(added);

  const his = await openOnPhone();
  his.businessInfoModel.changePriceItem(his.businessInfoModel.data.stadium_prices[1]!, { price: 70 });
  await his.savePages();
  model.changePriceItem(added, { weeks: [1] });
  await mine.savePages();
  expect(await savedPrices()).toMatchObject([{ price: 3000 }, { price: 7000, weeks: [1] }]);
  expect(alert.confirm).not.toHaveBeenCalled();
});

test('does not ask about its own new price if the reload after the save has failed', async () => {
  confirmDialogs();
  const mine = await openOnPhone();
  const { businessInfoModel: model } = mine;
  const added = addPrice(mine, { price: 60 });
  sandbox().reply('stadium-enter-manage/info', info, { code: 500, message: '服务器忙' }, info);
  await mine.savePages();
  model.changePriceItem(added, { weeks: [1] });
  await mine.savePages();
  expect(await savedPrices()).toMatchObject([{ price: 3000 }, { price: 6000, weeks: [1] }]);
  expect(alert.confirm).not.toHaveBeenCalled();
});

test('an hourly price and a price per person for the same hours are two different prices', async () => {
  const [his, mine] = [await openOnPhone(), await openOnPhone()];
  const { businessInfoModel: model } = mine;
  for (const price_type of [0, 1]) addPrice(mine, { weeks: [6], price_type });
  await mine.savePages();
  await his.refresh();
  setPrice(his, 35);
  await his.savePages();
  model.setAttr('has_vip')(0);
  await mine.savePages();
  expect(await savedPrices()).toMatchObject([{ price: 3500 }, { price_type: 0 }, { price_type: 1 }]);
});

test('keeps a signing video if the response to its save is lost', async () => {
  const mine = await openOnPhone();
  sandbox().loseReply('stadium-enter-manage/add-stadium-sign-agree');
  const signed = { url: 'new.mp4', thumb: 'new.jpg', duration: 12, stadiumId: 107 };
  await expect(mine.saveVideo(signed)).rejects.toThrow('未收到结果，可能已提交');
  // A second video that never reaches the servers doesn't replace the first one.
  sandbox().reply('stadium-enter-manage/info', new TypeError('offline'), info);
  await expect(mine.saveVideo({ ...signed, url: 'newer.mp4' })).rejects.toThrow('网络异常');
  mine.saveInBackground(107);
  await settled();
  expect(await record()).toMatchObject({ agree: { sign_video_url: 'new.mp4' } });
});

test('a rejection disappears once its document is replaced, or once the servers no longer report it', async () => {
  const [his, mine] = [await openOnPhone(), await openOnPhone()];
  mine.errorModel.setQualificationAttr('principal_identity_card_person_pic', '图片不清晰');
  await his.paperChecks.change(107, 'principal_identity_card_person_pic', 'new.jpg');
  sandbox().reply('stadium-enter-manage/info', { code: 200, data: { ...(await record()), verified: null } });
  await mine.refresh();
  expect(mine.getPageFault()).toBeUndefined();
});

test('a page that loads the application again waits for a running background save', async () => {
  const { applyController: mine } = rootStore;
  stadium.setInfo({ id: 107 });
  await loadApplication();
  mine.stadiumInfoModel.setAttr('guard')('吴一');
  mine.saveInBackground(107);
  await loadApplication();
  expect(await record()).toMatchObject({ stadium: { guard: '吴一' } });
});

test('a region that someone else has chosen does not keep the names of the previous one', async () => {
  const [his, mine] = [await openOnPhone(), await openOnPhone()];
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

test('a venue is published with its latest prices', async () => {
  const [his, mine] = [await openOnPhone(), await openOnPhone()];
  Object.assign(sandbox().world.venue(107)!, { status: 0 });
  await stadium.fetchList(false);
  setPrice(his, 60);
  await his.savePages();
  await mine.publish();
  expect([await savedPrices(), sandbox().world.venue(107)!.status]).toMatchObject([[{ price: 6000 }], 2]);
});

test('a venue is only published once its court count is right, and errors of the servers are shown', async () => {
  const otherPhone = await openOnPhone();
  Object.assign(sandbox().world.venue(107)!, { status: 0 });
  await stadium.fetchList(false);
  otherPhone.businessInfoModel.clearPriceGrounds();
  otherPhone.businessInfoModel.setAttr('ground_count')('9');
  await otherPhone.savePages();

  const mine = await openOnPhone();
  const { businessInfoModel: model } = mine;
  const saved = sentPaths();
  expect([model.data.ground_count, model.data.stadium_prices[0]!.grounds.length]).toEqual([9, 4]);
  await expect(mine.publish()).rejects.toThrow();
  expect([currentToast(), sentPaths()]).toEqual(['请先确认片场编号', saved]);

  model.setGrounds(await mine.postAddStadiumGround(model.fitGrounds()!));
  const path = 'stadium-enter-manage/add-stadium-business';
  sandbox().reply(path, { code: 400, message: '场馆名称已被使用' }, { code: 400, message: '' });
  await expect(mine.publish()).rejects.toThrow('场馆名称已被使用');
  await expect(mine.publish()).rejects.toThrow('信息保存失败，请稍后重试');
  sandbox().reply(path);
  await mine.publish();
  expect(sandbox().world.venue(107)!.status).toBe(2);
});

test('shows an error and saves nothing if the latest record fails to load', async () => {
  const mine = await openOnPhone();
  mine.stadiumInfoModel.setAttr('guard')('吴一');
  sandbox().reply('stadium-enter-manage/info', new TypeError('offline'));
  await expect(mine.savePage(1)).rejects.toThrow('信息保存失败，请稍后重试');
  await expect(mine.mergeBeforeSave(BUSINESS_INFO_PAGE)).rejects.toThrow();
  expect([sentPaths(), mine.unsavedPages]).toEqual([[], [1]]);
});

test('keeps the picture of a document that is saved while the application is loading', async () => {
  const mine = await openOnPhone();
  const { paperChecks, qualificationModel } = mine;
  const path = 'stadium-enter-manage/info';
  sandbox().reply(path, { code: 200, data: await record() });
  const release = sandbox().holdReplies(path);
  mine.agreeModel.setAttr('sign_agree')(null);
  mine.saveInBackground(107);
  await settled();
  sandbox().reply(path);
  await paperChecks.change(107, 'business_license_pic', 'new.jpg');
  release();
  await settled();
  expect(qualificationModel.data.business_license_pic).toBe('new.jpg');
});

test('does not ask about the picture of a document that only this manager has changed', async () => {
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  const { paperChecks, savePage } = await openOnPhone();
  const check = 'stadium-enter-manage/check-pic';
  await paperChecks.change(107, 'principal_identity_card_pic_positive', 'one.jpg');
  sandbox().reply(check, { code: 400, message: '图片不清晰' });
  await paperChecks.change(107, 'principal_identity_card_pic_positive', 'two.jpg');
  sandbox().reply(check);
  await paperChecks.change(107, 'principal_identity_card_pic_contrary', 'back.jpg');
  await savePage(3);
  expect(confirm).not.toHaveBeenCalled();
});

test('the picture of a document is saved with its page if the picture check has not saved it', async () => {
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  const mine = await openOnPhone();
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
