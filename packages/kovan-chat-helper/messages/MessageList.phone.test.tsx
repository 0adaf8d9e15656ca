import { render, screen } from '@testing-library/react-native';
import { LongList } from 'kovan-component/list/LongList';
import { StyleSheet } from 'react-native';
import type { ReactTestRendererJSON } from 'react-test-renderer';
import type { ChatRoom } from '../ChatRoom';
import { MessageList } from './MessageList';

/** Returns the height of the header above the messages. */
function heightAbove(isLoadingEarlier: boolean) {
  const room = { userId: '9001', messages: [], isLoadingEarlier } as unknown as ChatRoom;
  render(<MessageList room={room} onMention={() => {}} onTouch={() => {}} />);
  render(screen.UNSAFE_getByType(LongList).props.ListHeaderComponent);
  return StyleSheet.flatten((screen.toJSON() as ReactTestRendererJSON | null)?.props.style)?.height;
}

test('messages do not move when earlier ones start or finish loading', () => {
  expect(heightAbove(true)).toBe(heightAbove(false));
});
