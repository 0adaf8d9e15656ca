import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { View } from 'react-native';
import PagerView from 'react-native-pager-view';
import { Pager } from './Pager';

let shownIndex = 0;
let tap = (_: number) => {};

function Tabs() {
  const [index, setIndex] = useState(0);
  shownIndex = index;
  tap = setIndex;
  return (
    <Pager index={index} onIndexChange={setIndex}>
      <View />
      <View />
      <View />
    </Pager>
  );
}

const pager = () => screen.UNSAFE_getByType(PagerView).props;
const actions: Record<string, (index: number) => void> = {
  tap: (index) => tap(index),
  drag: () => pager().onPageScrollStateChanged({ nativeEvent: { pageScrollState: 'dragging' } }),
  /** Reports the page that is shown. Phones may do so late. */
  selected: (position) => pager().onPageSelected({ nativeEvent: { position } }),
};

test.each([
  ['swipes turn the page', 'drag, selected 1, drag, selected 2, drag, selected 1', 1],
  ['a page that the app has turned to does not count as a swipe', 'tap 2, tap 0, selected 2', 0],
  ['the first page, which Android reports, does not count as a swipe', 'tap 2, selected 0, selected 2', 2],
  ['a swipe can interrupt the app while it turns the page', 'tap 2, selected 2, drag, selected 1', 1],
  [
    'a swipe counts, even to a page that the app left before an iPhone had reported it',
    'tap 2, tap 0, drag, selected 2',
    2,
  ],
])('%s', (_, steps, expected) => {
  render(<Tabs />);
  for (const step of steps.split(', ')) {
    const [what, index] = step.split(' ');
    act(() => actions[what!]!(Number(index)));
  }
  expect(shownIndex).toBe(expected);
});
