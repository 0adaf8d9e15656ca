/** @jest-environment jsdom */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { endOfPageScript } from './endOfPage';
import { WebView } from './webView';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

const sendMessage = (source: Window | null, data: unknown) =>
  window.dispatchEvent(new MessageEvent('message', { source, data }));

const read = JSON.stringify({ isScrollToEnd: true });

test('only the page in the frame can report that it was read to the end', async () => {
  const onScrollToEnd = jest.fn();
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () =>
    root.render(<WebView url="http://site.test/agreement.html" onScrollToEnd={onScrollToEnd} />),
  );
  const frame = document.querySelector('iframe')!;
  const other = document.body.appendChild(document.createElement('iframe'));
  expect(frame.src).toBe('http://site.test/agreement.html');

  sendMessage(window, read);
  sendMessage(other.contentWindow, read);
  sendMessage(null, read);
  sendMessage(frame.contentWindow, 'not json');
  sendMessage(frame.contentWindow, '{"isScrollToEnd":"true"}');
  expect(onScrollToEnd).not.toHaveBeenCalled();
  sendMessage(frame.contentWindow, read);
  expect(onScrollToEnd).toHaveBeenCalledTimes(1);

  await act(async () => root.render(<WebView url="javascript:alert(1)" />));
  expect(document.querySelector('iframe')!.hasAttribute('src')).toBe(false);
  act(() => root.unmount());
});

test.each([
  ['a page that fits the screen counts as read once it has loaded', 600, 0, 1],
  ['a longer page does not count as read while its end is out of sight', 2000, 0, 0],
  ['a longer page counts as read once its end is visible', 2000, 1220, 1],
  ['a page does not count as read before it has a height on the screen', 600, 0, 0, 0],
])('%s', (_, contentHeight, scrolled, times, innerHeight = 768) => {
  jest.useFakeTimers();
  const postMessage = jest.fn();
  Object.assign(window, { innerHeight, ReactNativeWebView: { postMessage } });
  Object.defineProperty(document.body, 'scrollHeight', { value: contentHeight, configurable: true });
  document.documentElement.scrollTop = scrolled;
  document.body.append(Object.assign(document.createElement('script'), { text: endOfPageScript }));
  jest.runAllTimers();
  expect(postMessage.mock.calls).toEqual(Array(times).fill([read]));
  jest.useRealTimers();
});
