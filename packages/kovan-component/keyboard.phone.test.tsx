import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import {
  DeviceEventEmitter,
  TextInput as NativeInput,
  Platform,
  StyleSheet,
  Text,
  UIManager,
  View,
} from 'react-native';
import { BottomBar } from './BottomBar';
import { TextInput } from './input';
import { OverlayHost } from './overlay';
import { Popup } from './Popup';
import { SafeView, type SafeViewHandle } from './SafeView';

const { default: commands } = jest.requireActual(
  'react-native/Libraries/Components/ScrollView/ScrollViewCommands',
);

const height = 844;
/** Top edge of the keyboard. */
const top = 508;

type KeyboardChange = 'WillShow' | 'DidShow' | 'WillHide' | 'DidHide';

/** Emits a keyboard event. iOS sends one before and one after the keyboard moves, Android only the latter. */
const emitKeyboard = (what: KeyboardChange) =>
  DeviceEventEmitter.emit(`keyboard${what}`, {
    endCoordinates: { screenY: what.endsWith('Show') ? top : height },
  });
const keyboard = (what: KeyboardChange) => act(() => void emitKeyboard(what));

const at = (y: number, height: number) => (callback: (...frame: number[]) => void) =>
  callback(0, y, 390, height);

/** React Native's mock of an input. Mock views have no layout, so each test provides the measurements. */
const { prototype: inputMock } = NativeInput as any;
beforeEach(() => (View as any).prototype.measureInWindow.mockImplementation(at(0, height)));
afterEach(() => {
  inputMock.isFocused.mockReset();
  keyboard('DidHide');
});

/** Returns the most space that any view reserves for the keyboard. */
const reservedSpace = (side: 'paddingBottom' | 'height') =>
  Math.max(
    ...screen.UNSAFE_root.findAll(({ type }) => String(type) === 'View').map(
      ({ props }) => Number(StyleSheet.flatten(props.style)?.[side]) || 0,
    ),
  );

test('a bottom bar moves together with the keyboard of an iPhone, not after it', () => {
  render(<BottomBar text="保存" />);
  keyboard('WillShow');
  expect(reservedSpace('paddingBottom')).toBe(height - top);
  keyboard('DidShow');
  keyboard('WillHide');
  expect(reservedSpace('paddingBottom')).toBeLessThan(50);
});

test('a dialog moves above the keyboard when its input takes the focus from the page', () => {
  keyboard('DidShow');
  render(
    <>
      <Popup visible>
        <Text>实收金额</Text>
      </Popup>
      <OverlayHost />
    </>,
  );
  // Without a focused input, the dialog stays in place while the page's keyboard closes.
  expect(reservedSpace('paddingBottom')).toBe(0);
  fireEvent(screen.getByLabelText('提示'), 'focus');
  expect(reservedSpace('paddingBottom')).toBe(height - top);
});

const onAndroid = Platform.OS === 'android' ? test : test.skip;

onAndroid('focusing an input again reopens the keyboard that the back key has closed on Android', () => {
  const input = createRef<NativeInput>();
  render(<TextInput setRef={input} />);
  const dispatch = jest.spyOn(UIManager, 'dispatchViewManagerCommand');
  inputMock.isFocused.mockReturnValue(true);
  inputMock.blur.mockClear();
  input.current!.focus();
  expect(dispatch.mock.lastCall?.[1]).toBe('focus');
  // Blurring would validate the text before the user has finished typing.
  expect(inputMock.blur).not.toHaveBeenCalled();
});

/** Renders a page with an input at its end. `scroll` is a spy on the native scroll command. */
function openPage() {
  const scroll = jest.spyOn(commands, 'scrollTo').mockReset();
  const page = createRef<SafeViewHandle>();
  render(
    <SafeView ref={page} keyboard statusBar={false}>
      <TextInput placeholder="价格" />
    </SafeView>,
  );
  const [view] = screen.UNSAFE_root.findAll(({ type }) => String(type) === 'RCTScrollView');
  const measureInWindow = jest.fn();
  for (const { instance } of screen.UNSAFE_root.findAll((one) => Boolean(one.instance?.getNativeScrollRef)))
    instance.getNativeScrollRef = () => ({ measureInWindow });
  /**
   * Sets the height of the page, which starts below a header. The page gets smaller when a bar at the bottom
   * moves above the keyboard.
   */
  const setPageHeight = (height: number) => {
    measureInWindow.mockImplementation(at(100, height));
    view!.props.onLayout({ nativeEvent: { layout: { height } } });
  };
  act(() => setPageHeight(600));
  const focusInputAt = (y: number) => {
    inputMock.isFocused.mockReturnValue(true);
    inputMock.measureInWindow.mockImplementation(at(y, 54));
    fireEvent(screen.getByPlaceholderText('价格'), 'focus', { nativeEvent: {} });
  };
  return { scroll, page, setPageHeight, focusInputAt };
}

test('a page scrolls its own input above the keyboard, and then stays where the user scrolls to', () => {
  const { scroll, setPageHeight, focusInputAt } = openPage();
  const focused = jest.spyOn(NativeInput.State, 'currentlyFocusedInput');
  focused.mockReturnValue({ measureInWindow: at(640, 54) } as any);
  // The focused input is on another page, above this one.
  keyboard('DidShow');
  expect(scroll).not.toHaveBeenCalled();
  keyboard('DidHide');
  focused.mockRestore();
  focusInputAt(640);
  keyboard('DidShow');
  expect(scroll).toHaveBeenCalledWith(expect.anything(), 0, 640 + 54 - top, true);
  act(() => setPageHeight(300));
  inputMock.measureInWindow.mockImplementation(at(-200, 54));
  scroll.mockClear();
  keyboard('DidHide');
  act(() => setPageHeight(600));
  expect(scroll).not.toHaveBeenCalled();
});

test('a form has no extra space at its end if its bottom bar has moved above the keyboard', () => {
  const { setPageHeight } = openPage();
  keyboard('DidShow');
  expect(reservedSpace('height')).toBe(700 - top);
  act(() => setPageHeight(300));
  expect(reservedSpace('height')).toBe(0);
  // A new size that arrives before the form has rendered without the keyboard must not reserve the space
  // again.
  act(() => {
    emitKeyboard('DidHide');
    setPageHeight(600);
  });
  expect(reservedSpace('height')).toBe(0);
});

test('extra space that is requested below an input never scrolls it out of view', () => {
  const { scroll, page } = openPage();
  page.current!.scrollToNode({ measureInWindow: at(300, 54) }, 900);
  expect(scroll).toHaveBeenCalledWith(expect.anything(), 0, 300 - 100, true);
});
