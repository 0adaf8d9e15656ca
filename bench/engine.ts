import { pathToFileURL } from 'node:url';
import { Availability } from 'kovan-stadium/Availability';
import { dayjs, setClock } from 'kovan-util/clock';

const date = '2024-05-13';
const slotStarts = Array.from({ length: 48 }, (_, code) =>
  dayjs(date)
    .add(code * 30, 'minute')
    .format('YYYY-MM-DD HH:mm:ss'),
);

const slots = slotStarts.map((date_time, code) => ({
  date_time,
  avaliable: 1,
  leave_count: (code * 7) % 5,
  is_half_time: 1,
  price_type: 0,
}));

const grounds = Array.from({ length: 40 }, (_, index) => ({ id: index + 1 }));
const offers = Object.fromEntries(
  grounds.map(({ id }) => {
    const list = slotStarts.map((valid_time_start, code) => ({ valid_time_start, ordered: (code + id) % 3 }));
    return [id, { can_be_ordered: id % 3 > 0, real_fee: 100 * id, price_type: 0, list }];
  }),
);

/** Measures the average time of a call, in milliseconds, after a warm-up. */
function measure(name: string, call: () => unknown) {
  const run = (count: number) => {
    const begin = performance.now();
    for (let index = 0; index < count; index++) call();
    return (performance.now() - begin) / count;
  };
  run(200);
  return { name, msPerCall: run(1000) };
}

/** Benchmarks the work behind a tap on a day, a start or an end time, with 40 courts and half-hour slots. */
export function benchEngine() {
  setClock(`${date} 09:10:00`);
  const engine = new Availability().setStadiumId(1).setDate(date);
  const results = [
    measure('build a day of 48 slots', () => engine.setBusinessAndCanBookingHours(slots)),
    measure('load 40 courts with 48 slots each', () => {
      engine.setCanBookingGrounds(offers);
      engine.formatCanBookingGrounds();
    }),
    measure('move the selected time to that day and compute what is shown', () => {
      engine.start_time = '2024-05-10 18:00:00';
      engine.setEndTime('2024-05-10 20:00:00').setDateWithRepair(date);
      engine.repairStartTimeAndEndTimeWithData(engine.src_data);
      return [engine.getMaxDuration(), engine.getTipText(), engine.getCanBookingGrounds(grounds)];
    }),
  ];
  setClock();
  return results;
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  for (const { name, msPerCall } of benchEngine()) console.log(`${msPerCall.toFixed(4)} ms  ${name}`);
}
