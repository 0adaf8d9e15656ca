import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import type { PriceItem } from '@/stores/venue/business/types';
import { routes } from '../../../../sandbox/areas';
import { settled, signedIn, useSandbox } from '../../../../sandbox/testing';
import { BusinessEditor } from './BusinessEditor';

const sandbox = useSandbox();
assembleStores();
const { alert, applyController: apply, nav, stadium } = rootStore;
const page = { isFocused: () => true, goBack: jest.fn() } as unknown as Navigator;

beforeEach(() => jest.spyOn(nav, 'navigate').mockImplementation(() => {}));
afterEach(() => jest.restoreAllMocks());

test.each([
  ['no answer', []],
  ['an answer, but not read again', []],
  ['no answer', [10701, 10702]],
])(
  'new prices for the same hours and other courts, saved with %s, all stay when the count is typed anew (courts %j chosen again)',
  async (how, chosen) => {
    signedIn(sandbox(), 7);
    await apply.getStadiumInfo({ stadium_id: 107 });
    const { businessInfoModel: model } = apply;
    const add = (fields: Partial<PriceItem>) => {
      model.pushPriceItem();
      const first = toJS(model.data.stadium_prices[0]!);
      model.changePriceItem(model.data.stadium_prices.at(-1)!, { ...first, id: 0, weeks: [6], ...fields });
    };
    add({ price: 60, grounds: [10701, 10702] });
    add({ price: 80, grounds: [10703, 10704] });
    const info = routes['GET stadium-enter-manage/info']!;
    if (how === 'no answer') sandbox().lose('stadium-enter-manage/add-stadium-business');
    else sandbox().reply('stadium-enter-manage/info', info, new TypeError('offline'), info);
    await apply.savePages().catch(() => {});
    await settled();
    const prices = () =>
      sandbox()
        .world.prices.filter(({ stadium_id }) => stadium_id === 107)
        .map(({ grounds, price }) => [price, grounds]);
    const before = prices();
    new BusinessEditor({ navigation: page }).setCount('5');
    model.changePriceItem(model.data.stadium_prices.at(-2)!, { grounds: chosen });
    await apply.savePages();
    expect(prices()).toEqual(before);
  },
);

test('a court that a colleague has added isn’t to be deleted after a numbering without an answer was given up', async () => {
  signedIn(sandbox(), 4);
  stadium.setInfo({ id: 104, is_wechat_stadium: 1 });
  await apply.getStadiumInfo({ stadium_id: 104 });
  const editor = new BusinessEditor({ navigation: page, host: 'stadium' });
  const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  sandbox().world.grounds.push({ id: 9, stadium_id: 104, name: 'VIP', sn: 5 });
  await editor.openGrounds();
  const grounds = toJS(editor.model.data.grounds);
  grounds[0]!.name = '大场';
  sandbox().lose('stadium/add-stadium-ground');
  await expect(editor.onSaveGrounds(grounds, page, false)).rejects.toThrow();
  // Back, and no to its question; then a tap on 片场编号 or on 片场 of a price.
  await editor.openGrounds();
  expect(confirm.mock.calls.map(([question]) => question?.contentText)).toEqual([]);
  expect(sandbox().world.grounds.some(({ name }) => name === 'VIP')).toBe(true);
});
