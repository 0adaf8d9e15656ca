import { dayjs } from 'kovan-util/clock';
import { timePositionOf } from './timePosition';

const hours = ['21:00', '22:00', '23:00', '24:00'];
const halves = ['22:00', '22:30', '23:00', '23:30', '24:00'];

test.each([
  ['the day before', hours, '2024-05-12 22:15', { past: 0 }],
  ['before the first slot', hours, '2024-05-13 20:59', { past: 0 }],
  ['within an hour', hours, '2024-05-13 22:15', { past: 1, line: 1.25 }],
  ['on the hour', hours, '2024-05-13 23:00', { past: 2, line: 2 }],
  ['within half an hour', halves, '2024-05-13 23:45', { past: 3, line: 3.5 }],
  ['the day after', hours, '2024-05-14 00:01', { past: 3 }],
  ['before the slots are known', [], '2024-05-13 22:15', { past: 0 }],
])('the number of past columns and the position of the current time: %s', (_, marks, time, expected) => {
  expect(timePositionOf(marks, '2024-05-13', dayjs(time))).toEqual(expected);
});
