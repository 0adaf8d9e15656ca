import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { openLoading, toastClose } from 'kovan-state/toast';
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { BottomBar } from './BottomBar';
import { Beneath, OverlayHost, raiseShield } from './overlay';
import { Popup } from './Popup';
import { SafeView } from './SafeView';
import { fingerAt } from './SecondTap';
import { Failed, FailureBar } from './states';
import { ToastHost } from './ToastHost';

interface AppProps {
  busy?: boolean;
  asks?: ReactNode;
  children?: ReactNode;
}

const App = ({ busy, asks, children }: AppProps) => (
  <>
    <Beneath>
      <SafeView statusBar={false} bottomBar={<BottomBar busy={busy} text="保存" />}>
        {children}
        <Text testID="price">价格</Text>
      </SafeView>
    </Beneath>
    <Popup visible={Boolean(asks)}>
      {asks}
      <Text>确定</Text>
    </Popup>
    <OverlayHost />
    <ToastHost />
  </>
);

const hosts = () => screen.UNSAFE_root.findAll(({ type }) => typeof type === 'string');

/** A phone makes no view of what only has a place: `ViewShadowNode::initialize`. */
const isMade = ({ props }: ReactTestInstance) =>
  props.collapsable === false || props.importantForAccessibility === 'no-hide-descendants';

/** Whether a view lies over that text that takes touches. An iPhone gives none to what has faded: `betterHitTest`. */
function isCovered(text: string) {
  const all = hosts();
  const above = all.slice(all.findIndex(({ children }) => children.includes(text)));
  return above.filter(isMade).some(({ props: { style, pointerEvents = 'auto' } }) => {
    const { position, top, bottom, opacity } = StyleSheet.flatten(style);
    return position === 'absolute' && top === 0 && bottom === 0 && !opacity && pointerEvents === 'auto';
  });
}

const failed = <Failed onRetry={() => {}} />;
const bar = <FailureBar text="服务器忙" onRetry={() => {}} />;

function retry(app: ReactElement) {
  screen.rerender(app);
  // A dialog takes taps now.
  act(() => jest.runAllTimers());
  fireEvent.press(screen.getByText('重试'));
}

function uncover() {
  screen.rerender(<App asks />);
  act(() => jest.runAllTimers());
  act(() => raiseShield({ backgroundColor: 'black', duration: 100 }));
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  act(() => jest.runAllTimers());
  jest.useRealTimers();
});

test.each<[string, string, () => unknown]>([
  ['the page while it is being saved', '价格', () => screen.rerender(<App busy />)],
  ['the page while a toast says that something loads', '价格', () => act(() => openLoading('上传文件中'))],
  ['a dialog that is still opening', '确定', () => screen.rerender(<App asks />)],
  ['the page just after a dialog has gone', '价格', () => act(() => raiseShield())],
  ['a dialog just after another one has gone from above it', '确定', uncover],
  ['what comes in the place of 重试', '价格', () => retry(<App>{failed}</App>)],
  ['what comes in its place in a dialog', '确定', () => retry(<App asks={failed} />)],
  ['what a bar gives its place to', '价格', () => retry(<App>{bar}</App>)],
])('no touch reaches %s', (_, text, begin) => {
  render(<App />);
  expect(isCovered('价格')).toBe(false);
  begin();
  const wasCovered = isCovered(text);
  act(() => toastClose());
  expect(wasCovered).toBe(true);
});

test.each<[string, string, () => unknown]>([
  ['a screen', '价格', () => act(() => raiseShield())],
  ['a dialog', '确定', () => screen.rerender(<App asks />)],
])('%s that has come to rest takes all taps but a second one on the same place', (_, text, come) => {
  render(<App />);
  fingerAt(100, 200);
  come();
  act(() => jest.advanceTimersByTime(250));
  expect(isCovered(text)).toBe(false);
  const spot = expect.objectContaining({ left: 40, top: 140, width: 120, height: 120 });
  expect(hosts().map(({ props }) => StyleSheet.flatten(props.style))).toContainEqual(spot);
});

test('a dialog leaves the phone’s views of the screens as they are', () => {
  render(<App />);
  const around = () => hosts().filter((one) => isMade(one) && one.findAllByProps({ testID: 'price' }).length);
  const { length } = around();
  screen.rerender(<App asks />);
  expect(around()).toHaveLength(length);
});
