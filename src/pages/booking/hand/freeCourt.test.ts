import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { routes } from '../../../../sandbox/areas';
import { settled, signedIn, told, useSandbox } from '../../../../sandbox/testing';
import { HandBooking } from './HandBooking';

const sandbox = useSandbox();
assembleStores();
const { ground, nav, stadium, bookingDateStadium: dates } = rootStore;

it('a court without a price can be booked for nothing', async () => {
  setClock('2024-05-13 10:17:20');
  signedIn(sandbox());
  stadium.setInfo({ id: 101 });
  jest.spyOn(nav, 'goBack').mockImplementation(() => {});
  for (const path of ['stadium-ground/list-for-time-block', 'stadium-ground/list-for-time-block-b'])
    sandbox().reply(path, (call: any) =>
      Object.fromEntries(
        Object.entries(routes[`GET ${path}`]!(call) as object).map(([id, one]) => [
          id,
          { ...one, real_fee: null },
        ]),
      ),
    );
  const booking = new HandBooking();
  await booking.open();
  const { time } = booking;
  const slot = (hourMin: string) => time.view.src_data.find((one) => one.hourMin === hourMin)!;
  await time.tapDay(dates.dates[1]!);
  await time.tapStart(slot('19:00'));
  await time.tapEnd(slot('21:00'));
  booking.addGround(ground.enableGroundList[0]!);
  await settled();
  await booking.submit();
  const placed = sandbox().sent('bill/create-by-manager').length;
  booking.close();
  expect([placed, told()]).toEqual([1, '下单成功~']);
});
