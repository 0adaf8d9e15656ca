import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { TalkButton } from 'kovan-chat-helper/input/TalkButton';
import { DeviceEventEmitter, StyleSheet, Text } from 'react-native';

import type { ReactTestInstance } from 'react-test-renderer';
import { BottomBar } from './BottomBar';
import ImageViewer from './imageViewer/ImageViewer';
import { showImage } from './imageViewer/showImage';
import { RefreshView } from './list/RefreshView';
import { Beneath, OverlayHost, raiseShield } from './overlay';
import { Popup } from './Popup';
import { SafeView } from './SafeView';

const { default: TextInputState } = jest.requireActual(
  'react-native/Libraries/Components/TextInput/TextInputState',
);

/** Whether the phone has a view of its own for it: what of `ViewShadowNode::initialize` matters here. */
const isNative = ({ props }: ReactTestInstance) =>
  props.collapsable === false || props.importantForAccessibility === 'no-hide-descendants';

test('a finger on a picture leaves Android’s pager free to turn', () => {
  render(
    <>
      <ImageViewer />
      <OverlayHost />
    </>,
  );
  act(() => showImage('https://example.com/1.jpg', 'https://example.com/2.jpg'));
  const one = { identifier: 0, pageX: 100, pageY: 300, timestamp: 1 };
  const event = {
    nativeEvent: { ...one, touches: [one], changedTouches: [one] },
    touchHistory: {
      numberActiveTouches: 1,
      indexOfSingleActiveTouch: 0,
      mostRecentTimeStamp: 1,
      touchBank: [
        {
          touchActive: true,
          startPageX: 100,
          startPageY: 300,
          startTimeStamp: 1,
          currentPageX: 100,
          currentPageY: 300,
          currentTimeStamp: 1,
          previousPageX: 100,
          previousPageY: 300,
          previousTimeStamp: 1,
        },
      ],
    },
  };
  // As the toolkit does it: who wants the touch first gets it, and says whether the phone's own gestures are held back.
  const [pager] = screen.root.parent!.findAll((view) => (view.type as unknown) === 'RNCViewPager');
  const picture = pager!.findAll((view) => (view.type as unknown) === 'Image')[0]!;
  const way: ReactTestInstance[] = [];
  for (let view: ReactTestInstance | null = picture; view; view = view.parent)
    if (typeof view.type === 'string') way.push(view);
  const taker =
    [...way].reverse().find(({ props }) => props.onStartShouldSetResponderCapture?.(event)) ??
    way.find(({ props }) => props.onStartShouldSetResponder?.(event));
  expect(taker!.props.onResponderGrant(event)).toBe(false);
});

test('a dialog leaves the screens where they are', () => {
  const app = (visible: boolean) => (
    <>
      <Beneath>
        <Text testID="page">页面</Text>
      </Beneath>
      <Popup visible={visible}>
        <Text>确定</Text>
      </Popup>
      <OverlayHost />
    </>
  );
  render(app(false));
  const around = () => screen.getByTestId('page', { includeHiddenElements: true }).parent!.parent!;
  const before = isNative(around());
  screen.rerender(app(true));
  expect(isNative(around())).toBe(before);
});

test('the shield takes touches until it goes, also on an iPhone', () => {
  render(<OverlayHost />);
  act(() => raiseShield());
  const [outermost] = screen.root.parent!.findAll((one) => (one.type as unknown) === 'View');
  // `betterHitTest` of RCTViewComponentView.mm passes by what is nearly invisible; the fading ends there.
  expect(outermost!.props.collapsable).toBe(false);
  expect(StyleSheet.flatten(outermost!.props.style)).not.toHaveProperty('opacity');
});

/** As Android tells of a finger that has left the button: within the view that lies under it now. */
const touch = (pageY: number, locationY: number) => ({
  nativeEvent: { pageY, locationY, touches: [], changedTouches: [] },
});

test('a finger that slides up from the talk button sends nothing', () => {
  const talk = { isHeld: true, isAbove: false, press() {}, lift() {}, cut() {} };
  render(<TalkButton talk={talk as any} />);
  const button = screen.getByRole('button');
  fireEvent(button, 'responderGrant', touch(720, 20));
  fireEvent(button, 'responderMove', touch(600, 14));
  expect(talk.isAbove).toBe(true);
  fireEvent(button, 'responderMove', touch(705, 5));
  expect(talk.isAbove).toBe(false);
});

test('above a bar that has risen over the keyboard, a form ends with its last field', () => {
  render(
    <SafeView keyboard statusBar={false} bottomBar={<BottomBar text="保存" />}>
      <Text>价格</Text>
    </SafeView>,
  );
  const [scroll] = screen.root.parent!.findAll((one) => (one.type as unknown) === 'RCTScrollView');
  const places = { page: 736 };
  const measure = (bottom: () => number, height: () => number) => ({
    measureInWindow: (tell: (...place: number[]) => void) => tell(0, bottom() - height(), 390, height()),
  });
  for (const { instance } of screen.root.parent!.findAll((one) => Boolean(one.instance?.getNativeScrollRef)))
    instance.getNativeScrollRef = () =>
      measure(
        () => places.page,
        () => places.page - 100,
      );
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 500, height: 300 } }));
  // The bar stands on the keyboard now, and the page ends above it.
  places.page = 436;
  const lay = (height: number) =>
    scroll!.props.onLayout({ nativeEvent: { layout: { x: 0, y: 0, width: 390, height } } });
  act(() => lay(336));
  const spacer = () =>
    scroll!
      .findAll((one) => (one.type as unknown) === 'View')
      .map(({ props }) => StyleSheet.flatten(props.style)?.height)
      .filter((height) => height !== undefined);
  expect(spacer().at(-1)).toBe(0);
  // A size that is told of before the form is drawn without the keyboard brings no room for it back.
  places.page = 736;
  act(() => {
    DeviceEventEmitter.emit('keyboardDidHide');
    lay(636);
  });
  expect(spacer().at(-1)).toBe(0);
});

test('a tap on a row counts while the search field has the keyboard', () => {
  render(<RefreshView disableInit list={[{ id: 1 }]} renderItem={() => <Text>李雷</Text>} />);
  const field = {};
  jest.spyOn(TextInputState, 'currentlyFocusedInput').mockReturnValue(field);
  jest.spyOn(TextInputState, 'isTextInput').mockImplementation((one: unknown) => one === field);
  const [scroll] = screen.root.parent!.findAll((one) => (one.type as unknown) === 'RCTScrollView');
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 500, height: 300 } }));
  // The scroll view takes it for itself, and only closes the keyboard.
  expect(scroll!.props.onStartShouldSetResponderCapture({ target: {} })).toBe(false);
});
