import { render, screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet, Text } from 'react-native';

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
