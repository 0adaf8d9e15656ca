/** @jest-environment jsdom */

import { openLoading, toastClose } from 'kovan-state/toast';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';
import { cancelOverlays, OverlayHost } from './overlay';
import { Popup } from './Popup';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

test('a dialog still blocks taps for a moment after it has closed', async () => {
  jest.useFakeTimers();
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const renderPopup = (visible: boolean) =>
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
  await renderPopup(true);
  expect(page.textContent).toBe('确定');
  await renderPopup(false);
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
  // The event is cancelled. Otherwise the browser would click the view that is now under the finger.
  expect(touch('touchend').defaultPrevented).toBe(true);
  act(() => root.unmount());
  jest.useRealTimers();
});

test('opening another screen cancels a dialog even while its action is running', async () => {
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
