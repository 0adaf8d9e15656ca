import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { BUSINESS_INFO_PAGE } from '@/stores/apply/pages';
import { ordersOf } from '../../../../sandbox/data/orders';
import { currentToast, settled, signInAs, useSandbox, waitUntil } from '../../../../sandbox/testing';
import { loadApplication } from '../useApplication';
import { BusinessEditor } from './BusinessEditor';
import { confirmOverlappingPrices } from './confirmOverlappingPrices';
import { EditableGrounds } from './EditableGrounds';

const sandbox = useSandbox();
assembleStores();
const { alert, applyController: apply, ground, nav, stadium } = rootStore;
const saveGroundsPath = 'stadium/add-stadium-ground';
const record = 'stadium-enter-manage/info';
const page = { isFocused: () => true, goBack: jest.fn() } as unknown as Navigator;

const savedGrounds = () => sandbox().world.grounds.filter(({ stadium_id }) => stadium_id === 104);
const names = () => savedGrounds().map(({ name }) => parseInt(name, 10));
const ids = () => savedGrounds().map(({ id }) => id);

async function openEditor() {
  signInAs(sandbox(), 4);
  stadium.setInfo({ id: 104, is_wechat_stadium: 1 });
  await apply.getStadiumInfo({ stadium_id: 104 });
  return new BusinessEditor({ navigation: page, host: 'stadium' });
}

beforeEach(() => jest.spyOn(nav, 'navigate').mockImplementation(() => {}));
afterEach(() => jest.restoreAllMocks());

test('opening the courts saves nothing, even if a colleague has added one', async () => {
  const editor = await openEditor();
  sandbox().world.grounds.push({ id: 9, stadium_id: 104, name: '6号片场', sn: 5 });
  await editor.openGrounds();
  expect(nav.navigate).toHaveBeenCalledWith('GroundSettingPage', expect.anything());
  await editor.onSaveGrounds(toJS(editor.model.data.grounds), page, false);
  expect([sandbox().sent(saveGroundsPath), names()]).toEqual([[], [1, 2, 3, 4, 5, 6]]);
});

const empty = { code: 200, message: '', data: null };
const partialReply = { code: 200, message: '', data: { stadium: { stadium_id: 104 } } };

test.each([
  ['venue that is open', empty, loadApplication],
  ['venue that is still applying', partialReply, () => apply.getStadiumInfo({ stadium_id: 104 })],
])('at a %s, a response without courts does not replace the existing ones', async (_, reply, load) => {
  signInAs(sandbox(), 4);
  stadium.setInfo({ id: 104, is_wechat_stadium: 1 });
  sandbox().reply(record, reply);
  await load();
  const editor = new BusinessEditor({ navigation: page, host: 'stadium' });
  const idsBefore = ids();
  editor.setCount('6');
  await editor.openGrounds();
  expect(ids().slice(0, 5)).toEqual(idsBefore);
  editor.setCount('4');
  const opening = editor.openGrounds();
  await waitUntil(() => alert.config.state);
  expect(alert.config.contentText).toBe('5号片场、6号片场');
  alert.tapCancel();
  await opening;
  expect(ids().slice(0, 5)).toEqual(idsBefore);
});

test('does not replace the courts of a published venue if their list is refused', async () => {
  const editor = await openEditor();
  stadium.setInfo({ id: 104, is_wechat_stadium: 1, status: 2 });
  sandbox().reply(record, empty);
  sandbox().reply('stadium-ground/list', { code: 400, message: '操作太频繁，请稍后再试' });
  editor.setCount('6');
  await editor.openGrounds();
  expect([sandbox().sent(saveGroundsPath), currentToast()]).toEqual([[], '获取片场失败，请稍后重试']);
});

test('asks before removing courts, and names them', async () => {
  const editor = await openEditor();
  const idsBefore = ids();
  for (const order of ordersOf(sandbox().world)) order.bill_status = 3;
  for (const answer of [alert.tapCancel, alert.tapConfirm]) {
    editor.setCount('3');
    const opening = editor.openGrounds();
    await waitUntil(() => alert.config.state);
    expect(alert.config.contentText).toBe('4号片场、5号片场');
    expect(ids()).toEqual(idsBefore);
    answer();
    await opening;
  }
  expect(ids()).toEqual(idsBefore.slice(0, 3));
});

test('does not add a court again after a lost response', async () => {
  const editor = await openEditor();
  const idsBefore = ids();
  editor.setCount('7');
  sandbox().loseReply(saveGroundsPath);
  await editor.openGrounds();
  const idsAfter = ids();
  expect([names(), idsAfter.slice(0, 5)]).toEqual([[1, 2, 3, 4, 5, 6, 7], idsBefore]);
  await editor.openGrounds();
  expect(ids()).toEqual(idsAfter);
});

