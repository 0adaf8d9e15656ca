import { fireEvent, render, screen } from '@testing-library/react-native';
import type { Talk } from './Talk';
import { TalkButton } from './TalkButton';

/** Once a finger has left the button, Android tells `locationY` within what lies under it now. */
const at = (pageY: number, locationY: number) => ({ nativeEvent: { pageY, locationY } });

test('a finger that slides up from the button sends nothing, unless it comes back', () => {
  const talk = { isHeld: true, isAbove: false, press() {}, lift() {}, cut() {} };
  render(<TalkButton talk={talk as unknown as Talk} />);
  const button = screen.getByRole('button');
  fireEvent(button, 'responderGrant', at(720, 20));
  fireEvent(button, 'responderMove', at(600, 14));
  expect(talk.isAbove).toBe(true);
  fireEvent(button, 'responderMove', at(705, 5));
  expect(talk.isAbove).toBe(false);
});
