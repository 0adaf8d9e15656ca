import { sendChange } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { BUSINESS_INFO_PAGE } from '@/stores/apply/pages';
import { ordersOf } from '../../../../sandbox/data/orders';
import { signedIn, useSandbox } from '../../../../sandbox/testing';
import { loadApplication } from '../useApplication';
import { BusinessEditor } from './BusinessEditor';
import { GroundNumbering } from './GroundNumbering';
import { PriceSettingDialog } from './PriceSettingDialog';

const sandbox = useSandbox();
assembleStores();
const { alert, applyController: apply, nav, stadium } = rootStore;
const page = { isFocused: () => true, goBack: jest.fn() } as unknown as Navigator;
const prices = () => sandbox().world.prices.filter(({ stadium_id }) => stadium_id === 104);

/** As the button of the page does. */
const save = () =>
  sendChange('venue.business', {
    before: async () => (await apply.catchUp(BUSINESS_INFO_PAGE)) && apply.businessInfoModel.validData(),
    send: () => apply.postAddStadiumBusiness('stadium', 0),
    done: '提交成功～',
  });

beforeEach(() => jest.spyOn(nav, 'navigate').mockImplementation(() => {}));
afterEach(() => jest.restoreAllMocks());

/** A WeChat venue whose 5th court has a price of its own. */
async function opened() {
  signedIn(sandbox(), 4);
  const { world } = sandbox();
  for (const order of ordersOf(world)) order.bill_status = 3;
  for (const price of prices()) price.grounds = price.id === 814 ? [10405] : [10401, 10402, 10403, 10404];
  stadium.setInfo({ id: 104, is_wechat_stadium: 1 });
  await loadApplication();
  return new BusinessEditor({ navigation: page, host: 'stadium' });
}

test.each(['继续保存', '返回'])(
  'a court that is replaced takes the price over that it had for itself (%s)',
  async (answer) => {
    const editor = await opened();
    const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(answer !== '返回');
    const { model } = editor;
    await editor.openGrounds();
    const list = new GroundNumbering(toJS(model.data.grounds));
    list.replace(list.groundList[4]!, list.takeNumber());
    await editor.onSaveGrounds(list.plain, page, list.hasRemoved);
    const ids = model.data.grounds.map(({ id }) => Number(id));
    const pick = jest.spyOn(PriceSettingDialog, 'showGround');
    for (const item of model.data.stadium_prices) {
      pick.mockResolvedValue(item.id === 814 ? ids.slice(4) : ids.slice(0, 4));
      await editor.pickGrounds(item);
    }
    const shown = model.data.stadium_prices.map(({ id, price, grounds }) => ({
      id,
      price: price * 100,
      grounds: [...grounds],
    }));
    await save().catch(() => {});
    expect([
      confirm.mock.calls.length,
      prices().map(({ id, price, grounds }) => ({ id, price, grounds })),
    ]).toEqual([0, shown]);
  },
);

test('one’s own replaced court is no change by somebody else after a save without an answer', async () => {
  const editor = await opened();
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  await editor.openGrounds();
  const list = new GroundNumbering(toJS(editor.model.data.grounds));
  list.replace(list.groundList[4]!, list.takeNumber());
  sandbox().lose('stadium/add-stadium-ground');
  await editor.onSaveGrounds(list.plain, page, list.hasRemoved).catch(() => {});
  await editor.onSaveGrounds(list.plain, page, list.hasRemoved);
  expect(confirm.mock.calls.map(([q]) => q?.contentText)).toEqual([]);
});

test('a replaced court whose save had no answer, and that was given up, has a price or shows that it has none', async () => {
  const editor = await opened();
  for (const price of prices()) price.grounds = [10401, 10402, 10403, 10404, 10405];
  await loadApplication();
  jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  const { model } = editor;
  await editor.openGrounds();
  const list = new GroundNumbering(toJS(model.data.grounds));
  list.replace(list.groundList[4]!, list.takeNumber());
  sandbox().lose('stadium/add-stadium-ground');
  await editor.onSaveGrounds(list.plain, page, list.hasRemoved).catch(() => {});
  // Back, and no to the question; then the row of the numbering again.
  await editor.openGrounds();
  model.setAttr('has_vip')(0);
  const fault = model.fault;
  await save().catch(() => {});
  const last = model.data.grounds.at(-1)!;
  expect(fault !== undefined || prices().every(({ grounds }) => grounds.includes(last.id!))).toBe(true);
});
