import { render, screen } from '@testing-library/react-native';
import { LongList } from 'kovan-component/list/LongList';
import { StyleSheet } from 'react-native';
import type { ReactTestRendererJSON } from 'react-test-renderer';
import type { ChatRoom } from '../ChatRoom';
import { MessageList } from './MessageList';

/** Of what stands above the messages. */
function heightAbove(isLoadingEarlier: boolean) {
  const room = { userId: '9001', messages: [], isLoadingEarlier } as unknown as ChatRoom;
  render(<MessageList room={room} onMention={() => {}} onTouch={() => {}} />);
  render(screen.UNSAFE_getByType(LongList).props.ListHeaderComponent);
  return StyleSheet.flatten((screen.toJSON() as ReactTestRendererJSON | null)?.props.style)?.height;
}

test('no message jumps when earlier ones begin to load, nor when they have come', () => {
  expect(heightAbove(true)).toBe(heightAbove(false));
});
