import { act, render, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter, Text } from 'react-native';
import { RefreshView } from './RefreshView';

const { default: focus } = jest.requireActual('react-native/Libraries/Components/TextInput/TextInputState');

/** By default a phone's scroll view keeps the first tap for itself while the keyboard is up. */
test('what a search has found opens at the first tap', async () => {
  render(
    <RefreshView
      api={async () => ({ data: [{ id: 1, name: '李敏' }] })}
      renderItem={({ item }) => <Text>{(item as { name: string }).name}</Text>}
    />,
  );
  await waitFor(() => screen.getByText('李敏'));
  const keyboard = { screenX: 0, screenY: 800, width: 750, height: 534 };
  act(() => void DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: keyboard }));
  const field = {};
  focus.registerInput(field);
  focus.focusInput(field);
  const [list] = screen.UNSAFE_root.findAll(({ type }) => String(type) === 'RCTScrollView');
  expect(list!.props.onStartShouldSetResponderCapture({ target: {}, nativeEvent: {} })).toBe(false);
});
