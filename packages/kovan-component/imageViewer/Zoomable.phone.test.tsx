import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Zoomable } from './Zoomable';

/** Returns the event that React Native sends when this many fingers have just touched the screen. */
function down(fingers: number) {
  const touches = Array.from({ length: fingers }, () => ({ pageX: 100, pageY: 300 }));
  const touchBank = touches.map(() => ({ touchActive: true, currentTimeStamp: 1, currentPageX: 100 }));
  return {
    nativeEvent: { touches },
    touchHistory: { numberActiveTouches: fingers, indexOfSingleActiveTouch: 0, touchBank },
  };
}

test.each([
  ['one finger leaves Android’s pager free to turn the page', 1, false],
  ['two fingers keep the pager from turning the page', 2, true],
])('on a picture, %s', (_, fingers, blocksPager) => {
  render(
    <Zoomable onTap={() => {}} onZoom={() => {}}>
      <Text>图片</Text>
    </Zoomable>,
  );
  const event = down(fingers);
  const views = screen.UNSAFE_root.findAll(({ type }) => String(type) === 'View');
  // Chooses the responder like React Native: the outermost view that captures the touch, or else the
  // innermost one that accepts it.
  const responder =
    views.find(({ props }) => props.onStartShouldSetResponderCapture?.(event)) ??
    views.findLast(({ props }) => props.onStartShouldSetResponder?.(event));
  expect(responder!.props.onResponderGrant(event)).toBe(blocksPager);
});
