import { configure, fireEvent, render, screen } from '@testing-library/react-native';
import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { signInAs, useSandbox } from '../../sandbox/testing';
import { AddPlayerPrompt } from './AddPlayerPrompt';
import { chatClient } from './api';
import { addChatEvent, removeChatEvent } from './events';
import { UserProfileCache } from './profiles';

jest.setTimeout(30_000);
configure({ asyncUtilTimeout: 15_000 });

const sandbox = useSandbox();
assembleStores();

test('the chat receives the recent players who are left after one was removed', async () => {
  await rootStore.boot.loadStores();
  signInAs(sandbox());
  chatClient.setToken('player-token-1');
  const [ownProfile, ...others] = (await UserProfileCache.getRencentPlayerList()).slice(0, 5);
  rootStore.stadiumManager.setInfo({ user_id: ownProfile!.id } as any);
  const chatListener = jest.fn();
  addChatEvent(chatListener);

  render(<AddPlayerPrompt />);
  fireEvent.press(await screen.findByLabelText(`移除${others[0]!.username}`));
  expect(screen.queryByLabelText(`移除${ownProfile!.username}`)).toBeNull();
  fireEvent.press(screen.getByText('确认通知'));
  expect(chatListener).toHaveBeenCalledWith({ type: 'updateMembers', value: others.slice(1) });
  removeChatEvent();
});
