import { IntroManage, type IntroOptions } from './IntroManage';
import { tipPlace } from './places';
import { groupMap, register } from './registry';

const group = 'tour';
const onStop = jest.fn();
const tourOf = (options: IntroOptions = {}) => new IntroManage({ group, onStop, ...options });

beforeEach(() => {
  groupMap[group] = {};
  onStop.mockClear();
  for (const step of [10, 0, 2]) register([group], step, { label: `${step}` });
});

const shown = ({ index, records }: IntroManage) => [index, records[0]?.label];

test('steps follow their numbers, and the ends of a tour hold', () => {
  const tour = tourOf();
  tour.start();
  tour.prev();
  expect(shown(tour)).toEqual([0, '0']);
  tour.next();
  register([group], 2, { label: 'newer' });
  expect(shown(tour)).toEqual([1, 'newer']);
  tour.next();
  tour.next();
  expect([shown(tour), tour.isShowing(), onStop.mock.calls]).toEqual([[2, '10'], true, []]);
  tour.next(true);
  tour.next();
  expect([tour.index, tour.isShowing(), onStop.mock.calls]).toEqual([
    0,
    false,
    [[{ index: 3, total: 3, isShown: false, isCut: false }]],
  ]);
});

test('a loop goes round at both ends', () => {
  const tour = tourOf({ loop: true });
  tour.start();
  tour.prev();
  expect([tour.index, tour.hasComeRound]).toEqual([2, false]);
  tour.next();
  expect([tour.index, tour.hasComeRound]).toEqual([0, true]);
  tour.stop();
});

test('a tour that has been made is no loop any more, whatever it is told later', () => {
  const tour = tourOf({ startIndex: 2 });
  tour.updateOptions({ loop: true, group: 'empty' });
  tour.start();
  tour.next();
  expect(shown(tour)).toEqual([2, '10']);
});

test('a step waits until it may be looked for, and may ask to be looked for again', () => {
  jest.useFakeTimers();
  const callbackAfter = jest.fn();
  const onProgress = jest.fn();
  let answers: (() => void)[] = [];
  const checkFn = (...given: (() => void)[]) => {
    answers = given;
  };
  const record = { delay: 500, checkFn, callbackAfter };
  register([group], 0, record);
  const tour = tourOf({ onProgress });
  const state = () => [tour.isDue, tour.isShown, tour.hasTip, callbackAfter.mock.calls.length];
  tour.start();
  jest.advanceTimersByTime(499);
  expect(answers).toEqual([]);
  jest.advanceTimersByTime(1);
  expect(state()).toEqual([false, false, false, 0]);
  answers[0]!();
  tour.show();
  expect(onProgress).toHaveBeenCalledWith({ index: 0, total: 3, currentStep: record, manage: tour });
  expect(state()).toEqual([true, true, false, 0]);
  answers[1]!();
  expect(state()).toEqual([true, false, false, 1]);
  tour.show();
  const [go] = answers;
  go!();
  expect(state()).toEqual([true, true, true, 2]);
  tour.next();
  go!();
  expect(state()).toEqual([true, false, false, 2]);
  tour.stop();
  jest.useRealTimers();
});

test('nothing starts without a step, nor after it was stopped', () => {
  const empty = tourOf({ group: 'empty' });
  empty.start();
  let go = () => {};
  const gated = tourOf({
    startCheck: (start) => {
      go = start;
    },
  });
  gated.start();
  gated.stop();
  go();
  expect([empty.isShowing(), gated.isShowing()]).toEqual([false, false]);
});

test('a control that has gone is no step any more, unless another has its place', () => {
  const first = register([group], 0, { label: 'former' });
  const second = register([group], 0, { label: 'present' });
  first();
  expect(shown(tourOf())).toEqual([0, 'present']);
  second();
  expect(tourOf().stepArr).toEqual([2, 10]);
});

test.each([
  ['in the upper half', 100, undefined, { isBelow: true, offset: 140 }],
  ['in the middle', 380, undefined, { isBelow: false, offset: 420 }],
  ['where it was told to', 100, 'top', { isBelow: false, offset: 700 }],
] as const)('a tip for a control %s', (_, top, direction, expected) => {
  expect(tipPlace({ left: 0, top, width: 40, height: 40 }, 800, direction)).toEqual(expected);
});