test('changing the count back after a lost response removes the added courts again', async () => {
  const editor = await openEditor();
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  const idsBefore = ids();
  editor.setCount('7');
  sandbox().loseReply(saveGroundsPath);
  await editor.openGrounds();
  editor.setCount('5');
  await editor.openGrounds();
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ contentText: '6号片场、7号片场' }));
  expect(ids()).toEqual(idsBefore);
});

test('keeps a court that a colleague adds after a lost response has been resolved', async () => {
  const editor = await openEditor();
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  editor.setCount('6');
  sandbox().loseReply(saveGroundsPath);
  await editor.openGrounds();
  await editor.openGrounds();
  sandbox().world.grounds.push({ id: 9, stadium_id: 104, name: 'VIP', sn: 6 });
  await editor.openGrounds();
  expect([confirm.mock.calls, ids().length]).toEqual([[], 7]);
});

test('adds the courts for a count that was changed earlier, and clears the courts of all prices', async () => {
  const editor = await openEditor();
  const confirm = jest.spyOn(alert, 'confirm');
  const { model } = editor;
  model.setAttr('ground_count')('6');
  await editor.openGrounds();
  expect([ids().length, model.data.stadium_prices.some(({ grounds }) => grounds.length)]).toEqual([6, false]);
  editor.setCount('7');
  expect(await apply.mergeBeforeSave(BUSINESS_INFO_PAGE)).toBe(true);
  expect([confirm.mock.calls, model.data.ground_count]).toEqual([[], 7]);
});

/** Edits the courts as a colleague would: renames the third, deletes the second and adds one. */
function editByColleague() {
  const { world } = sandbox();
  for (const price of world.prices) price.grounds = price.grounds.filter((id) => id !== 10402);
  world.grounds = world.grounds.filter(({ id }) => id !== 10402);
  savedGrounds()[1]!.name = '中心场';
  world.grounds.push({ id: 9, stadium_id: 104, name: 'VIP', sn: 5 });
}
const courtNames = () => savedGrounds().map(({ name }) => name);

test("keeps a colleague's changes to other courts, and asks only about a court that both have changed", async () => {
  const editor = await openEditor();
  const confirm = jest.spyOn(alert, 'confirm');
  const { model } = editor;
  await editor.openGrounds();
  const grounds = toJS(model.data.grounds);
  editByColleague();
  // Merge the latest record into the form, as the application wizard does when the app goes to the background
  // with unsaved changes.
  await apply.refresh();
  grounds[0]!.name = '一号场';
  await editor.onSaveGrounds([...grounds.slice(0, 3), grounds[4]!, grounds[3]!], page, false);
  expect(courtNames()).toEqual(['一号场', '中心场', '5号片场', '4号片场', 'VIP']);
  expect([confirm.mock.calls, model.data.ground_count, model.isChanged]).toEqual([[], 5, false]);

  confirm.mockResolvedValue(true);
  await editor.openGrounds();
  savedGrounds()[0]!.name = '大场';
  const again = toJS(model.data.grounds);
  again[0]!.name = '小场';
  await editor.onSaveGrounds(again, page, false);
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ contentText: '现在是\n片场编号：大场' }));
  expect(courtNames()[0]).toBe('小场');
});

test('court names and their order can be changed back after a lost response', async () => {
  const editor = await openEditor();
  const confirm = jest.spyOn(alert, 'confirm');
  await editor.openGrounds();
  const grounds = toJS(editor.model.data.grounds);
  const [first, second, ...rest] = grounds;
  sandbox().loseReply(saveGroundsPath);
  const wrong = [{ ...second!, name: '大场' }, first!, ...rest, { name: 'VlP', index: 6 }];
  await expect(editor.onSaveGrounds(wrong, page, false)).rejects.toThrow();
  expect(courtNames()).toEqual(['大场', '1号片场', '3号片场', '4号片场', '5号片场', 'VlP']);
  await editor.onSaveGrounds([...grounds, { name: 'VIP', index: 6 }], page, false);
  expect(courtNames()).toEqual(['1号片场', '2号片场', '3号片场', '4号片场', '5号片场', 'VIP']);
  expect(confirm).not.toHaveBeenCalled();
});

test('compares a typed count with the latest courts, and names those that would be removed', async () => {
  const editor = await openEditor();
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(false);
  editByColleague();
  editor.setCount('4');
  await editor.openGrounds();
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ contentText: 'VIP' }));
  expect(courtNames()).toHaveLength(5);
  editor.setCount('6');
  await editor.openGrounds();
  expect(courtNames()).toEqual(['1号片场', '中心场', '4号片场', '5号片场', 'VIP', '6号片场']);
});

