import { fireEvent, render, screen } from '@testing-library/react-native';
import { TalkButton } from './TalkButton';
import type { VoiceRecorder } from './VoiceRecorder';

/**
 * Returns a touch event. Once the finger has left the button, Android reports `locationY` relative to the
 * view under the finger.
 */
const at = (pageY: number, locationY: number) => ({ nativeEvent: { pageY, locationY } });

test('sliding up from the button cancels the voice message, unless the finger slides back', () => {
  const recorder = { isHeld: true, isAboveButton: false, press() {}, release() {}, interrupt() {} };
  render(<TalkButton recorder={recorder as unknown as VoiceRecorder} />);
  const button = screen.getByRole('button');
  fireEvent(button, 'responderGrant', at(720, 20));
  fireEvent(button, 'responderMove', at(600, 14));
  expect(recorder.isAboveButton).toBe(true);
  fireEvent(button, 'responderMove', at(705, 5));
  expect(recorder.isAboveButton).toBe(false);
});
