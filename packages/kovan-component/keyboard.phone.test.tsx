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
/** Of the keyboard. */
const top = 508;

type Told = 'WillShow' | 'DidShow' | 'WillHide' | 'DidHide';

/** An iPhone tells of its keyboard before and after it moves, Android only of what has been. */
const tell = (what: Told) =>
  DeviceEventEmitter.emit(`keyboard${what}`, {
    endCoordinates: { screenY: what.endsWith('Show') ? top : height },
  });
const keyboard = (what: Told) => act(() => void tell(what));

const at = (y: number, height: number) => (place: (...frame: number[]) => void) => place(0, y, 390, height);

/** The toolkit's stand-ins for views, which no test can measure. */
const { prototype: field } = NativeInput as any;
beforeEach(() => (View as any).prototype.measureInWindow.mockImplementation(at(0, height)));
afterEach(() => {
  field.isFocused.mockReset();
  keyboard('DidHide');
});

/** The most that a view keeps free for the keyboard. */
const room = (side: 'paddingBottom' | 'height') =>
  Math.max(
    ...screen.UNSAFE_root.findAll(({ type }) => String(type) === 'View').map(
      ({ props }) => Number(StyleSheet.flatten(props.style)?.[side]) || 0,
    ),
  );

test('a bar at the foot moves with an iPhone’s keyboard, not after it', () => {
  render(<BottomBar text="保存" />);
  keyboard('WillShow');
  expect(room('paddingBottom')).toBe(height - top);
  keyboard('DidShow');
  keyboard('WillHide');
  expect(room('paddingBottom')).toBeLessThan(50);
});

test('a dialog stands above the keyboard that its field has taken over from the page', () => {
  keyboard('DidShow');
  render(
    <>
      <Popup visible>
        <Text>实收金额</Text>
      </Popup>
      <OverlayHost />
    </>,
  );
  // Without a field it stays where it is while the keyboard of the page goes.
  expect(room('paddingBottom')).toBe(0);
  fireEvent(screen.getByLabelText('提示'), 'focus');
  expect(room('paddingBottom')).toBe(height - top);
});

const onAndroid = Platform.OS === 'android' ? test : test.skip;

onAndroid('what is missing brings the keyboard back that Android’s back key has closed', () => {
  const input = createRef<NativeInput>();
  render(<TextInput setRef={input} />);
  const order = jest.spyOn(UIManager, 'dispatchViewManagerCommand');
  field.isFocused.mockReturnValue(true);
  field.blur.mockClear();
  input.current!.focus();
  expect(order.mock.lastCall?.[1]).toBe('focus');
  // It would check what nobody has typed yet.
  expect(field.blur).not.toHaveBeenCalled();
});

/** A page with a field at its end, and where the phone was told to scroll it to. */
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
  /** The page begins below its header, and gets lower when a bar rises at its foot. */
  const lay = (height: number) => {
    measureInWindow.mockImplementation(at(100, height));
    view!.props.onLayout({ nativeEvent: { layout: { height } } });
  };
  act(() => lay(600));
  const type = (y: number) => {
    field.isFocused.mockReturnValue(true);
    field.measureInWindow.mockImplementation(at(y, 54));
    fireEvent(screen.getByPlaceholderText('价格'), 'focus', { nativeEvent: {} });
  };
  return { scroll, page, lay, type };
}

test('a page brings its own field above the keyboard, and stays where one scrolls to from there', () => {
  const { scroll, lay, type } = openPage();
  const focused = jest.spyOn(NativeInput.State, 'currentlyFocusedInput');
  focused.mockReturnValue({ measureInWindow: at(640, 54) } as any);
  // That one is on the page above it.
  keyboard('DidShow');
  expect(scroll).not.toHaveBeenCalled();
  keyboard('DidHide');
  focused.mockRestore();
  type(640);
  keyboard('DidShow');
  expect(scroll).toHaveBeenCalledWith(expect.anything(), 0, 640 + 54 - top, true);
  act(() => lay(300));
  field.measureInWindow.mockImplementation(at(-200, 54));
  scroll.mockClear();
  keyboard('DidHide');
  act(() => lay(600));
  expect(scroll).not.toHaveBeenCalled();
});

test('above a bar that has risen with the keyboard, a form ends with its last field', () => {
  const { lay } = openPage();
  keyboard('DidShow');
  expect(room('height')).toBe(700 - top);
  act(() => lay(300));
  expect(room('height')).toBe(0);
  // A size that is told of before the form is drawn without the keyboard brings no room for it back.
  act(() => {
    tell('DidHide');
    lay(600);
  });
  expect(room('height')).toBe(0);
});

test('the room that a field asks for below it never pushes it out of sight', () => {
  const { scroll, page } = openPage();
  page.current!.scrollToNode({ measureInWindow: at(300, 54) }, 900);
  expect(scroll).toHaveBeenCalledWith(expect.anything(), 0, 300 - 100, true);
});
