import { chatSession } from 'kovan-chat-helper/session';
import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { getParams } from 'kovan-util/api';
import { dayjs, now } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { ordersOf } from '../../../sandbox/data/orders';
import { hub } from '../../../sandbox/messaging/hub';
import { postPlatformMessage, postText } from '../../../sandbox/messaging/write';
import { currentToast, settled, signInAs, useSandbox, waitUntil } from '../../../sandbox/testing';
import { OrderRoom } from './OrderRoom';

// The first room takes longer, as it also loads what all rooms share.
jest.setTimeout(15_000);

const sandbox = useSandbox();
assembleStores();

let order: ReturnType<typeof ordersOf>[number];
const textsOf = (room: OrderRoom) => room.messages.map(({ text }) => text);
const last = (room: OrderRoom) => room.messages.at(-1)!;

beforeEach(async () => {
  signInAs(sandbox());
  await rootStore.stadiumManager.fetchStadiumManagerInfo();
  const { world } = sandbox();
  order = ordersOf(world).find(({ stadium_id, bill_status }) => stadium_id === 101 && bill_status === 1)!;
});

async function openRoom(id = order.id) {
  const room = new OrderRoom(String(id));
  await room.open();
  await settled();
  return room;
}

test('shows earlier and new messages, each of them once', async () => {
  const { world, sent } = sandbox();
  const room = await openRoom();
  expect(textsOf(room)).toEqual(expect.arrayContaining(['馆长，晚上停车方便吗？', '进入房间']));
  expect(sent('c/talk/system-enter')).toMatchObject([
    { params: { group_id: String(order.id), from_source: 'b' }, authorization: 'Bearer player-token-1' },
  ]);

  expect(room.send({ text: '方便😄' })).toBe(true);
  await waitUntil(() => last(room).status === 'send');
  await waitUntil(() => !last(room).status);
  expect(last(room)).toMatchObject({ text: '方便:smile:', from: '9001', attrs: { from_source: 'b' } });
  const { length } = room.messages;
  postText(world, `bill-${order.id}`, '8001', '谢谢');
  // Sent from another phone of the same manager.
  postText(world, `bill-${order.id}`, '9001', '不客气');
  await waitUntil(() => last(room).text === '不客气');
  expect(room.messages).toHaveLength(length + 2);

  room.leave();
  const again = await openRoom();
  expect(again.messages.filter(({ text }) => text === '方便:smile:')).toHaveLength(1);
});

test('sends the URL of an uploaded picture, but goes on showing the local file', async () => {
  const room = await openRoom();
  const url = 'https://files/a.jpg';
  simulation.answer('messaging.upload', 'succeed', { url, metaData: { name: 'a.jpg' } });
  room.send({ image: { path: 'blob:here', width: 3 } });
  const { messages } = hub(sandbox().world).find(`bill-${order.id}`)!;
  await waitUntil(() => messages.at(-1)!.content._lctype === -2);
  expect(messages.at(-1)!.content._lcattrs?.image).toEqual({ path: url, width: 3 });
  await waitUntil(() => last(room).id && last(room).image);
  expect(last(room).image?.path).toBe('blob:here');
});

test('a lost connection neither drops nor repeats messages', async () => {
  const room = await openRoom();
  const { world } = sandbox();
  const { id, messages } = hub(world).find(`bill-${order.id}`)!;
  const release = hub(world).holdOperation('send');
  for (const text of ['一', '二', '三']) room.send({ text });
  await waitUntil(() => last(room).text === '三');
  hub(world).disconnectAll();
  release();
  for (let at = 0; at < 30; at++) postText(world, id, '8001', `第${at}条`);
  await waitUntil(() => textsOf(room).includes('第29条') && room.messages.every(({ status }) => !status));
  expect(textsOf(room).filter((text) => text?.startsWith('第'))).toHaveLength(30);
  for (const text of ['一', '二', '三']) {
    expect(textsOf(room).filter((one) => one === text)).toHaveLength(1);
    expect(messages.filter(({ content }) => content._lctext === text)).toHaveLength(1);
  }
});

test('a long disconnection leaves no gap, and the history loads back to the first message', async () => {
  const room = await openRoom();
  const { world } = sandbox();
  const { id } = hub(world).find(`bill-${order.id}`)!;
  const release = hub(world).holdOperation('history');
  hub(world).disconnectAll();
  for (let at = 0; at < 150; at++) postText(world, id, '8001', `第${at}条`);
  // The connection is back, and a new message arrives while the missed ones are still loading.
  await waitUntil(() => hub(world).isConnected('9001'));
  await settled();
  postText(world, id, '8001', '第150条');
  await settled();
  release();
  await waitUntil(() => textsOf(room).includes('第149条'));
  await waitUntil(() => {
    room.loadEarlier();
    return !room.talk!.hasEarlier;
  });
  expect(textsOf(room).filter((text) => text?.startsWith('第'))).toHaveLength(151);
  expect(textsOf(room)).toContain('馆长，晚上停车方便吗？');
});

test('a room still receives messages after a second copy of it was opened and closed on top', async () => {
  const room = await openRoom();
  await (await openRoom()).leave();
  const { world } = sandbox();
  hub(world).disconnectAll();
  postText(world, `bill-${order.id}`, '8001', '门打不开');
  await waitUntil(() => hub(world).isConnected('9001'));
  await settled();
  expect(textsOf(room)).toContain('门打不开');
});

