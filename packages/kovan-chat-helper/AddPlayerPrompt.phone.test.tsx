import { configure, fireEvent, render, screen } from '@testing-library/react-native';
import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { signedIn, useSandbox } from '../../sandbox/testing';
import { AddPlayerPrompt } from './AddPlayerPrompt';
import { chatClient } from './api';
import { addChatEvent, removeChatEvent } from './events';
import { UserProfileCache } from './profiles';

jest.setTimeout(30_000);
configure({ asyncUtilTimeout: 15_000 });

const sandbox = useSandbox();
assembleStores();

test('who of the latest players is left is told to the chat', async () => {
  await rootStore.boot.loadStores();
  signedIn(sandbox());
  chatClient.setToken('player-token-1');
  const [own, ...others] = (await UserProfileCache.getRencentPlayerList()).slice(0, 5);
  rootStore.stadiumManager.setInfo({ user_id: own!.id } as any);
  const told = jest.fn();
  addChatEvent(told);

  render(<AddPlayerPrompt />);
  fireEvent.press(await screen.findByLabelText(`移除${others[0]!.username}`));
  expect(screen.queryByLabelText(`移除${own!.username}`)).toBeNull();
  fireEvent.press(screen.getByText('确认通知'));
  expect(told).toHaveBeenCalledWith({ type: 'updateMembers', value: others.slice(1) });
  removeChatEvent();
});
