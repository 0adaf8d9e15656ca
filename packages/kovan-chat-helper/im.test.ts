import { messaging } from 'kovan-platform/messaging';
import { ordersOf } from '../../sandbox/data/orders';
import { orderRoomId } from '../../sandbox/data/rooms';
import { hub } from '../../sandbox/messaging/hub';
import { postText } from '../../sandbox/messaging/write';
import { useSandbox, waitUntil } from '../../sandbox/testing';
import { addMemberJoined } from './events';
import { defaultChatName, im } from './im';

const sandbox = useSandbox();
afterEach(() => im.logout());

test('a newly joined conversation counts the unread messages among its ten newest', async () => {
  const { world } = sandbox();
  const id = orderRoomId(world, ordersOf(world)[0]!);
  for (let at = 0; at < 12; at++) postText(world, id, '8001', `第${at}条`);
  await im.init('9001');
  const talk = await im.joinConversationWithFirstMessage(id);
  expect([talk.unReadMessageCount, talk.unReadMessages[0]?.text]).toEqual([10, '第11条']);

  await talk.read();
  expect(talk.unReadMessageCount).toBe(0);
  postText(world, id, '8001', '在吗', Date.now() + 1000);
  postText(world, id, '9001', '在', Date.now() + 2000);
  await waitUntil(() => talk.unReadMessageCount);
  expect(talk.unReadMessages.map(({ text }) => text)).toEqual(['在吗']);

  // A member who has only just joined has no unread messages.
  im.logout();
  await im.init('30001');
  expect((await im.joinConversationWithFirstMessage(id)).unReadMessageCount).toBe(0);
});

test('a new conversation has its members, and gets no messages once all conversations are removed', async () => {
  await expect(im.createConversation([8001])).rejects.toThrow('please create client.');
  await im.init('9001');
  const { world } = sandbox();
  const id = await im.createConversation([8001, '8002']);
  expect(hub(world).find(id)).toMatchObject({ name: defaultChatName, members: ['9001', '8001', '8002'] });

  const talk = im.find(id)!;
  im.removeAllConversation();
  postText(world, id, '8001', '你好');
  await new Promise((done) => setTimeout(done, 50));
  expect([im.find(id), talk.messages]).toEqual([undefined, []]);
  expect(await im.joinConversation(id)).not.toBe(talk);
});

test('only the latest listener is notified of members who join a conversation', async () => {
  await im.init('9001');
  const id = await im.createConversation([8001]);
  const [earlierListener, latestListener] = [jest.fn(), jest.fn()];
  addMemberJoined(earlierListener);
  const end = addMemberJoined(latestListener);
  await messaging.addMembers(id, ['8001', '8002']);
  await waitUntil(() => latestListener.mock.calls.length);
  expect(latestListener.mock.calls).toEqual([[{ kind: 'joined', cid: id, members: ['8002'] }, im.find(id)]]);
  expect(earlierListener).not.toHaveBeenCalled();
  end();
});

test('messages sent while the connection was lost are loaded, even if a new one arrives first', async () => {
  await im.init('9001');
  const id = await im.createConversation([8001]);
  const { world } = sandbox();
  const talk = im.find(id)!;
  postText(world, id, '8001', '第0条');
  await talk.catchUp();
  hub(world).disconnectAll();
  for (let at = 1; at < 150; at++) postText(world, id, '8001', `第${at}条`);
  await waitUntil(() => hub(world).isConnected('9001'));
  postText(world, id, '8001', '第150条');
  await waitUntil(() => talk.messages.length > 1);
  await talk.catchUp();
  while (talk.hasEarlier) await talk.loadEarlier();
  expect(talk.messages.map(({ text }) => text)).toEqual(Array.from({ length: 151 }, (_, at) => `第${at}条`));
});
