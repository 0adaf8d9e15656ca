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

const indexAndLabel = ({ index, records }: IntroManage) => [index, records[0]?.label];

test('steps are shown in the order of their numbers, and a tour stays at its first and last step', () => {
  const tour = tourOf();
  tour.start();
  tour.prev();
  expect(indexAndLabel(tour)).toEqual([0, '0']);
  tour.next();
  register([group], 2, { label: 'newer' });
  expect(indexAndLabel(tour)).toEqual([1, 'newer']);
  tour.next();
  tour.next();
  expect([indexAndLabel(tour), tour.isShowing(), onStop.mock.calls]).toEqual([[2, '10'], true, []]);
  tour.next(true);
  tour.next();
  expect([tour.index, tour.isShowing(), onStop.mock.calls]).toEqual([
    0,
    false,
    [[{ index: 3, total: 3, isShown: false, isInterrupted: false }]],
  ]);
});

test('a looping tour continues at the other end', () => {
  const tour = tourOf({ loop: true });
  tour.start();
  tour.prev();
  expect([tour.index, tour.hasLooped]).toEqual([2, false]);
  tour.next();
  expect([tour.index, tour.hasLooped]).toEqual([0, true]);
  tour.stop();
});

test('the group of a tour, and whether it loops, cannot be changed later', () => {
  const tour = tourOf({ startIndex: 2 });
  tour.updateOptions({ loop: true, group: 'empty' });
  tour.start();
  tour.next();
  expect(indexAndLabel(tour)).toEqual([2, '10']);
});

test('a step waits until its checkFn calls go, and looks for its control again after retry', () => {
  jest.useFakeTimers();
  const callbackAfter = jest.fn();
  const onProgress = jest.fn();
  let callbacks: (() => void)[] = [];
  const checkFn = (...given: (() => void)[]) => {
    callbacks = given;
  };
  const record = { delay: 500, checkFn, callbackAfter };
  register([group], 0, record);
  const tour = tourOf({ onProgress });
  const state = () => [tour.isStepReady, tour.isShown, tour.hasTip, callbackAfter.mock.calls.length];
  tour.start();
  jest.advanceTimersByTime(499);
  expect(callbacks).toEqual([]);
  jest.advanceTimersByTime(1);
  expect(state()).toEqual([false, false, false, 0]);
  callbacks[0]!();
  tour.show();
  expect(onProgress).toHaveBeenCalledWith({ index: 0, total: 3, currentStep: record, manage: tour });
  expect(state()).toEqual([true, true, false, 0]);
  callbacks[1]!();
  expect(state()).toEqual([true, false, false, 1]);
  tour.show();
  const [go] = callbacks;
  go!();
  expect(state()).toEqual([true, true, true, 2]);
  tour.next();
  go!();
  expect(state()).toEqual([true, false, false, 2]);
  tour.stop();
  jest.useRealTimers();
});

test('a tour does not start without steps, or if it was stopped before its check ended', () => {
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

test('removing a control removes its step, unless another control has replaced it', () => {
  const first = register([group], 0, { label: 'former' });
  const second = register([group], 0, { label: 'present' });
  first();
  expect(indexAndLabel(tourOf())).toEqual([0, 'present']);
  second();
  expect(tourOf().stepArr).toEqual([2, 10]);
});

test.each([
  ['in the upper half', 100, undefined, { isBelow: true, offset: 140 }],
  ['in the middle', 380, undefined, { isBelow: false, offset: 420 }],
  ['with a given direction', 100, 'top', { isBelow: false, offset: 700 }],
] as const)('the position of the tip for a control %s', (_, top, direction, expected) => {
  expect(tipPlace({ left: 0, top, width: 40, height: 40 }, 800, direction)).toEqual(expected);
});
