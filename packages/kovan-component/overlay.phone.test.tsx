import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { openLoading, toastClose } from 'kovan-state/toast';
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { BottomBar } from './BottomBar';
import { recordTouch } from './DoubleTapGuard';
import { blockTaps, OverlayHost, ScreenLayer } from './overlay';
import { Popup } from './Popup';
import { SafeView } from './SafeView';
import { Failed, FailureBar } from './states';
import { ToastHost } from './ToastHost';

interface AppProps {
  busy?: boolean;
  dialog?: ReactNode;
  children?: ReactNode;
}

const App = ({ busy, dialog, children }: AppProps) => (
  <>
    <ScreenLayer>
      <SafeView statusBar={false} bottomBar={<BottomBar busy={busy} text="保存" />}>
        {children}
        <Text testID="price">价格</Text>
      </SafeView>
    </ScreenLayer>
    <Popup visible={Boolean(dialog)}>
      {dialog}
      <Text>确定</Text>
    </Popup>
    <OverlayHost />
    <ToastHost />
  </>
);

const hosts = () => screen.UNSAFE_root.findAll(({ type }) => typeof type === 'string');

/**
 * Whether React Native creates a native view for this element. It creates none for one that only affects the
 * layout (`ViewShadowNode::initialize`).
 */
const hasNativeView = ({ props }: ReactTestInstance) =>
  props.collapsable === false || props.importantForAccessibility === 'no-hide-descendants';

/**
 * Whether a view that takes touches covers the text. Fading views are ignored: iOS sends no touches to a view
 * that has faded out (`betterHitTest`).
 */
function isCovered(text: string) {
  const all = hosts();
  const above = all.slice(all.findIndex(({ children }) => children.includes(text)));
  return above.filter(hasNativeView).some(({ props: { style, pointerEvents = 'auto' } }) => {
    const { position, top, bottom, opacity } = StyleSheet.flatten(style);
    return position === 'absolute' && top === 0 && bottom === 0 && !opacity && pointerEvents === 'auto';
  });
}

const failed = <Failed onRetry={() => {}} />;
const bar = <FailureBar text="服务器忙" onRetry={() => {}} />;

function retry(app: ReactElement) {
  screen.rerender(app);
  // A new dialog ignores taps for a moment.
  act(() => jest.runAllTimers());
  fireEvent.press(screen.getByText('重试'));
}

function closeUpperDialog() {
  screen.rerender(<App dialog />);
  act(() => jest.runAllTimers());
  act(() => blockTaps({ backgroundColor: 'black', duration: 100 }));
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  act(() => jest.runAllTimers());
  jest.useRealTimers();
});

test.each<[string, string, () => unknown]>([
  ['the page while it is being saved', '价格', () => screen.rerender(<App busy />)],
  ['the page while a loading toast is open', '价格', () => act(() => openLoading('上传文件中'))],
  ['a dialog that is still opening', '确定', () => screen.rerender(<App dialog />)],
  ['the page just after a dialog has closed', '价格', () => act(() => blockTaps())],
  ['a dialog just after another one has closed above it', '确定', closeUpperDialog],
  ['the content that replaces the tapped button 重试', '价格', () => retry(<App>{failed}</App>)],
  [
    'the content that replaces the tapped button 重试 in a dialog',
    '确定',
    () => retry(<App dialog={failed} />),
  ],
  ['the content that replaces the tapped bar with 重试', '价格', () => retry(<App>{bar}</App>)],
])('no touch reaches %s', (_, text, begin) => {
  render(<App />);
  expect(isCovered('价格')).toBe(false);
  begin();
  const wasCovered = isCovered(text);
  act(() => toastClose());
  expect(wasCovered).toBe(true);
});

test.each<[string, string, () => unknown]>([
  ['a screen', '价格', () => act(() => blockTaps())],
  ['a dialog', '确定', () => screen.rerender(<App dialog />)],
])(
  '%s that has stopped moving takes all taps, except for a second one on the same spot',
  (_, text, appear) => {
    render(<App />);
    recordTouch(100, 200);
    appear();
    act(() => jest.advanceTimersByTime(250));
    expect(isCovered(text)).toBe(false);
    const spot = expect.objectContaining({ left: 40, top: 140, width: 120, height: 120 });
    expect(hosts().map(({ props }) => StyleSheet.flatten(props.style))).toContainEqual(spot);
  },
);

test('opening a dialog does not change the native views of the screens', () => {
  render(<App />);
  const around = () =>
    hosts().filter((one) => hasNativeView(one) && one.findAllByProps({ testID: 'price' }).length);
  const { length } = around();
  screen.rerender(<App dialog />);
  expect(around()).toHaveLength(length);
});
