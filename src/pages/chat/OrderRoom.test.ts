import { chatSession } from 'kovan-chat-helper/session';
import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { getParams } from 'kovan-util/api';
import { dayjs, now } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { ordersOf } from '../../../sandbox/data/orders';
import { hub } from '../../../sandbox/messaging/hub';
import { say, tell } from '../../../sandbox/messaging/write';
import { settled, signedIn, told, until, useSandbox } from '../../../sandbox/testing';
import { OrderRoom } from './OrderRoom';

// The first room loads what all of them need.
jest.setTimeout(15_000);

const sandbox = useSandbox();
assembleStores();

let order: ReturnType<typeof ordersOf>[number];
const texts = (room: OrderRoom) => room.messages.map(({ text }) => text);
const last = (room: OrderRoom) => room.messages.at(-1)!;

beforeEach(async () => {
  signedIn(sandbox());
  await rootStore.stadiumManager.fetchStadiumManagerInfo();
  const { world } = sandbox();
  order = ordersOf(world).find(({ stadium_id, bill_status }) => stadium_id === 101 && bill_status === 1)!;
});

async function opened(id = order.id) {
  const room = new OrderRoom(String(id));
  await room.open();
  await settled();
  return room;
}

test('a room shows what was said and what is said, and its messages arrive once', async () => {
  const { world, sent } = sandbox();
  const room = await opened();
  expect(texts(room)).toEqual(expect.arrayContaining(['馆长，晚上停车方便吗？', '进入房间']));
  expect(sent('c/talk/system-enter')).toMatchObject([
    { params: { group_id: String(order.id), from_source: 'b' }, authorization: 'Bearer player-token-1' },
  ]);

  expect(room.send({ text: '方便😄' })).toBe(true);
  await until(() => last(room).status === 'send');
  await until(() => !last(room).status);
  expect(last(room)).toMatchObject({ text: '方便:smile:', from: '9001', attrs: { from_source: 'b' } });
  const { length } = room.messages;
  say(world, `bill-${order.id}`, '8001', '谢谢');
  // Another phone of the same person.
  say(world, `bill-${order.id}`, '9001', '不客气');
  await until(() => last(room).text === '不客气');
  expect(room.messages).toHaveLength(length + 2);

  room.leave();
  const again = await opened();
  expect(again.messages.filter(({ text }) => text === '方便:smile:')).toHaveLength(1);
});

test('other clients find a picture by the path that goes with it', async () => {
  const room = await opened();
  const url = 'https://files/a.jpg';
  simulation.answer('messaging.upload', 'succeed', { url, metaData: { name: 'a.jpg' } });
  room.send({ image: { path: 'blob:here', width: 3 } });
  const { messages } = hub(sandbox().world).find(`bill-${order.id}`)!;
  await until(() => messages.at(-1)!.content._lctype === -2);
  expect(messages.at(-1)!.content._lcattrs?.image).toEqual({ path: url, width: 3 });
  await until(() => last(room).id && last(room).image);
  expect(last(room).image?.path).toBe('blob:here');
});

test('a line that breaks loses nothing and repeats nothing', async () => {
  const room = await opened();
  const { world } = sandbox();
  const { id, messages } = hub(world).find(`bill-${order.id}`)!;
  const release = hub(world).hold('send');
  for (const text of ['一', '二', '三']) room.send({ text });
  await until(() => last(room).text === '三');
  hub(world).cut();
  release();
  for (let at = 0; at < 30; at++) say(world, id, '8001', `第${at}条`);
  await until(() => texts(room).includes('第29条') && room.messages.every(({ status }) => !status));
  expect(texts(room).filter((text) => text?.startsWith('第'))).toHaveLength(30);
  for (const text of ['一', '二', '三']) {
    expect(texts(room).filter((one) => one === text)).toHaveLength(1);
    expect(messages.filter(({ content }) => content._lctext === text)).toHaveLength(1);
  }
});

test('a long break leaves no gap, and history goes back to the first message', async () => {
  const room = await opened();
  const { world } = sandbox();
  const { id } = hub(world).find(`bill-${order.id}`)!;
  const release = hub(world).hold('history');
  hub(world).cut();
  for (let at = 0; at < 150; at++) say(world, id, '8001', `第${at}条`);
  // The line is back, and somebody speaks while the missed messages are still being loaded.
  await until(() => hub(world).isOnLine('9001'));
  await settled();
  say(world, id, '8001', '第150条');
  await settled();
  release();
  await until(() => texts(room).includes('第149条'));
  await until(() => {
    room.loadEarlier();
    return !room.talk!.hasEarlier;
  });
  expect(texts(room).filter((text) => text?.startsWith('第'))).toHaveLength(151);
  expect(texts(room)).toContain('馆长，晚上停车方便吗？');
});

test('a room misses nothing, though it was opened once more above itself and has closed there', async () => {
  const room = await opened();
  await (await opened()).leave();
  const { world } = sandbox();
  hub(world).cut();
  say(world, `bill-${order.id}`, '8001', '门打不开');
  await until(() => hub(world).isOnLine('9001'));
  await settled();
  expect(texts(room)).toContain('门打不开');
});

