import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { View } from 'react-native';
import PagerView from 'react-native-pager-view';
import { Pager } from './Pager';

let shown = 0;
let tap = (_: number) => {};

function Tabs() {
  const [index, setIndex] = useState(0);
  shown = index;
  tap = setIndex;
  return (
    <Pager index={index} onIndex={setIndex}>
      <View />
      <View />
      <View />
    </Pager>
  );
}

const pager = () => screen.UNSAFE_getByType(PagerView).props;
const does: Record<string, (index: number) => void> = {
  tap: (index) => tap(index),
  drag: () => pager().onPageScrollStateChanged({ nativeEvent: { pageScrollState: 'dragging' } }),
  /** The phone tells of it, perhaps late. */
  selected: (position) => pager().onPageSelected({ nativeEvent: { position } }),
};

test.each([
  ['swipes turn the page', 'drag, selected 1, drag, selected 2, drag, selected 1', 1],
  ['pages that the app has turned itself are no swipes', 'tap 2, tap 0, selected 2', 0],
  ['nor is the first one, of which Android tells', 'tap 2, selected 0, selected 2', 2],
  ['a finger may stop the page that the app turns', 'tap 2, selected 2, drag, selected 1', 1],
  ['an iPhone tells nothing of a page that was left at once', 'tap 2, tap 0, drag, selected 2', 2],
])('%s', (_, steps, expected) => {
  render(<Tabs />);
  for (const step of steps.split(', ')) {
    const [what, index] = step.split(' ');
    act(() => does[what!]!(Number(index)));
  }
  expect(shown).toBe(expected);
});
