import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox } from '../../../../../sandbox/testing';
import { Preview } from './Preview';

const sandbox = useSandbox();
assembleStores();
const { stadium, ground, bookingDateStadium, dateStadium } = rootStore;

const monday = '2024-05-13 10:17:20';
const saturday = '2024-05-18 10:17:20';

function createPreview({ at = monday, has_per_capital = 1 } = {}) {
  setClock(at);
  signInAs(sandbox());
  stadium.setInfo({ id: 101, has_per_capital });
  return new Preview(101);
}

async function open(options?: Parameters<typeof createPreview>[0]) {
  const preview = createPreview(options);
  await preview.load();
  return preview;
}

async function pickPeriod({ mode: { time } }: Preview, start: string, end: string) {
  const slot = (hourMin: string) => time.view.src_data.find((one) => one.hourMin === hourMin)!;
  await time.tapStart(slot(start));
  await time.tapEnd(slot(end));
}

const ids = (preview: Preview) => preview.grounds.map(({ id }) => id);
const markedIds = (preview: Preview) => ids(preview).filter((id) => preview.markOf(id));

test('the preview starts a week ahead at 18:00, and leaves other stores unchanged', async () => {
  const preview = createPreview({ has_per_capital: 0 });
  const otherStores = () => [bookingDateStadium.period, dateStadium.date, ground.enableList];
  const before = otherStores();
  await preview.load();
  const { time } = preview.mode;
  expect(time.view).toMatchObject({ start_time: '2024-05-20 18:00:00', end_time: '2024-05-20 19:00:00' });
  expect(sandbox().sent('stadium-ground/daily-free-c')).toEqual([]);

  await time.tapDay(time.dates.dates[2]!);
  await pickPeriod(preview, '08:00', '09:00');
  expect(ids(preview)).toHaveLength(8);
  expect(otherStores()).toEqual(before);
});

test.each([
  ['the last day, if it has such prices', monday, '2024-05-20'],
  ['the first day with such prices, if the last day has none', saturday, '2024-05-20'],
])('for prices per person, the preview shows %s', async (_, at, date) => {
  const preview = await open({ at });
  preview.choose(preview.byPerson);
  expect(preview.mode.time.view).toMatchObject({
    date: { date },
    start_time: `${date} 09:00:00`,
    end_time: `${date} 10:00:00`,
  });
  expect(ids(preview)).toEqual([10109, 10110]);
});

test('without prices per person no time is chosen, until such prices are added', async () => {
  const { world } = sandbox();
  const allPrices = world.prices;
  world.prices = allPrices.filter(({ price_type }) => price_type === 0);
  const preview = await open();
  expect(preview.byPerson.time.view).toMatchObject({ start_time: '', end_time: '', isWaiting: false });
  world.prices = allPrices;
  await preview.load();
  expect(preview.byPerson.time.view.start_time).toBe('2024-05-20 09:00:00');
});

test('a day that is tapped while the week is loading stays selected', async () => {
  const release = sandbox().holdReplies('stadium-ground/week-available');
  const preview = createPreview();
  const { time } = preview.byPerson;
  preview.load();
  await time.tapDay(time.dates.dates[5]!);
  release();
  await settled();
  expect(time.view).toMatchObject({ date: { date: '2024-05-18' }, isWaiting: false });
});

test('up to four courts can be marked by the hour, but only one by the person, and a new start removes the marks', async () => {
  const preview = await open();
  const free = ids(preview).filter((id) => preview.mode.time.engine.canBeOrdered(id));
  for (const id of free.slice(0, 5)) preview.tapGround(id);
  expect([markedIds(preview), currentToast()]).toEqual([free.slice(0, 4), '最多只支持4个片场']);
  preview.tapGround(free[0]!);
  expect(markedIds(preview)).toEqual(free.slice(1, 4));
  await pickPeriod(preview, '20:00', '21:00');
  expect(markedIds(preview)).toEqual([]);

  preview.choose(preview.byPerson);
  for (const id of ids(preview)) preview.tapGround(id);
  expect(markedIds(preview)).toEqual([10110]);
});
