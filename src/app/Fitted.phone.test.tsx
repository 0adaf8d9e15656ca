import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SecondTap } from 'kovan-component/SecondTap';
import { DeviceEventEmitter, Dimensions, StyleSheet, Text } from 'react-native';

const window = { width: 411, height: 891, scale: 2.625, fontScale: 1 };
Dimensions.set({ window, screen: window });

const { Fitted } = require('./Fitted') as typeof import('./Fitted');
const { getSize } = require('kovan-style/style') as typeof import('kovan-style/style');

test('tiles that fill a line fit into it, however their sizes are rounded', () => {
  render(
    <Fitted>
      <Text>门</Text>
    </Fitted>,
  );
  const { width } = StyleSheet.flatten(screen.getByText('门').parent!.parent!.props.style);
  const line = [16, 351, 16, 351, 16].map(getSize);
  expect(width).toBeGreaterThan(line.reduce((sum, size) => sum + size));
});

test('the second of two taps is looked for where the first one was, also in a larger window', () => {
  jest.useFakeTimers();
  const { rerender } = render(<Fitted>{null}</Fitted>);
  const large = { ...window, width: 822, height: 1782 };
  act(() => Dimensions.set({ window: large, screen: large }));
  rerender(
    <Fitted>
      <Text>确定</Text>
    </Fitted>,
  );
  const coveredPlace = () => {
    rerender(
      <Fitted>
        <Text>确定</Text>
        <SecondTap key={Date.now()} />
      </Fitted>,
    );
    act(() => jest.advanceTimersByTime(250));
    const [cover] = screen.UNSAFE_getByType(SecondTap).findAllByProps({ collapsable: false });
    const { left, top, width, height } = StyleSheet.flatten(cover!.props.style);
    return [left + width / 2, top + height / 2];
  };
  fireEvent(screen.getByText('确定'), 'touchStart', { nativeEvent: { pageX: 400, pageY: 600 } });
  expect(coveredPlace()).toEqual([200, 300]);
  // Nowhere, after Android's own key.
  DeviceEventEmitter.emit('hardwareBackPress');
  expect(Math.max(...coveredPlace())).toBeLessThan(0);
});
