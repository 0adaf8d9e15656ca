/*
 * Shows the parts of the booking flow with made-up data: choosing a day, then a start and an end
 * hour, then the courts. The chosen day determines the hours on offer, while the period and the
 * chosen courts are kept separately and stay as they are when the day changes. Both lists of
 * courts share one selection, so a tap in one shows in the other.
 */
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { GroundList } from 'kovan-stadium/components/ground/GroundList';
import { GroundListLine } from 'kovan-stadium/components/ground/GroundListLine';
import { HourBetween } from 'kovan-stadium/components/HourBetween';
import { NetworkException } from 'kovan-stadium/components/NetworkException';
import { Toast } from 'kovan-stadium/components/Toast';
import { Week } from 'kovan-stadium/components/Week';
import { buildDay } from 'kovan-stadium/day';
import { styles } from 'kovan-style/style';
import { dayjs, now } from 'kovan-util/clock';
import { createDays } from 'kovan-util/date';
import { useMemo, useState } from 'react';

/**
 * Hours of the day that have nothing left to book.
 */
const taken = [12, 13, 20];
/**
 * Courts 1 to 4 have a price. The fifth has a dash instead, and it is also the one that
 * `isDisable` blocks below.
 */
const grounds = Array.from({ length: 5 }, (_, index) => ({
  id: index + 1,
  name: `${index + 1}号片场`,
  price: index < 4 ? '70.40' : '-',
}));

/**
 * Builds a reply with 14 hourly entries, from 08:00 (index 0) to 21:00 (index 13), and has
 * `buildDay` turn it into slots. Index 4 is 8 + 4 = 12, which is in `taken`, so its `leave_count`
 * is 0; index 6 is 14 o'clock and gets 3.
 */
function slotsOf(date: string) {
  const reply = Array.from({ length: 14 }, (_, index) => ({
    date_time: dayjs(date)
      .add(8 + index, 'hour')
      .format('YYYY-MM-DD HH:mm:ss'),
    avaliable: 1,
    leave_count: taken.includes(8 + index) ? 0 : 3,
  }));
  return buildDay(reply, { date, price_type: 0, now: now() }).slots;
}

export function Booking() {
  // `createDays` is passed without calling it, so React runs it for the first render only and the
  // list stays the same afterwards. The code below relies on at least five days: it starts on the
  // second and disables the fifth.
  const [days] = useState(createDays);
  const [day, setDay] = useState(days[1]!);
  // Empty strings mean that nothing is chosen. A new start clears the end, so an end chosen for an
  // earlier start can't remain. The text below cuts both to 16 characters, which drops the
  // seconds: `2026-03-09 08:00:00` becomes `2026-03-09 08:00`.
  const [period, setPeriod] = useState({ startTime: '', endTime: '' });
  const [chosen, setChosen] = useState<number[]>([]);
  const [isBroken, setBroken] = useState(true);
  // Recomputed only when the day changes, so the current time given to `buildDay` is that of the
  // last change.
  const slots = useMemo(() => slotsOf(day.date), [day]);
  const look = {
    isSelect: ({ id }: { id: number }) => chosen.includes(id),
    isDisable: ({ id }: { id: number }) => id === 5,
    // Adding and removing both make a new array, because React skips the update if it gets the
    // same one back.
    onAdd: ({ id }: { id: number }) => setChosen([...chosen, id]),
    onRemove: ({ id }: { id: number }) => setChosen(chosen.filter((one) => one !== id)),
  };
  return (
    <Column>
      <Week data={days} date={day} onSelect={setDay} enable={(date) => date !== days[4]!.date} />
      <HourBetween
        srcData={slots}
        {...period}
        onStart={({ date_time }) => setPeriod({ startTime: date_time, endTime: '' })}
        onEnd={({ date_time }) => setPeriod({ ...period, endTime: date_time })}
      />
      <Text size={24} style={styles.mtb16}>
        {period.startTime.slice(0, 16)} – {period.endTime.slice(0, 16)}
      </Text>
      <GroundListLine data={grounds} {...look} />
      <GroundListLine text="请选择结束时间" />
      <Column>
        <GroundList data={grounds} {...look} />
        <NetworkException enable={isBroken} onPress={() => setBroken(false)} />
      </Column>
      <Row height={100}>
        <Toast text="请选择结束时间" />
      </Row>
    </Column>
  );
}
