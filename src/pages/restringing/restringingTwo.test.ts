import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { settled, signedIn, useSandbox } from '../../../sandbox/testing';
import { readTypes, ServiceSettings } from './ServiceSettings';

const sandbox = useSandbox();
assembleStores();
let asked: jest.SpyInstance;

beforeEach(() => {
  signedIn(sandbox());
  rootStore.stadium.setInfo({ id: 101 });
  asked = jest.spyOn(rootStore.alert, 'confirm').mockResolvedValue(true);
});
afterEach(() => jest.restoreAllMocks());

const read = async () => (await readTypes(101)).data;
const opened = async () => new ServiceSettings(await read());

test('the days that show at 完成 are saved, though a colleague has completed since a type took them along', async () => {
  const [his, mine] = [await opened(), await opened()];
  his.days = 10;
  await his.saveType({ name: '新线', amount: '44' }, his.types[1]);
  mine.description = '当天可取';
  await mine.complete();
  expect(his.days).toBe(10);
  await his.complete();
  expect((await read()).map(({ days }) => days)).toEqual([10, 10, 10]);
});

test('the days of a colleague stay where I have only changed the price of another type', async () => {
  const mine = await opened();
  await mine.saveType({ name: '新线', amount: '33' }, mine.types[1]);
  const his = await opened();
  his.days = 10;
  await his.saveType({ name: '又一种', amount: '44' }, his.types[0]);
  await mine.complete();
  expect((await read()).map(({ days }) => days)).toEqual([10, 10, 10]);
});

test.each(['40', '50'])(
  'a lost save of one type at 40 says nothing of another, which a colleague sells at %s',
  async (amount) => {
    const mine = await opened();
    const [one, other] = mine.types;
    sandbox().lose('stadium-product/edit');
    await quietly(mine.saveType({ name: one!.name, amount: '40' }, one));
    await settled();
    const his = await opened();
    await his.saveType({ name: other!.name, amount }, his.types[1]);
    await mine.saveType({ name: '改名', amount: String(Number(other!.cost) / 100) }, other);
    expect((await read())[1]).toMatchObject({ name: '改名', cost: Number(amount) * 100 });
    expect(asked).not.toHaveBeenCalled();
  },
);

test('days that a type took along and that were put back are not saved yet', async () => {
  const mine = await opened();
  const { days } = mine;
  mine.days = days + 4;
  await mine.saveType({ name: '新线', amount: '20' }, mine.types[0]);
  mine.days = days;
  expect([(await read())[0]!.days, mine.isChanged]).toEqual([days + 4, true]);
});
