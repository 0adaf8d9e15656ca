import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { StadiumVipSettingStore } from '@/stores/members/stadiumVipSetting';
import { vipSettingService } from '@/stores/members/vipSettingService';
import { settled, signedIn, useSandbox } from '../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const confirm = jest.spyOn(rootStore.alert, 'confirm');
beforeEach(() => {
  signedIn(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  confirm.mockReset().mockResolvedValue(true);
});

const path = 'stadium-vip-setting/save';
const saved = async () =>
  JSON.parse((await vipSettingService.getStadiumVipSetting(101)).data!.recharge_rules!).map(
    ({ sale_price }: { sale_price: number }) => sale_price / 100,
  );

/** Each has the page open on a phone of his own. */
async function opened() {
  const store = new StadiumVipSettingStore();
  store.setStore(rootStore);
  await store.fetchInfo();
  return store;
}

async function sell(...prices: number[]) {
  const { data } = await vipSettingService.getStadiumVipSetting(101);
  const kinds = prices.map((yuan, at) => ({
    valid_sn: at + 1,
    face_value: 50_000,
    sale_price: yuan * 100,
    valid_month: 12,
  }));
  await vipSettingService.postStadiumVipSetting({ ...data!, recharge_rules: JSON.stringify(kinds) });
}

const price = ({ data, editRule }: StadiumVipSettingStore, from: number, to: number) =>
  editRule(
    data.recharge_rules.findIndex(({ sale_price }) => Number(sale_price) === from),
    { sale_price: String(to) },
  );

function add({ data, addRechargeRule, editRule }: StadiumVipSettingStore, sale_price: number) {
  addRechargeRule();
  editRule(data.recharge_rules.length - 1, {
    face_value: '500',
    sale_price: String(sale_price),
    valid_month: 12,
  });
}

test('after a lost save that took a kind out, the next one takes out none of a colleague', async () => {
  await sell(450, 401, 350, 301);
  const [mine, his] = [await opened(), await opened()];
  mine.data.recharge_rules.shift();
  price(mine, 350, 360);
  sandbox().lose(path);
  await quietly(mine.submit());
  await settled();

  price(his, 401, 411);
  price(his, 301, 311);
  add(his, 500);
  add(his, 600);
  await his.submit();
  await settled();

  price(mine, 360, 370);
  await mine.submit();
  expect((await saved()).sort()).toEqual([311, 370, 411, 500, 600]);
});

test('a kind that was added twice by mistake is taken out once after a lost save', async () => {
  await sell(450, 400);
  const store = await opened();
  for (const yuan of [180, 180]) add(store, yuan);
  sandbox().lose(path);
  await quietly(store.submit());
  await settled();
  store.data.recharge_rules.pop();
  await store.submit();
  expect(await saved()).toEqual([450, 400, 180]);
});
