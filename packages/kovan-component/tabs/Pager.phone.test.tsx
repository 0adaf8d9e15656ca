import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { View } from 'react-native';
import PagerView from 'react-native-pager-view';
import { Pager } from './Pager';

let tap = (_: number) => {};
let shown = 0;
function Tabs() {
  const [index, setIndex] = useState(0);
  tap = setIndex;
  shown = index;
  return (
    <Pager index={index} onIndex={setIndex}>
      <View />
      <View />
      <View />
    </Pager>
  );
}
const tell = (name: string, nativeEvent: object) =>
  act(() => screen.UNSAFE_getByType(PagerView).props[name]?.({ nativeEvent }));

test('the phone tells late of pages that the app has turned: only a swipe turns another', () => {
  render(<Tabs />);
  act(() => tap(2));
  act(() => tap(0));
  tell('onPageSelected', { position: 2 });
  expect(shown).toBe(0);
  tell('onPageSelected', { position: 0 });
  tell('onPageScrollStateChanged', { pageScrollState: 'dragging' });
  tell('onPageSelected', { position: 1 });
  expect(shown).toBe(1);
  tell('onPageScrollStateChanged', { pageScrollState: 'dragging' });
  tell('onPageSelected', { position: 0 });
  expect(shown).toBe(0);
});

test('Android tells of the first page too, perhaps once the app has left it', () => {
  render(<Tabs />);
  act(() => tap(2));
  tell('onPageSelected', { position: 0 });
  tell('onPageSelected', { position: 2 });
  expect(shown).toBe(2);
});
