import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Zoomable } from './Zoomable';

/** As the toolkit tells of fingers that have just come down. */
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
  ['two fingers hold it back', 2, true],
])('on a picture, %s', (_, fingers, holdsBack) => {
  render(
    <Zoomable onTap={() => {}} onZoom={() => {}}>
      <Text>图片</Text>
    </Zoomable>,
  );
  const event = down(fingers);
  const views = screen.UNSAFE_root.findAll(({ type }) => String(type) === 'View');
  // As the toolkit does it: the outermost that insists, or else the innermost that wants them.
  const taker =
    views.find(({ props }) => props.onStartShouldSetResponderCapture?.(event)) ??
    views.findLast(({ props }) => props.onStartShouldSetResponder?.(event));
  expect(taker!.props.onResponderGrant(event)).toBe(holdsBack);
});
