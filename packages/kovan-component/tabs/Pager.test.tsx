/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';
import { Pager } from './Pager';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

test('a screen can be closed while its pager is still scrolling', async () => {
  jest.useFakeTimers();
  Element.prototype.scroll = () => {};
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const onPageChange = jest.fn();
  await act(async () =>
    root.render(
      <Pager index={0} onIndexChange={onPageChange}>
        <Text>今天</Text>
        <Text>昨天</Text>
      </Pager>,
    ),
  );
  act(() => void page.firstElementChild!.dispatchEvent(new Event('scroll')));
  act(() => root.unmount());
  jest.runAllTimers();
  expect(onPageChange).not.toHaveBeenCalled();
  jest.useRealTimers();
});
