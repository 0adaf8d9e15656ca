import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DoubleTapGuard } from 'kovan-component/DoubleTapGuard';
import { DeviceEventEmitter, Dimensions, StyleSheet, Text } from 'react-native';

const window = { width: 411, height: 891, scale: 2.625, fontScale: 1 };
Dimensions.set({ window, screen: window });

const { FitToWindow } = require('./FitToWindow') as typeof import('./FitToWindow');
const { getSize } = require('kovan-style/style') as typeof import('kovan-style/style');

test('tiles that fill a row still fit into it after their sizes are rounded', () => {
  render(
    <FitToWindow>
      <Text>门</Text>
    </FitToWindow>,
  );
  const { width } = StyleSheet.flatten(screen.getByText('门').parent!.parent!.props.style);
  const line = [16, 351, 16, 351, 16].map(getSize);
  expect(width).toBeGreaterThan(line.reduce((sum, size) => sum + size));
});

test('the double-tap guard covers the place of the first tap, also in a larger window', () => {
  jest.useFakeTimers();
  const { rerender } = render(<FitToWindow>{null}</FitToWindow>);
  const large = { ...window, width: 822, height: 1782 };
  act(() => Dimensions.set({ window: large, screen: large }));
  rerender(
    <FitToWindow>
      <Text>确定</Text>
    </FitToWindow>,
  );
  const centreOfGuard = () => {
    rerender(
      <FitToWindow>
        <Text>确定</Text>
        <DoubleTapGuard key={Date.now()} />
      </FitToWindow>,
    );
    act(() => jest.advanceTimersByTime(250));
    const [cover] = screen.UNSAFE_getByType(DoubleTapGuard).findAllByProps({ collapsable: false });
    const { left, top, width, height } = StyleSheet.flatten(cover!.props.style);
    return [left + width / 2, top + height / 2];
  };
  fireEvent(screen.getByText('确定'), 'touchStart', { nativeEvent: { pageX: 400, pageY: 600 } });
  expect(centreOfGuard()).toEqual([200, 300]);
  // After Android's back key, the guard covers no part of the screen.
  DeviceEventEmitter.emit('hardwareBackPress');
  expect(Math.max(...centreOfGuard())).toBeLessThan(0);
});
