import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { storage } from 'kovan-util/storage';
import { toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { saveAndLeave } from '@/pages/apply/wizard/saveAndLeave';
import { confirmOverlaps, saveAll } from '@/pages/apply/wizard/submit';
import {
  currentToast,
  settled,
  showScreens,
  signInAs,
  useSandbox,
  waitUntil,
} from '../../../sandbox/testing';
import { openApplication } from './openApplication';

assembleStores();
const sandbox = useSandbox();
const { applyController: apply, stadium, nav } = rootStore;
const errorReply = (message: string, data?: object) => ({ code: 400, message, data });
const name = () => apply.stadiumInfoModel.data.stadium_name;

/** Opens the wizard and restores the changes that were stored for it. */
async function openWizard() {
  await apply.getStadiumInfo({ stadium_id: 107 });
  await apply.restoreDraft();
}

/** Closes the app and opens the wizard again. */
async function restart() {
  storage.forget();
  apply.reset();
  await openWizard();
}

beforeEach(() => {
  signInAs(sandbox());
  stadium.setInfo({ id: 101 });
});

test('a venue switch empties the forms, and a late response does not fill them again', async () => {
  await apply.getStadiumInfo({ stadium_id: 101 });
  expect(name()).toBe('飞羽智能羽毛球馆');
  const late = apply.getStadiumInfo({ stadium_id: 101 });
  stadium.setInfo({ id: 102 });
  await expect(late).rejects.toMatchObject({ stale: true });
  expect([name(), apply.businessInfoModel.data.grounds]).toEqual(['', []]);
});

test('only the response to the latest request is used', async () => {
  const first = apply.getStadiumInfo({ stadium_id: 102 }).catch(({ stale }) => stale);
  await apply.getStadiumInfo({ stadium_id: 101 });
  expect(await first).toBe(true);
  expect(name()).toBe('飞羽智能羽毛球馆');
});

test('the wizard does not continue after a save if another screen was opened meanwhile', async () => {
  signInAs(sandbox(), 7);
  await openWizard();
  apply.stadiumInfoModel.setAttr('stadium_addr')('东湖南路13号');
  const release = sandbox().holdReplies('stadium-enter-manage/add-stadium');
  const saved = saveAll(() => {});
  await waitUntil(() => sandbox().sent('stadium-enter-manage/add-stadium').length > 0);
  showScreens('BillDetail');
  release();
  await expect(saved).rejects.toMatchObject({ stale: true });
});

test('does not ask about unsaved changes while another screen is on top', async () => {
  signInAs(sandbox(), 7);
  await openWizard();
  apply.stadiumInfoModel.setAttr('stadium_addr')('东湖南路13号');
  sandbox().reply('stadium-enter-manage/add-stadium', errorReply('服务器繁忙'));
  const confirm = jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValueOnce(true);
  await saveAndLeave({ isFocused: () => false } as Navigator, () => {});
  expect([confirm.mock.calls, apply.unsavedPages]).toEqual([[], [1]]);
  confirm.mockRestore();
});

test('deletes the signing video only once, and keeps the consent', async () => {
  await apply.getStadiumInfo({ stadium_id: 101 });
  apply.agreeModel.clearVideoSignUrl();
  apply.agreeModel.clearVideoSignUrl();
  await settled();
  expect(sandbox().sent('stadium-enter-manage/add-stadium-sign-agree')).toMatchObject([
    { params: { stadium_id: '101', sign_agree: '1', sign_video_url: '', step: '0' } },
  ]);
  const text = '资料已更改，请重新录制签约视频';
  expect([currentToast(), apply.errorModel.data.sign_video]).toEqual([text, text]);
});

test('restores the previous video and its rejection if a new one cannot be saved', async () => {
  const navigate = jest.spyOn(nav, 'navigate').mockImplementation(() => {});
  await apply.getStadiumInfo({ stadium_id: 101 });
  apply.errorModel.setAttr('sign_video')('没有声音');
  const state = () => [toJS(apply.agreeModel.data), apply.errorModel.data.sign_video];
  const previousState = state();
  const video = { url: 'new.mp4', thumb: 'new.jpg', duration: 12, stadiumId: 101, isSignAgree: 1 };
  sandbox().reply('stadium-enter-manage/add-stadium-sign-agree', errorReply('服务器繁忙'), { code: 200 });
  await expect(apply.saveVideo(video)).rejects.toThrow();
  expect([state(), apply.unsavedPages]).toEqual([previousState, []]);
  await apply.saveVideo(video);
  expect(state()).toEqual([expect.objectContaining({ sign_video_url: 'new.mp4' }), '']);
  navigate.mockRestore();
});

test.each([
  [{ stadium_create_date: '2026-05-13' }, undefined],
  [{ stadium_create_date: '2026-05-14' }, '请填写正确的建馆时间'],
  [{ stadium_create_date: '0000-00-00' }, '请填写建馆时间'],
  [{ stadium_create_date: '0001-01-01 00:00:00' }, '请填写建馆时间'],
  [{ stadium_phone: '123' }, '请填写正确的订场电话'],
  [{ county_id: 0, guard: '' }, '请选择所在地区'],
  [{ guard: '王' }, '联系人请输入完整姓名'],
  [{ sex: 0 }, '请填写联系人性别'],
])('validates the venue information with %j: %s', async (fields, fault) => {
  setClock('2026-05-13 10:00');
  await apply.getStadiumInfo({ stadium_id: 101 });
  Object.assign(apply.stadiumInfoModel.data, fields);
  expect(apply.stadiumInfoModel.fault).toBe(fault);
});

const marks = { qualification: { attachment: '看不清' }, sign_video: '没有声音' };

test.each([
  [{}, {}, 1],
  [{ verified: marks }, {}, 3],
  [{ verified: marks, qualification: { qualification_ignore: 1 } }, {}, 4],
  [{ verified: marks }, { force: true, toPage: 2 }, 2],
])('the application %j, opened with the options %j, shows page %i', (record, options, selectedPage) => {
  const navigate = jest.spyOn(nav, 'navigate').mockImplementation(() => {});
  apply.loadData(record);
  apply.jumpToPage({ ...options, fromDialog: true });
  expect(navigate).toHaveBeenCalledWith(
    'ApplyIndexPage',
    expect.objectContaining({ selectedPage, fromDialog: true }),
  );
  navigate.mockRestore();
});

const consent = { sign_agree: {} };

test.each<[string, number, any]>([
  ['nothing', 1, {}],
  ['the signing video', 4, { agree: consent }],
  ['the documents and the signing video', 3, { agree: consent, qualification: {} }],
  [
    'the signing video and postpones the documents',
    4,
    { agree: consent, qualification: { qualification_ignore: 1 } },
  ],
  [
    'the documents and the video but has an invitation code',
    4,
    { agree: consent, qualification: {}, stadium: { enter_code: '8888' } },
  ],
])('an application without rejections that lacks %s opens on page %i', async (_, page, changes) => {
  const navigate = jest.spyOn(nav, 'navigate').mockImplementation(() => {});
  const record = (await apply.getStadiumInfo({ stadium_id: 101 }))!;
  apply.loadData({ ...record, ...changes, stadium: { ...record.stadium, ...changes.stadium } });
  apply.jumpToPage();
  expect(navigate.mock.calls[0]![1]).toMatchObject({ selectedPage: page });
  navigate.mockRestore();
});

test.each([
  ['网络繁忙', '信息保存失败，请稍后重试', undefined],
  ['您的邀请码有误', '您的邀请码有误', '您的邀请码有误'],
  ['邀请码有误', '信息保存失败，请稍后重试', undefined],
])(
  'a save that fails with "%s" shows "%s", and later pages are not saved',
  async (message, shownMessage, codeRejection) => {
    await apply.getStadiumInfo({ stadium_id: 101 });
    apply.stadiumInfoModel.setAttr('guard')('吴一');
    apply.businessInfoModel.setAttr('has_vip')(0);
    sandbox().reply('stadium-enter-manage/add-stadium', errorReply(message));
    await expect(apply.savePages()).rejects.toMatchObject({ message: shownMessage });
    expect(apply.errorModel.data.enter_code).toBe(codeRejection);
    expect(sandbox().sent('stadium-enter-manage/add-stadium-business')).toEqual([]);
  },
);

test('a page is not reported as failed if the response to its save is lost, and can be saved again', async () => {
  signInAs(sandbox(), 7);
  await apply.getStadiumInfo({ stadium_id: 107 });
  apply.stadiumInfoModel.setAttr('guard')('吴一');
  sandbox().loseReply('stadium-enter-manage/add-stadium');
  await expect(apply.savePage(1)).rejects.toThrow();
  expect([currentToast(), apply.unsavedPages]).toEqual(['未收到结果，可能已提交', [1]]);
  await apply.savePage(1);
  expect(apply.unsavedPages).toEqual([]);
});

test('reports what blocks a submission: incomplete pages one by one, then rejections', async () => {
  await apply.getStadiumInfo({ stadium_id: 101 });
  const { stadiumInfoModel, agreeModel, errorModel, qualificationModel } = apply;
  expect(apply.getPageFault()).toBeUndefined();
  errorModel.setAttr('sign_video')('没有声音');
  expect([apply.getPageFault()?.page, apply.getPageFault(false)]).toEqual([4, undefined]);
  qualificationModel.setAttr('business_license_pic')('');
  expect(apply.getPageFault()).toEqual({ page: 3, message: '营业执照未填写' });
  stadiumInfoModel.setAttr('enter_code')('8888');
  expect(apply.getPageFault()?.page).toBe(4);
  stadiumInfoModel.setAttr('guard')('');
  expect([apply.getPageFault()?.page, apply.whichPageShouldJump()]).toEqual([1, 1]);
  agreeModel.setAttr('sign_agree')(null);
  expect(apply.getPageFault()?.message).toBe('请先同意入驻服务协议');
});

test('a refused submission leads to the first page with a rejection', () => {
  expect(apply.errorModel.storeRejections({ stadium: '馆名有误', business: '价格有误' })).toEqual({
    page: 1,
    message: '馆名有误',
  });
});

test('a submission that is refused without a message shows a default one', async () => {
  signInAs(sandbox(), 7);
  sandbox().reply('stadium-enter-manage/submit', { code: 400, message: '', data: { agree: '' } });
  await expect(apply.postAddStadiumSubmit()).rejects.toThrow('信息填写不完整');
});

const saveInfoPath = 'stadium-enter-manage/add-stadium';
const complete = {
  stadium_name: '东湖羽毛球馆',
  stadium_phone: '010-64780107',
  stadium_addr: '东湖南路12号',
  province_id: 1,
  city_id: 1,
  county_id: 1,
  stadium_create_date: '2018-09-01',
  guard: '吴晓燕',
  sex: 2,
  phone: '13800000007',
};
const codes = () =>
  sandbox()
    .sent(saveInfoPath)
    .map(({ params }) => params.enter_code);

test('a rejected invitation code is marked, and everything else is still saved', async () => {
  signInAs(sandbox(), 7);
  await apply.getStadiumInfo({ stadium_id: 107 });
  apply.stadiumInfoModel.setAttr('guard')('吴一');
  apply.stadiumInfoModel.setAttr('enter_code')('1234');
  apply.businessInfoModel.setAttr('has_vip')(0);
  apply.saveInBackground(107);
  await settled();
  expect([codes(), apply.errorModel.data.enter_code]).toEqual([['1234', ''], '您的邀请码有误']);
  expect([apply.unsavedPages, apply.getPageFault(false)?.page]).toEqual([[], 1]);
  const { stadium: info, business } = (await apply.getStadiumInfo({ stadium_id: 107 }))!;
  expect([info?.guard, business?.has_vip]).toEqual(['吴一', 0]);
});

test('a corrected invitation code is saved without a question, even after a background save of the wrong one', async () => {
  signInAs(sandbox(), 7);
  await apply.getStadiumInfo({ stadium_id: 107 });
  apply.stadiumInfoModel.setAttr('enter_code')('1234');
  await expect(apply.savePage(1)).rejects.toThrow('您的邀请码有误');
  apply.saveInBackground(107);
  await settled();
  apply.stadiumInfoModel.setAttr('enter_code')('8888');
  apply.errorModel.setAttr('enter_code')('');
  await apply.savePage(1);
  expect(codes()).toEqual(['1234', '1234', '', '8888']);
});

test('for a listed venue, a rejected invitation code is still rejected after a background save', async () => {
  signInAs(sandbox(), 7);
  await stadium.fetchList(false);
  await apply.getStadiumInfo({ stadium_id: 107 });
  apply.stadiumInfoModel.setAttr('enter_code')('1234');
  await expect(apply.savePage(1)).rejects.toThrow('您的邀请码有误');
  apply.saveInBackground(107);
  await settled();
  await expect(apply.savePages()).rejects.toThrow('您的邀请码有误');
  expect([apply.getPageFault(false)?.page, codes().at(-1)]).toEqual([1, '1234']);

  apply.saveInBackground(107);
  // Clear the rejection, as typing does: the manager edits the code and changes it back.
  apply.errorModel.setAttr('enter_code')('');
  await expect(apply.savePage(1)).rejects.toThrow('您的邀请码有误');
});

test('keeps an open application when its venue becomes current, and stores its changes when another one does', async () => {
  signInAs(sandbox(), 7);
  stadium.setInfo();
  await stadium.fetchList(false);
  const isOpen = jest.spyOn(nav, 'containRouter').mockReturnValue(true);
  await apply.getStadiumInfo({ stadium_id: 107 });
  apply.stadiumInfoModel.setAttr('guard')('吴一');
  apply.agreeModel.setAttr('sign_agree')(null);
  stadium.setInfo({ id: 107 });
  expect([apply.stadiumInfoModel.data.guard, codes()]).toEqual(['吴一', []]);
  stadium.setInfo({ id: 102 });
  expect(apply.stadiumInfoModel.data.guard).toBe('');
  const { stadium: info, agree } = (await apply.getStadiumInfo({ stadium_id: 107 }))!;
  expect([info?.guard, agree?.sign_agree]).toEqual(['吴晓燕', undefined]);
  await apply.restoreDraft();
  expect([apply.stadiumInfoModel.data.guard, apply.unsavedPages]).toEqual(['吴一', [1]]);
  isOpen.mockRestore();
});

test('pages that players can see are only saved when they are complete', async () => {
  signInAs(sandbox(), 7);
  await stadium.fetchList(false);
  await apply.getStadiumInfo({ stadium_id: 107 });
  const { stadiumInfoModel, businessInfoModel } = apply;
  const publicData = () => {
    const { world } = sandbox();
    const prices = world.prices.filter(({ stadium_id }) => stadium_id === 107);
    return [world.venue(107)!.name, prices.length, world.venue(107)!.addr];
  };
  const prices = publicData()[1];
  stadiumInfoModel.setAttr('stadium_name')('');
  stadiumInfoModel.setAttr('stadium_addr')('东湖南路13号');
  businessInfoModel.setAttr('ground_count')('1');
  businessInfoModel.clearPriceGrounds();
  await expect(apply.savePage(1)).rejects.toMatchObject({ message: '请填写场馆名称' });
  await expect(apply.savePage(2)).rejects.toMatchObject({ message: '请填写营业信息 > 第1项 > 片场信息' });
  apply.saveInBackground(107);
  await settled();
  expect([prices, ...publicData()]).toEqual([expect.any(Number), '东湖羽毛球馆', prices, '东湖南路12号']);
  expect(prices).toBeGreaterThan(0);

  stadiumInfoModel.setAttr('stadium_name')('东湖新馆');
  await apply.savePage(1);
  expect(publicData()).toEqual(['东湖新馆', prices, '东湖南路13号']);
});

test('changes that players can see are only stored on the device until the manager continues', async () => {
  signInAs(sandbox(), 7);
  await stadium.fetchList(false);
  const { world } = sandbox();
  const venue = world.venue(107)!;
  const price = () => world.prices.find(({ stadium_id }) => stadium_id === 107)!.price;
  const { stadiumInfoModel, businessInfoModel } = apply;
  const formValues = () => [
    stadiumInfoModel.data.stadium_name,
    businessInfoModel.data.stadium_prices[0]?.price,
  ];
  await apply.getStadiumInfo({ stadium_id: 107 });
  const savedValues = [venue.name, price()];
  stadiumInfoModel.setAttr('stadium_name')('东');
  businessInfoModel.changePriceItem(businessInfoModel.data.stadium_prices[0]!, { price: 3 });
  apply.saveInBackground(107);
  await settled();
  expect([venue.name, price()]).toEqual(savedValues);

  venue.addr = '东湖南路13号';
  await restart();
  expect([formValues(), stadiumInfoModel.data.stadium_addr]).toEqual([['东', 3], '东湖南路13号']);
  // The page with the restored prices has to be shown once before it is saved. Restoring the draft again
  // doesn't replace what the manager has typed since.
  expect([apply.takeRestoredPage(), apply.takeRestoredPage()]).toEqual([2, undefined]);
  businessInfoModel.changePriceItem(businessInfoModel.data.stadium_prices[0]!, { price: 35 });
  await apply.restoreDraft();
  expect(formValues()).toEqual(['东', 35]);
  await apply.savePage(2);
  expect([venue.name, price()]).toEqual([savedValues[0], 3500]);

  apply.abandonEdits();
  apply.saveInBackground(107);
  await restart();
  expect([formValues(), apply.unsavedPages]).toEqual([[savedValues[0], 35], []]);
});

test.each([
  ['a listed venue', true],
  ['an unlisted venue', false],
])('changes to %s are restored if the app was closed before they could be saved', async (_, isListed) => {
  signInAs(sandbox(), 7);
  if (isListed) await stadium.fetchList(false);
  await apply.getStadiumInfo({ stadium_id: 107 });
  apply.stadiumInfoModel.setAttr('guard')('吴一');
  const record = 'stadium-enter-manage/info';
  sandbox().reply(record, new TypeError('offline'));
  apply.saveInBackground(107);
  await settled();

  sandbox().reply(record);
  await restart();
  expect(apply.stadiumInfoModel.data.guard).toBe('吴一');
  // Once the servers have the changes, the device no longer stores them.
  apply.saveInBackground(107);
  await settled();
  await apply.savePages();
  sandbox().world.venue(107)!.addr = '东湖南路13号';
  apply.reset();
  await openWizard();
  expect([apply.unsavedPages, apply.stadiumInfoModel.data.stadium_addr]).toEqual([[], '东湖南路13号']);
});

test('abandoned changes that players cannot see yet are sent once more, and dropped if rejected', async () => {
  signInAs(sandbox(), 7);
  const { businessInfoModel } = apply;
  const price = () => businessInfoModel.data.stadium_prices[0]!;
  await openWizard();
  apply.stadiumInfoModel.setAttr('stadium_name')('东');
  businessInfoModel.changePriceItem(price(), { price: 35 });
  sandbox().reply(saveInfoPath, errorReply('场馆名称有误'));
  apply.abandonEdits();
  apply.saveInBackground(107);
  await settled();
  sandbox().reply(saveInfoPath);
  await restart();
  expect([name(), price().price, apply.unsavedPages]).toEqual(['东湖羽毛球馆', 35, []]);
});

test('changes that were saved while another page covered the wizard do not overwrite newer ones later', async () => {
  signInAs(sandbox(), 7);
  const open = jest.spyOn(nav, 'containRouter').mockReturnValue(true);
  const read = async () => {
    await openWizard();
    return [apply.unsavedPages, apply.stadiumInfoModel.data.stadium_addr];
  };
  await read();
  apply.stadiumInfoModel.setAttr('stadium_addr')('东湖南路14号');
  apply.freeModels();
  await apply.backgroundSaves;
  const venue = sandbox().world.venue(107)!;
  expect(venue.addr).toBe('东湖南路14号');
  venue.addr = '东湖南路15号';
  expect(await read()).toEqual([[], '东湖南路15号']);
  open.mockRestore();
});

test.each([
  ['a listed venue', true],
  ['an unlisted venue', false],
])('unsaved changes to %s are restored when the manager signs in again', async (_, isListed) => {
  const nameSeenBy = async (userId: number) => {
    storage.forget();
    signInAs(sandbox(), userId);
    if (isListed) await stadium.fetchList(false);
    await openWizard();
    return name();
  };
  const colleague = 1;
  sandbox().world.venue(107)!.staff.push({ user: colleague, role_id: 2, role_name: '馆长' });
  const open = jest.spyOn(nav, 'containRouter').mockReturnValue(true);
  const previousName = await nameSeenBy(7);
  apply.stadiumInfoModel.setAttr('stadium_name')('东湖新馆');
  expect(apply.unsavedPrivatePages).toEqual(isListed ? [] : [1]);
  await rootStore.user.logout();
  open.mockRestore();
  expect([codes(), await nameSeenBy(colleague), await nameSeenBy(7)]).toEqual([[], previousName, '东湖新馆']);
});

test('opening another application saves no half-typed text of the one that is open', async () => {
  signInAs(sandbox(), 7);
  sandbox().world.venue(102)!.staff.push({ user: 7, role_id: 2, role_name: '馆长' });
  await stadium.fetchList(false);
  const open = jest.spyOn(nav, 'containRouter').mockReturnValue(true);
  const navigate = jest.spyOn(nav, 'navigate').mockImplementation(() => {});
  await apply.getStadiumInfo({ stadium_id: 107 });
  apply.stadiumInfoModel.setAttr('stadium_name')('东');
  const names: string[] = [];
  for (const id of [107, 102, 107]) {
    await openApplication(id);
    names.push(name());
  }
  expect(names).toEqual(['东', '城东羽毛球俱乐部', '东']);
  expect([codes(), navigate.mock.calls.length]).toEqual([[], 3]);
  open.mockRestore();
  navigate.mockRestore();
});

test.each([
  [107, 1, '1'],
  [107, 0, '0'],
  [102, 1, '0'],
])(
  'venue %i is saved with its own status, not that of the current venue (listed: %i)',
  async (id, isListed, is_online) => {
    signInAs(sandbox(), 7);
    const row = { id, status: isListed * 2, is_wechat_stadium: Number(id === 107) };
    stadium.setList([row, { id: 104, status: 2, is_wechat_stadium: 1 }]);
    stadium.setInfo({ id: id === 107 ? 101 : 104, is_wechat_stadium: Number(id !== 107) });
    apply.stadiumInfoModel.data.stadium_id = id;
    sandbox().reply(saveInfoPath, { code: 200 });
    sandbox().reply('stadium-enter-manage/add-stadium-ground', { code: 200, data: [] });
    Object.assign(apply.stadiumInfoModel.data, complete);
    await apply.postAddStadiumInfo();
    await apply.postAddStadiumGround([]);
    const sent = [saveInfoPath, 'stadium-enter-manage/add-stadium-ground'].map(
      (path) => sandbox().sent(path)[0],
    );
    expect(sent).toMatchObject([{ params: { is_online } }, { params: { is_online } }]);
  },
);

test('continuing an unchanged application keeps what a colleague has changed on the listed venue', async () => {
  signInAs(sandbox(), 7);
  await stadium.fetchList(false);
  await apply.getStadiumInfo({ stadium_id: 107 });
  const { world } = sandbox();
  const price = world.prices.find(({ stadium_id }) => stadium_id === 107)!;
  Object.assign(price, { price: 9900 });
  world.venue(107)!.name = '东湖新馆';
  await apply.savePage(2);
  await apply.savePages();
  expect([price, world.venue(107)]).toMatchObject([{ price: 9900 }, { name: '东湖新馆' }]);
  expect(world.prices).toContain(price);
});

test('asks about overlapping prices of a new venue, even if they were saved in the background', async () => {
  signInAs(sandbox(), 7);
  await apply.getStadiumInfo({ stadium_id: 107 });
  const { businessInfoModel: model } = apply;
  model.pushPriceItem();
  const [first, added] = model.data.stadium_prices;
  model.changePriceItem(added!, { ...toJS(first!), id: 0, price: 60 });
  apply.saveInBackground(107);
  await settled();
  jest.spyOn(rootStore.alert, 'confirm').mockResolvedValueOnce(false);
  const show = jest.fn();
  expect([apply.unsavedPages, await confirmOverlaps(show), show.mock.calls]).toEqual([[], false, [[2]]]);
});

test('saves changes when the app goes to the background, but not while a venue is being published', async () => {
  signInAs(sandbox(), 7);
  await apply.getStadiumInfo({ stadium_id: 107 });
  const saveRequests = () =>
    sandbox()
      .sent()
      .filter(({ path }) => path.includes('/add-'));
  apply.stadiumInfoModel.setAttr('guard')('吴一');
  apply.saveInBackground(107);
  await settled();
  expect(saveRequests()).toMatchObject([{ params: { stadium_id: '107', guard: '吴一' } }]);
  expect(apply.unsavedPages).toEqual([]);

  apply.businessInfoModel.setAttr('has_vip')(0);
  const published = apply.publish();
  apply.saveInBackground(107);
  await published;
  apply.saveInBackground(107);
  apply.stadiumInfoModel.setAttr('guard')('吴二');
  apply.saveInBackground(107);
  apply.reset();
  await settled();
  expect(saveRequests().slice(1)).toMatchObject([{ params: { is_online: '1' } }]);
});

test('a venue keeps its prices if the response to its publication is lost', async () => {
  signInAs(sandbox(), 7);
  await apply.getStadiumInfo({ stadium_id: 107 });
  const venue = sandbox().world.venue(107)!;
  Object.assign(venue, { status: 0 });
  await stadium.fetchList(false);
  sandbox().loseReply('stadium-enter-manage/add-stadium-business');
  await expect(apply.publish()).rejects.toThrow();
  await settled();
  const { businessInfoModel: model } = apply;
  model.changePriceItem(model.data.stadium_prices[0]!, { price: 3 });
  apply.saveInBackground(107);
  await settled();
  const prices = sandbox().world.prices.filter(({ stadium_id }) => stadium_id === 107);
  expect([venue.status, prices.map(({ price }) => price)]).toEqual([2, [3000]]);
});
