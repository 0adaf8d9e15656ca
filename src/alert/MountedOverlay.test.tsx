/** @jest-environment jsdom */
import { useEventOverlay } from 'kovan-component/eventOverlay';
import { cancelOverlays } from 'kovan-component/overlay';
import { lazy } from 'kovan-state/lazy';
import { toasts } from 'kovan-state/toast';
import { eventBus } from 'kovan-util/eventBus';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';
import { MountedOverlay } from './MountedOverlay';

(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;

function Sheet() {
  const { visible, values } = useEventOverlay<[string]>('sheet');
  return visible && <Text>{values[0]}</Text>;
}

test('an overlay that fails to load shows an error, and the next event opens it', async () => {
  const fetch = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue({ default: Sheet });
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  const emit = (text: string) => act(async () => eventBus.emit('sheet', text));
  await act(async () => root.render(<MountedOverlay on="sheet" view={lazy(fetch)} />));
  expect(fetch).not.toHaveBeenCalled();

  await emit('first');
  expect([page.textContent, toasts.text?.text]).toEqual(['', '网络异常，请稍后再试~']);
  await emit('second');
  expect(page.textContent).toBe('second');
  await emit('third');
  expect([page.textContent, fetch.mock.calls.length]).toEqual(['third', 2]);
  act(() => root.unmount());
});

test('an overlay does not open if the user left the screen while it was loading', async () => {
  let finishLoading = (_: { default: typeof Sheet }) => {};
  const fetch = () =>
    new Promise<{ default: typeof Sheet }>((resolve) => {
      finishLoading = resolve;
    });
  const cancel = jest.fn();
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  await act(async () => root.render(<MountedOverlay on="sheet" cancel={cancel} view={lazy(fetch)} />));
  await act(async () => eventBus.emit('sheet', 'first'));
  act(() => cancelOverlays('next'));
  await act(async () => finishLoading({ default: Sheet }));
  expect([page.textContent, cancel.mock.calls]).toEqual(['', [['first']]]);
  await act(async () => eventBus.emit('sheet', 'second'));
  expect(page.textContent).toBe('second');
  act(() => root.unmount());
});
