import { rootStore } from 'kovan-state/rootStore';
import { toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { signedIn, useSandbox } from '../../../sandbox/testing';
import { ApplyController } from './applyController';

assembleStores();
const sandbox = useSandbox();

async function opened() {
  const phone = new ApplyController();
  phone.setStore(rootStore);
  await phone.getStadiumInfo({ stadium_id: 107 });
  return phone;
}

test('a price that he has raised stays when I only choose its courts anew', async () => {
  signedIn(sandbox(), 7);
  const [his, mine] = [await opened(), await opened()];
  const { businessInfoModel: model } = mine;
  const item = model.data.stadium_prices[0]!;
  const { grounds } = toJS(item);
  // As typing the count does.
  model.clearPriceGrounds();
  model.setAttr('has_vip')(0);
  his.businessInfoModel.changePriceItem(his.businessInfoModel.data.stadium_prices[0]!, { price: 60 });
  await his.savePages();
  // 下一步, and back to the page.
  await mine.savePages();
  expect(model.hasBegun).toBe(false);
  model.changePriceItem(item, { grounds });
  await mine.savePages();
  expect(sandbox().world.prices.filter(({ stadium_id }) => stadium_id === 107)).toMatchObject([
    { price: 6000 },
  ]);
});
