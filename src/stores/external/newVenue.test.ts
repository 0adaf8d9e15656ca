/*
 * Exercises the venue setup stores together, against the sandbox and the fully assembled root
 * store. The stores are shared by all the tests, so `beforeEach` signs in again and returns to
 * venue 104. Courts are edited in `temp_data` and reach `data` on `submit`, which is why the tests
 * compare the two.
 */
import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { settled, signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { stadium, stadiumInfoGround: ground } = rootStore;

beforeEach(() => {
  signInAs(sandbox(), 4);
  stadium.setInfo({ id: 104 });
});

const names = (courts = ground.data) => courts.map(({ name, sn }) => `${sn} ${name}`);

test('courts are added and removed to match their count, keep their names, and never share a number', () => {
  ground.createIfNoExist('3');
  expect(names()).toEqual(['1 1号场', '2 2号场', '3 3号场']);
  ground.setAliasName(ground.temp_data[0]!)('VIP');
  ground.toUp(0)();
  ground.toDown(2)();
  ground.toUp(2)();
  // Moving the first court up and the last one down changes nothing, so only the final `toUp(2)`
  // swaps courts 2 and 3. `data` still has the old order.
  expect([names(ground.temp_data), names()[1]]).toEqual([['1 1号场', '2 3号场', '3 2号场'], '2 2号场']);
  ground.submit();
  ground.createByNumber(2);
  ground.createByNumber(3);
  // Shrinking to two drops 2号场, which was last. The court added next is 4号场, because 3号场 is still
  // in use.
  expect([names(), ground.data[0]?.alias_name]).toEqual([['1 1号场', '2 3号场', '3 4号场'], 'VIP']);
  ground.toDown(0)();
  // An empty count adds no courts, but the unsaved move is undone.
  ground.createIfNoExist('');
  expect(names(ground.temp_data)).toEqual(names());
});

test("resetting the form of a new manager clears its fields, but keeps the manager's record", () => {
  const { stadiumManager: manager } = rootStore;
  manager.setInfo({ stage: 5 });
  Object.assign(manager.data, { stadium_name: '新馆', stadium_phone: '13900000009' });
  // The form is complete here, so the fill prompt stays hidden. After the reset it appears, while
  // `is_online` still reflects the kept record.
  manager.checkShowFill();
  const wasVisible = [manager.fill_visible];
  manager.resetData();
  manager.checkShowFill();
  expect([...wasVisible, manager.fill_visible, manager.data.stadium_name, manager.is_online]).toEqual([
    false,
    true,
    '',
    true,
  ]);
});

test('the app remembers for each venue whether its courts were edited', async () => {
  await ground.submit();
  stadium.setInfo({ id: 105 });
  await ground.fetchEditGroundStatus();
  expect(ground.isEditGround).toBe(false);
  stadium.setInfo({ id: 104 });
  await ground.fetchEditGroundStatus();
  expect(ground.isEditGround).toBe(true);
});

test('the entered prices and courts are kept until the venue changes', async () => {
  const { stadiumInfoPrice: price, stadiumGroundPrice: venue } = rootStore;
  price.addPrice();
  price.data[1]!.price = 60;
  // Removes the original row, so the remaining one is the added row with price 60.
  price.removePrice(0)();
  expect(price.data).toMatchObject([{ price: 60, weeks: [], grounds: [] }]);

  Object.assign(venue.stadium_detail, { id: 104, ground_count: 3 });
  venue.buildStadiumGround();
  venue.removeStadiumGround(1);
  venue.addPrice(price.data[0]!);
  expect(venue.stadium_grounds.map(({ name }) => name)).toEqual(['1号场', '3号场']);

  stadium.setInfo({ id: 105 });
  await settled();
  // The price form falls back to one blank row with price 0, not to an empty list.
  expect([venue.stadium_grounds, venue.stadium_prices, price.data[0]?.price]).toEqual([[], [], 0]);
});