test('sends nothing once the sender has signed out', async () => {
  const room = await openRoom();
  const { messages } = hub(sandbox().world).find(`bill-${order.id}`)!;
  const { length } = messages;
  let finishUpload = (_: { url: string }) => {};
  const upload = new Promise<{ url: string }>((done) => {
    finishUpload = done;
  });
  simulation.answer('messaging.upload', 'succeed', upload);
  room.send({ image: { path: 'blob:late' } });
  await settled();
  rootStore.club.resetUser();
  finishUpload({ url: 'u' });
  await settled();
  expect(messages).toHaveLength(length);
});

test('keeps messages that are sent too early or fail to send', async () => {
  const { world } = sandbox();
  const release = hub(world).holdOperation('join');
  const room = new OrderRoom(String(order.id));
  const opening = room.open();
  await settled();
  expect(room.send({ text: '在吗' })).toBe(false);
  expect(currentToast()).toBe('正在进入聊天，请稍后再发送');
  room.send({ image: { path: 'blob:early' } });
  expect(last(room)).toMatchObject({ msgType: 'image', status: 'failed' });
  release();
  await opening;

  simulation.answer('messaging.send', 'fail');
  room.send({ text: '收到吗' });
  await waitUntil(() => last(room).text === '收到吗' && last(room).status === 'failed');
  expect(last(room)).toMatchObject({ text: '收到吗', status: 'failed' });
});

test.each([
  [
    'signing in to the messaging service fails',
    () => simulation.answer('messaging.login', 'fail'),
    '操作失败',
  ],
  ['joining fails', () => simulation.answer('messaging.join', 'fail'), '加入聊天失败，请稍后再试!'],
  [
    'the conversation is missing',
    () => simulation.answer('messaging.join', 'succeed', null),
    '无法读取聊天信息，请稍后再试!',
  ],
  [
    'the group cannot be loaded',
    () => sandbox().reply('c/talk/group-info', { code: 400, message: '订单不存在' }),
    '订单不存在',
  ],
  ['the user is not a manager', () => rootStore.stadiumManager.setInfo({}), '只有馆长可以进入订单聊天'],
])('opening a room fails with the reason if %s', async (_, causeFailure, text) => {
  causeFailure();
  await expect(new OrderRoom(String(order.id)).open()).rejects.toThrow(text);
});

test('closing the top room makes the one below active again, and signing out closes all rooms', async () => {
  const room = await openRoom();
  const other = await openRoom(order.id + 1);
  expect(getParams()).toMatchObject({ user_id: '9001', bill_id: String(order.id + 1), from_source: 'b' });
  other.leave();
  expect(getParams()).toMatchObject({ bill_id: String(order.id) });
  expect(chatSession.open).toBe(room);
  rootStore.club.resetUser();
  expect([chatSession.open, getParams()]).toEqual([undefined, {}]);
});

test('the room stays usable when earlier messages fail to load', async () => {
  simulation.answer('messaging.history', 'fail');
  const room = await openRoom();
  expect(room.isJoined).toBe(true);
  expect(currentToast()).toBe('操作失败');
});

test('a venue that was muted before it opened the room sees no messages until it is unmuted', async () => {
  const { world, sent } = sandbox();
  order.manager_forbidden = 1;
  const room = await openRoom();
  expect([room.isMangerForbidden, room.hidesMessages]).toEqual([true, true]);
  expect(sent('c/talk/system-enter')).toEqual([]);
  const platform = (status: string) =>
    postPlatformMessage(world, `bill-${order.id}`, { from: '8001', type: 'system', status });
  platform('remove_manager_forbidden');
  await waitUntil(() => !room.isMangerForbidden);
  expect(room.hidesMessages).toBe(false);
  platform('manager_forbidden');
  await waitUntil(() => room.isMangerForbidden);
  expect(room.hidesMessages).toBe(false);
});

test('once the chat of an order has ended, the robot Kiko says so and nothing is sent', async () => {
  order.talk_status = 2;
  const room = await openRoom();
  const { length } = hub(sandbox().world).find(`bill-${order.id}`)!.messages;
  expect(room.send({ text: '还在吗' })).toBe(false);
  expect(last(room)).toMatchObject({ from: '0', text: '该订单已结束超过6小时，无法继续聊天！' });
  await settled();
  expect(hub(sandbox().world).find(`bill-${order.id}`)!.messages).toHaveLength(length);
});

test('invited players join the order and its room; those already in it are not invited again', async () => {
  const { world, sent } = sandbox();
  const upcoming = ordersOf(world).find(({ valid_time_end }) => dayjs(valid_time_end).isAfter(now()))!;
  const room = await openRoom(upcoming.id);
  await room.invitePlayer(room.members!);
  expect(sent('c/bill/invite')).toEqual([]);
  await room.invitePlayer([...room.members!, { id: 30_001, mobile: '137 0002-1001' }]);
  expect(sent('c/bill/invite')).toMatchObject([{ params: { mobiles: ['13700021001'] } }]);
  expect(hub(world).find(`bill-${upcoming.id}`)!.members).toContain('30001');
  expect(room.members?.map(({ id }) => id)).toContain(30_001);
  room.isOrderEnd = true;
  await room.invitePlayer([{ id: 30_002, mobile: '13700021002' }]);
  expect(last(room).text).toBe('该订单已结束，无法再次邀请球友。');
});

test('a group name loses its spaces and is cut to 10 characters', async () => {
  const room = await openRoom();
  await room.rename('周三 羽毛球 一起来打球吧');
  expect([room.title, last(room).text]).toEqual([
    '周三羽毛球一起来打球',
    '群名太长，已经帮您截取前10个汉字。',
  ]);
  await room.rename('  ');
  expect([room.title, last(room).text]).toEqual(['周三羽毛球一起来打球', '群名不能为空。']);
});
