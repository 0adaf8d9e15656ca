/** @jest-environment jsdom */

import { openLoading, toastClose } from 'kovan-state/toast';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';
import { cancelOverlays, OverlayHost } from './overlay';
import { Popup } from './Popup';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

test('for a moment after it has gone, a dialog still takes the taps', async () => {
  jest.useFakeTimers();
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const draw = (visible: boolean) =>
    act(async () =>
      root.render(
        <>
          <Popup visible={visible}>
            <Text>确定</Text>
          </Popup>
          <OverlayHost />
        </>,
      ),
    );
  await draw(true);
  expect(page.textContent).toBe('确定');
  await draw(false);
  expect(page.textContent).toBe('');
  const changedTouches = [{ identifier: 1, target: page.lastElementChild! }];
  const cover = page.lastElementChild!;
  const touch = (type: string) => {
    const event = new Event(type, { bubbles: true, cancelable: true });
    cover.dispatchEvent(Object.assign(event, { changedTouches, touches: [] }));
    return event;
  };
  touch('touchstart');
  await act(async () => jest.runAllTimers());
  expect(page.childElementCount).toBe(0);
  // Else the browser clicks what lies there by now.
  expect(touch('touchend').defaultPrevented).toBe(true);
  act(() => root.unmount());
  jest.useRealTimers();
});

test('another screen closes a dialog whose work is still under way', async () => {
  const root = createRoot(document.createElement('div'));
  const cancel = jest.fn();
  await act(async () => root.render(<Popup visible onCancel={cancel} />));
  act(() => openLoading('正在处理中'));
  cancelOverlays('next');
  expect(cancel).toHaveBeenCalledTimes(1);
  act(() => {
    toastClose();
    root.unmount();
  });
});
