import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { BUSINESS_INFO_PAGE } from '@/stores/apply/pages';
import { ordersOf } from '../../../../sandbox/data/orders';
import { settled, signedIn, until, useSandbox } from '../../../../sandbox/testing';
import { loadApplication } from '../useApplication';
import { BusinessEditor } from './BusinessEditor';
import { GroundNumbering } from './GroundNumbering';
import { mayOverlap } from './mayOverlap';

const sandbox = useSandbox();
assembleStores();
const { alert, applyController: apply, ground, nav, stadium } = rootStore;
const groundSave = 'stadium/add-stadium-ground';
const record = 'stadium-enter-manage/info';
const page = { isFocused: () => true, goBack: jest.fn() } as unknown as Navigator;

const saved = () => sandbox().world.grounds.filter(({ stadium_id }) => stadium_id === 104);
const names = () => saved().map(({ name }) => parseInt(name, 10));
const ids = () => saved().map(({ id }) => id);

async function opened() {
  signedIn(sandbox(), 4);
  stadium.setInfo({ id: 104, is_wechat_stadium: 1 });
  await apply.getStadiumInfo({ stadium_id: 104 });
  return new BusinessEditor({ navigation: page, host: 'stadium' });
}

beforeEach(() => jest.spyOn(nav, 'navigate').mockImplementation(() => {}));
afterEach(() => jest.restoreAllMocks());

test('a look at the grounds saves nothing, also when a colleague has added one', async () => {
  const editor = await opened();
  sandbox().world.grounds.push({ id: 9, stadium_id: 104, name: '6号片场', sn: 5 });
  await editor.openGrounds();
  expect(nav.navigate).toHaveBeenCalledWith('GroundSettingPage', expect.anything());
  await editor.onSaveGrounds(toJS(editor.model.data.grounds), page, false);
  expect([sandbox().sent(groundSave), names()]).toEqual([[], [1, 2, 3, 4, 5, 6]]);
});

const empty = { code: 200, message: '', data: null };
const partly = { code: 200, message: '', data: { stadium: { stadium_id: 104 } } };

test.each([
  ['venue that is open', empty, loadApplication],
  ['venue that applies', partly, () => apply.getStadiumInfo({ stadium_id: 104 })],
])('in a %s a record without its grounds replaces none', async (_, reply, load) => {
  signedIn(sandbox(), 4);
  stadium.setInfo({ id: 104, is_wechat_stadium: 1 });
  sandbox().reply(record, reply);
  await load();
  const editor = new BusinessEditor({ navigation: page, host: 'stadium' });
  const former = ids();
  editor.setCount('6');
  await editor.openGrounds();
  expect(ids().slice(0, 5)).toEqual(former);
  editor.setCount('4');
  const opening = editor.openGrounds();
  await until(() => alert.config.state);
  expect(alert.config.contentText).toBe('5号片场、6号片场');
  alert.tapCancel();
  await opening;
  expect(ids().slice(0, 5)).toEqual(former);
});

test('grounds go only after a yes to their names', async () => {
  const editor = await opened();
  const former = ids();
  for (const order of ordersOf(sandbox().world)) order.bill_status = 3;
  for (const answer of [alert.tapCancel, alert.tapConfirm]) {
    editor.setCount('3');
    const opening = editor.openGrounds();
    await until(() => alert.config.state);
    expect(alert.config.contentText).toBe('4号片场、5号片场');
    expect(ids()).toEqual(former);
    answer();
    await opening;
  }
  expect(ids()).toEqual(former.slice(0, 3));
});

test('a ground whose save had no answer is not made a second time', async () => {
  const editor = await opened();
  const former = ids();
  editor.setCount('7');
  sandbox().lose(groundSave);
  await editor.openGrounds();
  const made = ids();
  expect([names(), made.slice(0, 5)]).toEqual([[1, 2, 3, 4, 5, 6, 7], former]);
  await editor.openGrounds();
  expect(ids()).toEqual(made);
});

test('a count that is put back after a save without an answer is that of the servers too', async () => {
  const editor = await opened();
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  const former = ids();
  editor.setCount('7');
  sandbox().lose(groundSave);
  await editor.openGrounds();
  editor.setCount('5');
  await editor.openGrounds();
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ contentText: '6号片场、7号片场' }));
  expect(ids()).toEqual(former);
});

