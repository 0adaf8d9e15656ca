import { device } from 'kovan-platform/device';
import { existApp, toJson, tripleClick } from './tools';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['{"a":1}', { a: 1 }],
  ['[1]', [1]],
  ['', 'none'],
  [null, 'none'],
  ['null', 'none'],
  ['{a:1}', 'none'],
])('%s is parsed as JSON, or replaced by the default', (text, expected) => {
  expect(toJson<unknown>(text, 'none')).toEqual(expected);
});

test('only exactly three quick taps trigger the action', () => {
  const action = jest.fn();
  const tap = tripleClick(action);
  for (const taps of [2, 4, 3]) {
    for (let count = 0; count < taps; count++) tap();
    jest.advanceTimersByTime(300);
  }
  expect(action).toHaveBeenCalledTimes(1);
});

test.each([
  ['android', 1, 2],
  ['ios', 0, 3],
] as const)('on %s, three presses of the back key close the app %s times', (os, exits, hints) => {
  jest.replaceProperty(device, 'os', os);
  const exit = jest.spyOn(device, 'exitApp').mockImplementation();
  const hint = jest.fn();
  existApp(hint);
  jest.advanceTimersByTime(2000);
  existApp(hint);
  jest.advanceTimersByTime(1999);
  existApp(hint);
  expect(exit).toHaveBeenCalledTimes(exits);
  expect(hint).toHaveBeenCalledTimes(hints);
  jest.runAllTimers();
  jest.restoreAllMocks();
});
