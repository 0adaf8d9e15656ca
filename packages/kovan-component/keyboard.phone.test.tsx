import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef, type Ref } from 'react';
import { DeviceEventEmitter, TextInput as NativeInput, StyleSheet, Text, View } from 'react-native';
import { BottomBar } from './BottomBar';
import { TextInput } from './input';
import { OverlayHost } from './overlay';
import { Popup } from './Popup';
import { SafeView, type SafeViewHandle } from './SafeView';

const { default: commands } = jest.requireActual(
  'react-native/Libraries/Components/ScrollView/ScrollViewCommands',
);

const height = 844;
const top = 508;

type Told = 'WillShow' | 'DidShow' | 'WillHide' | 'DidHide';

/** An iPhone tells of its keyboard before and after it moves, Android only of what has been. */
const tell = (what: Told) =>
  act(() =>
    DeviceEventEmitter.emit(`keyboard${what}`, {
      endCoordinates: { screenX: 0, screenY: what.endsWith('Show') ? top : height, width: 390, height: 0 },
    }),
  );

const at = (y: number, own: number) => (place: (...frame: number[]) => void) => place(0, y, 390, own);

/** The most that a view keeps free at its foot. */
const room = () =>
  Math.max(
    ...screen.UNSAFE_root.findAll((one) => (one.type as unknown) === 'View').map(
      ({ props }) => Number(StyleSheet.flatten(props.style)?.paddingBottom) || 0,
    ),
  );

const { prototype: field } = NativeInput as any;
const focused = jest.spyOn(NativeInput.State, 'currentlyFocusedInput');

beforeEach(() => {
  jest.useFakeTimers();
  focused.mockReturnValue(null as any);
  (View as any).prototype.measureInWindow.mockImplementation(at(0, height));
});
afterEach(() => {
  tell('DidHide');
  jest.useRealTimers();
});

test('a bar at the foot moves with an iPhone’s keyboard, not after it', () => {
  render(<BottomBar text="保存" />);
  tell('WillShow');
  expect(room()).toBe(height - top);
  tell('DidShow');
  tell('WillHide');
  expect(room()).toBeLessThan(50);
});

test.each([
  ['stands above the keyboard that its field has taken over from the page', {}, height - top],
  ['without a field stays where it is while the keyboard of the page goes', null, 0],
])('a dialog %s', (_, input, expected) => {
  tell('DidShow');
  render(
    <>
      <Popup visible>
        <Text>实收金额</Text>
      </Popup>
      <OverlayHost />
    </>,
  );
  focused.mockReturnValue(input as any);
  act(() => jest.advanceTimersByTime(1000));
  expect(room()).toBe(expected);
});

test('what is missing brings the keyboard back that Android’s back key has closed', () => {
  const ref: { current: NativeInput | null } = { current: null };
  render(<TextInput setRef={ref} />);
  field.blur.mockClear();
  field.focus.mockClear();
  ref.current!.focus();
  // A field that has the focus already would not be called.
  expect(field.blur.mock.invocationCallOrder[0]).toBeLessThan(field.focus.mock.invocationCallOrder[0]);
});

/** A page with one field, and where the phone was told to scroll it to. */
function openPage(ref?: Ref<SafeViewHandle>) {
  const scroll = jest.spyOn(commands, 'scrollTo').mockImplementation(() => {});
  scroll.mockClear();
  render(
    <SafeView ref={ref} keyboard statusBar={false}>
      <TextInput placeholder="价格" />
    </SafeView>,
  );
  const [view] = screen.UNSAFE_root.findAll((one) => (one.type as unknown) === 'RCTScrollView');
  for (const { instance } of screen.UNSAFE_root.findAll((one) => Boolean(one.instance?.getNativeScrollRef)))
    instance.getNativeScrollRef = () => ({ measureInWindow: at(100, 600) });
  const grow = (height: number) =>
    act(() => view!.props.onLayout({ nativeEvent: { layout: { x: 0, y: 0, width: 390, height } } }));
  return { scroll, grow };
}

test('a page stays in its place while one types on the page above it', () => {
  const { scroll } = openPage();
  focused.mockReturnValue({ measureInWindow: at(650, 54) } as any);
  tell('DidShow');
  expect(scroll).not.toHaveBeenCalled();
});

test('a page stays where one has scrolled to when Android’s back key closes the keyboard', () => {
  const { scroll, grow } = openPage();
  grow(600);
  fireEvent(screen.getByPlaceholderText('价格'), 'focus', { nativeEvent: {} });
  field.isFocused.mockReturnValue(true);
  field.measureInWindow.mockImplementation(at(650, 54));
  tell('DidShow');
  expect(scroll).toHaveBeenCalled();
  grow(300);
  field.measureInWindow.mockImplementation(at(-200, 54));
  scroll.mockClear();
  tell('DidHide');
  grow(600);
  expect(scroll).not.toHaveBeenCalled();
});

test('the room that a field asks for below it never pushes it out of sight', () => {
  const page = createRef<SafeViewHandle>();
  const { scroll } = openPage(page);
  page.current!.scrollToNode({ measureInWindow: at(300, 54) }, 900);
  expect(scroll).toHaveBeenCalledWith(expect.anything(), 0, 300 - 100, true);
});
