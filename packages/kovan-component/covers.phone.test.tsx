import { act, render, screen } from '@testing-library/react-native';
import { openLoading, toastClose } from 'kovan-state/toast';
import { StyleSheet, Text } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { BottomBar } from './BottomBar';
import { OverlayHost } from './overlay';
import { Popup } from './Popup';
import { SafeView } from './SafeView';
import { ToastHost } from './ToastHost';

/** Views over the whole place of their parent that let no touch through, as far as they are there. */
const covers = () =>
  screen.root
    .parent!.findAll((one) => (one.type as unknown) === 'View')
    .filter(({ props }) => {
      const { position, top, bottom } = StyleSheet.flatten(props.style) ?? {};
      return position === 'absolute' && top === 0 && bottom === 0 && !/none/.test(props.pointerEvents);
    });

/**
 * What makes React Native draw a view that shows nothing: `ViewShadowNode::initialize`. All others are only places, and
 * a touch reaches what lies beneath.
 */
const isDrawn = ({ props }: ReactTestInstance) => {
  const { backgroundColor, opacity = 1, transform, overflow, zIndex } = StyleSheet.flatten(props.style) ?? {};
  const isColoured = backgroundColor !== undefined && !/transparent|,\s*0\)/.test(String(backgroundColor));
  return Boolean(
    props.collapsable === false ||
      props.onStartShouldSetResponder ||
      props.accessible ||
      props.nativeID ||
      props.testID ||
      props.accessibilityViewIsModal ||
      isColoured ||
      opacity !== 1 ||
      transform ||
      overflow === 'hidden' ||
      zIndex !== undefined,
  );
};

test('while the button at the foot is busy, touches end above the page', () => {
  render(
    <SafeView statusBar={false} bottomBar={<BottomBar busy text="保存" />}>
      <Text>价格</Text>
    </SafeView>,
  );
  expect(covers().map(isDrawn)).toEqual([true]);
});

test('a loading toast keeps touches from the screen', () => {
  render(<ToastHost />);
  act(() => openLoading('上传文件中'));
  const all = covers().map(isDrawn);
  act(() => toastClose());
  expect(all).toEqual([true]);
});

test('a dialog that is still opening takes no touch', () => {
  render(
    <>
      <Popup visible>
        <Text>确定</Text>
      </Popup>
      <OverlayHost />
    </>,
  );
  // The last one lies over its buttons.
  expect(isDrawn(covers().at(-1)!)).toBe(true);
});