test('a colleague keeps the court that he adds after a save without an answer was found to be done', async () => {
  const editor = await opened();
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  editor.setCount('6');
  sandbox().lose(groundSave);
  await editor.openGrounds();
  await editor.openGrounds();
  sandbox().world.grounds.push({ id: 9, stadium_id: 104, name: 'VIP', sn: 6 });
  await editor.openGrounds();
  expect([confirm.mock.calls, ids().length]).toEqual([[], 7]);
});

test('a count that was left behind is made true, each price names its courts anew, and nobody is asked', async () => {
  const editor = await opened();
  const confirm = jest.spyOn(alert, 'confirm');
  const { model } = editor;
  model.setAttr('ground_count')('6');
  await editor.openGrounds();
  expect([ids().length, model.data.stadium_prices.some(({ grounds }) => grounds.length)]).toEqual([6, false]);
  editor.setCount('7');
  expect(await apply.catchUp(BUSINESS_INFO_PAGE)).toBe(true);
  expect([confirm.mock.calls, model.data.ground_count]).toEqual([[], 7]);
});

/** What a colleague has done since the editor was opened: renamed the third, deleted the second, added one. */
function editByColleague() {
  const { world } = sandbox();
  for (const price of world.prices) price.grounds = price.grounds.filter((id) => id !== 10402);
  world.grounds = world.grounds.filter(({ id }) => id !== 10402);
  saved()[1]!.name = '中心场';
  world.grounds.push({ id: 9, stadium_id: 104, name: 'VIP', sn: 5 });
}
const allNames = () => saved().map(({ name }) => name);

test('what a colleague has done to other grounds stays, and nobody is asked about it', async () => {
  const editor = await opened();
  const confirm = jest.spyOn(alert, 'confirm');
  const { model } = editor;
  await editor.openGrounds();
  const grounds = toJS(model.data.grounds);
  editByColleague();
  // The app was put away meanwhile.
  await apply.refresh();
  grounds[0]!.name = '一号场';
  await editor.onSaveGrounds([...grounds.slice(0, 3), grounds[4]!, grounds[3]!], page, false);
  expect(allNames()).toEqual(['一号场', '中心场', '5号片场', '4号片场', 'VIP']);
  expect([confirm.mock.calls, model.data.ground_count, model.isChanged]).toEqual([[], 5, false]);

  confirm.mockResolvedValue(true);
  await editor.openGrounds();
  saved()[0]!.name = '大场';
  const again = toJS(model.data.grounds);
  again[0]!.name = '小场';
  await editor.onSaveGrounds(again, page, false);
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ contentText: '现在是\n片场编号：大场' }));
  expect(allNames()[0]).toBe('小场');
});

test('names and an order that are put back after a save without an answer are saved as they show', async () => {
  const editor = await opened();
  const confirm = jest.spyOn(alert, 'confirm');
  await editor.openGrounds();
  const grounds = toJS(editor.model.data.grounds);
  const [first, second, ...rest] = grounds;
  sandbox().lose(groundSave);
  const wrong = [{ ...second!, name: '大场' }, first!, ...rest, { name: 'VlP', index: 6 }];
  await expect(editor.onSaveGrounds(wrong, page, false)).rejects.toThrow();
  expect(allNames()).toEqual(['大场', '1号片场', '3号片场', '4号片场', '5号片场', 'VlP']);
  await editor.onSaveGrounds([...grounds, { name: 'VIP', index: 6 }], page, false);
  expect(allNames()).toEqual(['1号片场', '2号片场', '3号片场', '4号片场', '5号片场', 'VIP']);
  expect(confirm).not.toHaveBeenCalled();
});

test('a typed count is that of the grounds by now: too small a one asks by name', async () => {
  const editor = await opened();
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(false);
  editByColleague();
  editor.setCount('4');
  await editor.openGrounds();
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ contentText: 'VIP' }));
  expect(allNames()).toHaveLength(5);
  editor.setCount('6');
  await editor.openGrounds();
  expect(allNames()).toEqual(['1号片场', '中心场', '4号片场', '5号片场', 'VIP', '6号片场']);
});

