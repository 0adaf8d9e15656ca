import { getMonthText, getWeekDayStrArr, getWeekStrArr, getWeekText } from './weekUtil';

test.each<[unknown, unknown]>([
  [getWeekDayStrArr([0, 3, 1]), ['一', '三', '日']],
  [getWeekDayStrArr([6, 0]), ['六', '日']],
  [getWeekDayStrArr(undefined), []],
  [getWeekStrArr([0, 7, 3, 9]), ['周日', '周日', '周三', '']],
  [getWeekText(3, '每'), '每周三'],
  [getWeekText('0'), '周日'],
  [getWeekText(7), ''],
  [getMonthText('11'), '十一月'],
  [[0, 13, '', null].map(getMonthText), ['', '', '', '']],
])('weekdays and months as text: %j', (text, expected) => expect(text).toEqual(expected));
