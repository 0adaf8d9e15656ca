import { rootStore } from 'kovan-state/rootStore';
import { clearText } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { memberCards } from '../../../../sandbox/data/members';
import { ordersOf } from '../../../../sandbox/data/orders';
import { settled, signedIn, told, until, useSandbox } from '../../../../sandbox/testing';
import { HandBooking } from './HandBooking';

const sandbox = useSandbox();
assembleStores();
const { alert, ground, nav, stadium, bookingDateStadium: dates } = rootStore;
const create = 'bill/create-by-manager';

let booking: HandBooking;
const left = jest.spyOn(nav, 'goBack').mockImplementation(() => {});
const opened = jest.spyOn(nav, 'navigate').mockImplementation(() => {});

async function begin() {
  booking?.close();
  booking = new HandBooking();
  await booking.open();
}

beforeEach(async () => {
  setClock('2024-05-13 10:17:20');
  signedIn(sandbox());
  stadium.setInfo({ id: 101 });
  left.mockClear();
  opened.mockClear();
  await begin();
});
afterEach(() => booking.close());

/** Tomorrow from 19:00 to 21:00, on a ground that is free. */
async function choose() {
  const { time } = booking;
  const slot = (hourMin: string) => time.view.src_data.find((one) => one.hourMin === hourMin)!;
  await time.tapDay(dates.dates[1]!);
  await time.tapStart(slot('19:00'));
  await time.tapEnd(slot('21:00'));
  const free = ground.enableGroundList;
  booking.addGround(free[0]!);
  return free;
}

async function pickCard(id: number, balance = 88000) {
  await settled();
  booking.card.pick();
  const { doBack } = opened.mock.lastCall![1] as { doBack: (card?: object) => void };
  doBack({ id, balance, created_time: '2024-01-02', valid_time_end: '2025-01-02' });
  await settled();
}

/** Its answer is lost, and nobody can look for it. */
async function loseOrder(mobile: string) {
  clearText();
  await choose();
  booking.setMobile(mobile);
  sandbox().lose(create);
  sandbox().reply('bill/list', new TypeError('offline'));
  const placing = booking.submit();
  await until(() => alert.config.state || told() === '未收到结果，可能已提交');
  if (alert.config.state) alert.tapConfirm();
  await placing;
  await settled();
  expect(told()).toBe('未收到结果，可能已提交');
  sandbox().reply('bill/list');
}

test('the second of two orders without an answer is known again as well', async () => {
  await loseOrder('13910010009');
  await begin();
  await loseOrder('13910010005');
  const orders = () => ordersOf(sandbox().world).filter(({ user_mobile }) => user_mobile === '13910010005');
  const count = orders().length;
  clearText();
  const again = booking.submit();
  await until(() => alert.config.state || left.mock.calls.length);
  const question = alert.config.state ? alert.config.title : '';
  if (alert.config.state) alert.tapConfirm();
  await again;
  await settled();
  expect({ question, told: told(), missing: booking.missing?.text, added: orders().length - count }).toEqual({
    question: '',
    told: '下单成功~',
    missing: undefined,
    added: 0,
  });
});

test('after an order without an answer the next card still pays only what shows', async () => {
  await loseOrder('13910010009');
  await begin();
  await choose();
  booking.setMobile('13910010001');
  await pickCard(6001);
  const shown = booking.received!;
  const card = memberCards(sandbox().world).find(({ id }) => id === 6001)!;
  const before = card.balance;
  for (const price of sandbox().world.prices) price.price *= 2;
  clearText();
  const placing = booking.submit();
  await until(() => alert.config.state || told() === '价格已更新，请核对后再提交');
  if (alert.config.state) alert.tapConfirm();
  await placing;
  await settled();
  expect({ told: told(), paid: [0, shown].includes(before - card.balance) || before - card.balance }).toEqual(
    {
      told: '价格已更新，请核对后再提交',
      paid: true,
    },
  );
});

test('an order that never arrived doesn’t go out again for a price that never showed', async () => {
  await choose();
  booking.setMobile('13910010001');
  await pickCard(6001);
  const card = memberCards(sandbox().world).find(({ id }) => id === 6001)!;
  const before = card.balance;
  for (const path of [create, 'bill/list']) sandbox().reply(path, new TypeError('offline'));
  await booking.submit();
  expect(told()).toBe('未收到结果，可能已提交');
  for (const path of [create, 'bill/list']) sandbox().reply(path);
  for (const price of sandbox().world.prices) price.price *= 2;
  const again = booking.submit();
  await until(() => alert.config.state || told() === '价格已更新，请核对后再提交');
  if (alert.config.state) alert.tapConfirm();
  await again;
  expect([told(), card.balance]).toEqual(['价格已更新，请核对后再提交', before]);
});