describe('replacing a court', () => {
  const prices = () => sandbox().world.prices.filter(({ stadium_id }) => stadium_id === 104);
  let confirm: jest.SpyInstance;

  beforeEach(() => {
    for (const order of ordersOf(sandbox().world)) order.bill_status = 3;
    confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  });

  async function replaceLast({ model, onSaveGrounds }: BusinessEditor) {
    const list = new EditableGrounds(toJS(model.data.grounds));
    list.replace(list.groundList.at(-1)!, list.takeNumber());
    await onSaveGrounds(list.plainGrounds, page, list.hasRemoved).catch(() => {});
  }

  test('keeps a price that was only for the old court, so that it can be used for the new one', async () => {
    const [oldCourtPrice, ...others] = prices().reverse();
    for (const price of others) price.grounds = ids().slice(0, 4);
    oldCourtPrice!.grounds = ids().slice(4);
    const editor = await openEditor();
    const { model } = editor;
    await editor.openGrounds();
    await replaceLast(editor);
    for (const item of model.data.stadium_prices)
      model.changePriceItem(item, {
        grounds: item.id === oldCourtPrice!.id ? ids().slice(4) : ids().slice(0, 4),
      });
    expect(await apply.mergeBeforeSave(BUSINESS_INFO_PAGE)).toBe(true);
    await apply.postAddStadiumBusiness('stadium');
    expect(prices().at(-1)).toMatchObject({
      id: oldCourtPrice!.id,
      price: oldCourtPrice!.price,
      grounds: ids().slice(4),
    });
    expect(confirm).not.toHaveBeenCalled();
  });

  test('does not count as a change by someone else after a lost response', async () => {
    const editor = await openEditor();
    await editor.openGrounds();
    sandbox().loseReply(saveGroundsPath);
    await replaceLast(editor);
    await replaceLast(editor);
    expect(confirm).not.toHaveBeenCalled();
  });

  test('requires the courts of each price to be chosen again, even after a lost response', async () => {
    const editor = await openEditor();
    await editor.openGrounds();
    sandbox().loseReply(saveGroundsPath);
    await replaceLast(editor);
    const missing = '请填写营业信息 > 第1项 > 片场信息';
    expect(editor.model.fault).toBe(missing);
    await editor.openGrounds();
    expect(editor.model.fault).toBe(missing);
  });
});

test('keeps a court that a colleague has added when renaming is abandoned after a lost response', async () => {
  const editor = await openEditor();
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  sandbox().world.grounds.push({ id: 9, stadium_id: 104, name: 'VIP', sn: 5 });
  await editor.openGrounds();
  const grounds = toJS(editor.model.data.grounds);
  grounds[0]!.name = '大场';
  sandbox().loseReply(saveGroundsPath);
  await expect(editor.onSaveGrounds(grounds, page, false)).rejects.toThrow();
  await editor.openGrounds();
  expect([confirm.mock.calls, courtNames().at(-1)]).toEqual([[], 'VIP']);
});

test('saving court names again keeps the changes of a colleague, and updates the names everywhere', async () => {
  const editor = await openEditor();
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  for (const order of ordersOf(sandbox().world)) order.bill_status = 3;
  await editor.openGrounds();
  const grounds = toJS(editor.model.data.grounds);
  grounds[0]!.name = '大场';
  editByColleague();
  sandbox().loseReply(saveGroundsPath);
  await expect(editor.onSaveGrounds(grounds, page, false)).rejects.toThrow();
  await editor.onSaveGrounds(grounds, page, false);
  await settled();
  expect([confirm.mock.calls, courtNames()]).toEqual([[], ['大场', '中心场', '4号片场', '5号片场', 'VIP']]);
  expect(ground.list.data.map(({ name }) => name)).toEqual(courtNames());
});

test('asks about overlapping prices until they are confirmed, and again about new overlaps', async () => {
  const { model } = await openEditor();
  const confirm = jest.spyOn(alert, 'confirm');
  const askOverlap = async (answer: boolean) => {
    confirm.mockReset().mockResolvedValue(answer);
    expect(await confirmOverlappingPrices(model)).toBe(answer || !confirm.mock.calls.length);
    return confirm.mock.lastCall?.[0]?.title;
  };
  const addEvening = (weeks: number[]) => {
    model.pushPriceItem();
    const evening = { weeks, hour_from: 19, hour_to: 21, grounds: ids(), price: 60 };
    model.changePriceItem(model.data.stadium_prices.at(-1)!, evening);
  };
  model.data.stadium_prices[1]!.hour_from = 17;
  model.abandonEdits();
  expect(await askOverlap(false)).toBeUndefined();

  addEvening([6]);
  expect(await askOverlap(false)).toBe('第1、2、3、4项的时段重叠');
  model.popPriceItem(0);
  expect(await askOverlap(true)).toBe('第2、3项的时段重叠');
  model.changePriceItem(model.data.stadium_prices[2]!, { price: 55 });
  expect(await askOverlap(false)).toBeUndefined();
  addEvening([5]);
  expect(await askOverlap(false)).toBe('第1、4项的时段重叠');
});