test('nothing is sent in the name of somebody who has signed out', async () => {
  const room = await opened();
  const { messages } = hub(sandbox().world).find(`bill-${order.id}`)!;
  const { length } = messages;
  let finish = (_: { url: string }) => {};
  const upload = new Promise<{ url: string }>((done) => {
    finish = done;
  });
  simulation.answer('messaging.upload', 'succeed', upload);
  room.send({ image: { path: 'blob:late' } });
  await settled();
  rootStore.club.resetUser();
  finish({ url: 'u' });
  await settled();
  expect(messages).toHaveLength(length);
});

test('nothing that is typed too early or refused vanishes', async () => {
  const { world } = sandbox();
  const release = hub(world).hold('join');
  const room = new OrderRoom(String(order.id));
  const opening = room.open();
  await settled();
  expect(room.send({ text: '在吗' })).toBe(false);
  expect(told()).toBe('正在进入聊天，请稍后再发送');
  room.send({ image: { path: 'blob:early' } });
  expect(last(room)).toMatchObject({ msgType: 'image', status: 'failed' });
  release();
  await opening;

  simulation.answer('messaging.send', 'fail');
  room.send({ text: '收到吗' });
  await until(() => last(room).text === '收到吗' && last(room).status === 'failed');
  expect(last(room)).toMatchObject({ text: '收到吗', status: 'failed' });
});

test.each([
  ['the line to the service', () => simulation.answer('messaging.login', 'fail'), '操作失败'],
  ['the join', () => simulation.answer('messaging.join', 'fail'), '加入聊天失败，请稍后再试!'],
  [
    'the conversation',
    () => simulation.answer('messaging.join', 'succeed', null),
    '无法读取聊天信息，请稍后再试!',
  ],
  [
    "the group's record",
    () => sandbox().reply('c/talk/group-info', { code: 400, message: '订单不存在' }),
    '订单不存在',
  ],
  ['a manager', () => rootStore.stadiumManager.setInfo({}), '只有馆长可以进入订单聊天'],
])('a room without %s says so', async (_, spoil, text) => {
  spoil();
  await expect(new OrderRoom(String(order.id)).open()).rejects.toThrow(text);
});

test('the room on top gives its place back to the one beneath, and a sign-out ends all', async () => {
  const room = await opened();
  const other = await opened(order.id + 1);
  expect(getParams()).toMatchObject({ user_id: '9001', bill_id: String(order.id + 1), from_source: 'b' });
  other.leave();
  expect(getParams()).toMatchObject({ bill_id: String(order.id) });
  expect(chatSession.open).toBe(room);
  rootStore.club.resetUser();
  expect([chatSession.open, getParams()]).toEqual([undefined, {}]);
});

test('who can talk stays, also when older messages fail to load', async () => {
  simulation.answer('messaging.history', 'fail');
  const room = await opened();
  expect(room.isJoined).toBe(true);
  expect(told()).toBe('操作失败');
});

test('a venue that was muted is kept from writing until it is freed', async () => {
  const { world, sent } = sandbox();
  order.manager_forbidden = 1;
  const room = await opened();
  expect([room.isMangerForbidden, room.isCovered]).toEqual([true, true]);
  expect(sent('c/talk/system-enter')).toEqual([]);
  const platform = (status: string) =>
    tell(world, `bill-${order.id}`, { from: '8001', type: 'system', status });
  platform('remove_manager_forbidden');
  await until(() => !room.isMangerForbidden);
  expect(room.isCovered).toBe(false);
  platform('manager_forbidden');
  await until(() => room.isMangerForbidden);
  expect(room.isCovered).toBe(false);
});

test('once the talk of an order has ended, Kiko says so and nothing is sent', async () => {
  order.talk_status = 2;
  const room = await opened();
  const { length } = hub(sandbox().world).find(`bill-${order.id}`)!.messages;
  expect(room.send({ text: '还在吗' })).toBe(false);
  expect(last(room)).toMatchObject({ from: '0', text: '该订单已结束超过6小时，无法继续聊天！' });
  await settled();
  expect(hub(sandbox().world).find(`bill-${order.id}`)!.messages).toHaveLength(length);
});

test('invited players join the order and its room; those who play already are left out', async () => {
  const { world, sent } = sandbox();
  const upcoming = ordersOf(world).find(({ valid_time_end }) => dayjs(valid_time_end).isAfter(now()))!;
  const room = await opened(upcoming.id);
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

test('a name of the group loses its blanks and what is too long', async () => {
  const room = await opened();
  await room.rename('周三 羽毛球 一起来打球吧');
  expect([room.title, last(room).text]).toEqual([
    '周三羽毛球一起来打球',
    '群名太长，已经帮您截取前10个汉字。',
  ]);
  await room.rename('  ');
  expect([room.title, last(room).text]).toEqual(['周三羽毛球一起来打球', '群名不能为空。']);
});
