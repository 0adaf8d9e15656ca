import { render } from '@testing-library/react-native';

test('a phone stays awake as long as its camera is on', () => {
  const calls: string[] = [];
  (globalThis as any).expo.modules.ExpoKeepAwake = {
    activate: async () => void calls.push('on'),
    deactivate: async () => void calls.push('off'),
  };
  // Load the camera only now: while loading, it looks up the native module that is replaced above.
  const { Camera } = require('./index');
  const { unmount } = render(<Camera mode="video" />);
  expect(calls).toEqual(['on']);
  unmount();
  expect(calls).toEqual(['on', 'off']);
});