describe('a court that is replaced', () => {
  const prices = () => sandbox().world.prices.filter(({ stadium_id }) => stadium_id === 104);
  let confirm: jest.SpyInstance;

  beforeEach(() => {
    for (const order of ordersOf(sandbox().world)) order.bill_status = 3;
    confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  });

  async function replaceLast({ model, onSaveGrounds }: BusinessEditor) {
    const list = new GroundNumbering(toJS(model.data.grounds));
    list.replace(list.groundList.at(-1)!, list.takeNumber());
    await onSaveGrounds(list.plain, page, list.hasRemoved).catch(() => {});
  }

  test('leaves the price that it had for itself to the new one', async () => {
    const [own, ...others] = prices().reverse();
    for (const price of others) price.grounds = ids().slice(0, 4);
    own!.grounds = ids().slice(4);
    const editor = await opened();
    const { model } = editor;
    await editor.openGrounds();
    await replaceLast(editor);
    for (const item of model.data.stadium_prices)
      model.changePriceItem(item, { grounds: item.id === own!.id ? ids().slice(4) : ids().slice(0, 4) });
    expect(await apply.catchUp(BUSINESS_INFO_PAGE)).toBe(true);
    await apply.postAddStadiumBusiness('stadium');
    expect(prices().at(-1)).toMatchObject({ id: own!.id, price: own!.price, grounds: ids().slice(4) });
    expect(confirm).not.toHaveBeenCalled();
  });

  test('is nobody else’s change after a save without an answer', async () => {
    const editor = await opened();
    await editor.openGrounds();
    sandbox().lose(groundSave);
    await replaceLast(editor);
    await replaceLast(editor);
    expect(confirm).not.toHaveBeenCalled();
  });

  test('has the prices name their courts anew, also when its save had no answer and was given up', async () => {
    const editor = await opened();
    await editor.openGrounds();
    sandbox().lose(groundSave);
    await replaceLast(editor);
    const missing = '请填写营业信息 > 第1项 > 片场信息';
    expect(editor.model.fault).toBe(missing);
    await editor.openGrounds();
    expect(editor.model.fault).toBe(missing);
  });
});

test('a court that a colleague has added stays after a numbering without an answer was given up', async () => {
  const editor = await opened();
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  sandbox().world.grounds.push({ id: 9, stadium_id: 104, name: 'VIP', sn: 5 });
  await editor.openGrounds();
  const grounds = toJS(editor.model.data.grounds);
  grounds[0]!.name = '大场';
  sandbox().lose(groundSave);
  await expect(editor.onSaveGrounds(grounds, page, false)).rejects.toThrow();
  await editor.openGrounds();
  expect([confirm.mock.calls, allNames().at(-1)]).toEqual([[], 'VIP']);
});

test('a numbering that is saved again leaves alone what a colleague has done, and all screens name its courts', async () => {
  const editor = await opened();
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  for (const order of ordersOf(sandbox().world)) order.bill_status = 3;
  await editor.openGrounds();
  const grounds = toJS(editor.model.data.grounds);
  grounds[0]!.name = '大场';
  editByColleague();
  sandbox().lose(groundSave);
  await expect(editor.onSaveGrounds(grounds, page, false)).rejects.toThrow();
  await editor.onSaveGrounds(grounds, page, false);
  await settled();
  expect([confirm.mock.calls, allNames()]).toEqual([[], ['大场', '中心场', '4号片场', '5号片场', 'VIP']]);
  expect(ground.list.data.map(({ name }) => name)).toEqual(allNames());
});

test('prices that overlap are asked about until they are meant so, and others again', async () => {
  const { model } = await opened();
  const confirm = jest.spyOn(alert, 'confirm');
  const asked = async (answer: boolean) => {
    confirm.mockReset().mockResolvedValue(answer);
    expect(await mayOverlap(model)).toBe(answer || !confirm.mock.calls.length);
    return confirm.mock.lastCall?.[0]?.title;
  };
  const addEvening = (weeks: number[]) => {
    model.pushPriceItem();
    const evening = { weeks, hour_from: 19, hour_to: 21, grounds: ids(), price: 60 };
    model.changePriceItem(model.data.stadium_prices.at(-1)!, evening);
  };
  model.data.stadium_prices[1]!.hour_from = 17;
  model.giveUp();
  expect(await asked(false)).toBeUndefined();

  addEvening([6]);
  expect(await asked(false)).toBe('第1、2、3、4项的时段重叠');
  model.popPriceItem(0);
  expect(await asked(true)).toBe('第2、3项的时段重叠');
  model.changePriceItem(model.data.stadium_prices[2]!, { price: 55 });
  expect(await asked(false)).toBeUndefined();
  addEvening([5]);
  expect(await asked(false)).toBe('第1、4项的时段重叠');
});
