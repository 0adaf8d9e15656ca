import { messaging } from 'kovan-platform/messaging';
import { ordersOf } from '../../sandbox/data/orders';
import { orderRoom } from '../../sandbox/data/rooms';
import { hub } from '../../sandbox/messaging/hub';
import { say } from '../../sandbox/messaging/write';
import { until, useSandbox } from '../../sandbox/testing';
import { addMemberJoined } from './events';
import { defaultChatName, im } from './im';

const sandbox = useSandbox();
afterEach(() => im.logout());

test('a list of conversations knows how much is new in each', async () => {
  const { world } = sandbox();
  const id = orderRoom(world, ordersOf(world)[0]!);
  for (let at = 0; at < 12; at++) say(world, id, '8001', `第${at}条`);
  await im.init('9001');
  const talk = await im.joinConversationWithFirstMessage(id);
  expect([talk.unReadMessageCount, talk.unReadMessages[0]?.text]).toEqual([10, '第11条']);

  await talk.read();
  expect(talk.unReadMessageCount).toBe(0);
  say(world, id, '8001', '在吗', Date.now() + 1000);
  say(world, id, '9001', '在', Date.now() + 2000);
  await until(() => talk.unReadMessageCount);
  expect(talk.unReadMessages.map(({ text }) => text)).toEqual(['在吗']);

  // Somebody who has just been taken in.
  im.logout();
  await im.init('30001');
  expect((await im.joinConversationWithFirstMessage(id)).unReadMessageCount).toBe(0);
});

test('a new conversation has its members, and is silent once all are forgotten', async () => {
  await expect(im.createConversation([8001])).rejects.toThrow('please create client.');
  await im.init('9001');
  const { world } = sandbox();
  const id = await im.createConversation([8001, '8002']);
  expect(hub(world).find(id)).toMatchObject({ name: defaultChatName, members: ['9001', '8001', '8002'] });

  const talk = im.find(id)!;
  im.removeAllConversation();
  say(world, id, '8001', '你好');
  await new Promise((done) => setTimeout(done, 50));
  expect([im.find(id), talk.messages]).toEqual([undefined, []]);
  expect(await im.joinConversation(id)).not.toBe(talk);
});

test('whoever shows a conversation hears who has come into it', async () => {
  await im.init('9001');
  const id = await im.createConversation([8001]);
  const [before, heard] = [jest.fn(), jest.fn()];
  addMemberJoined(before);
  const end = addMemberJoined(heard);
  await messaging.addMembers(id, ['8001', '8002']);
  await until(() => heard.mock.calls.length);
  expect(heard.mock.calls).toEqual([[{ kind: 'joined', cid: id, members: ['8002'] }, im.find(id)]]);
  expect(before).not.toHaveBeenCalled();
  end();
});

test('all that was said while the line was away is there, also when somebody speaks before it is read', async () => {
  await im.init('9001');
  const id = await im.createConversation([8001]);
  const { world } = sandbox();
  const talk = im.find(id)!;
  say(world, id, '8001', '第0条');
  await talk.catchUp();
  hub(world).cut();
  for (let at = 1; at < 150; at++) say(world, id, '8001', `第${at}条`);
  await until(() => hub(world).isOnLine('9001'));
  say(world, id, '8001', '第150条');
  await until(() => talk.messages.length > 1);
  await talk.catchUp();
  while (talk.hasEarlier) await talk.loadEarlier();
  expect(talk.messages.map(({ text }) => text)).toEqual(Array.from({ length: 151 }, (_, at) => `第${at}条`));
});
