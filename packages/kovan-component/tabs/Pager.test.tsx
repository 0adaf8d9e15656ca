/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';
import { Pager } from './Pager';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

test('a page can be left while its pages still move', async () => {
  jest.useFakeTimers();
  Element.prototype.scroll = () => {};
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const turn = jest.fn();
  await act(async () =>
    root.render(
      <Pager index={0} onIndex={turn}>
        <Text>今天</Text>
        <Text>昨天</Text>
      </Pager>,
    ),
  );
  act(() => void page.firstElementChild!.dispatchEvent(new Event('scroll')));
  act(() => root.unmount());
  jest.runAllTimers();
  expect(turn).not.toHaveBeenCalled();
  jest.useRealTimers();
});
