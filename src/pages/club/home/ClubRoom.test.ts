import { chatSession } from 'kovan-chat-helper/session';
import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { getParams } from 'kovan-util/api';
import { dayjs, now, setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { refreshActivities } from '@/stores/club/events';
import { allActivities } from '../../../../sandbox/data/activities';
import { hub } from '../../../../sandbox/messaging/hub';
import { say, tell } from '../../../../sandbox/messaging/write';
import { stamp } from '../../../../sandbox/replies';
import { settled, signedIn, told as toast, until, useSandbox } from '../../../../sandbox/testing';
import { ClubRoom } from './ClubRoom';
import { told } from './toldActivities';

const sandbox = useSandbox();
assembleStores();
const { club, home, stadium, stadiumManager } = rootStore;

const id = 9101;
const conversation = `club-${id}`;

beforeEach(async () => {
  signedIn(sandbox());
  stadium.setInfo({ id: 101, alias_id: 101 });
  await stadiumManager.fetchStadiumManagerInfo();
  club.choose(id);
  await club.clubInfoManagerControllerInstance.getClubDetail();
});
afterEach(() => stadium.setInfo({}));

test('what was read in a club is no news any more, once it is left', async () => {
  const { world } = sandbox();
  const room = new ClubRoom();
  await room.open();
  expect(getParams()).toMatchObject({ user_id: '9001', club_id: id, stadium_id: 101, from_source: 'b' });
  await home.fetchClubUnreadCount();
  say(world, conversation, '8001', '明天见');
  await until(() => room.messages.at(-1)?.text === '明天见');

  const asked = () => sandbox().sent('club/unread-message-count').length;
  const before = asked();
  const release = hub(world).hold('save');
  const leaving = room.leave();
  expect(getParams()).toEqual({});
  await settled();
  expect(asked()).toBe(before);
  release();
  await leaving;
  await settled();
  expect([asked(), home.known('clubUnreadCount')]).toEqual([before + 1, 0]);
});

test('messages that say nothing leave no gap', async () => {
  const { world } = sandbox();
  const room = new ClubRoom();
  await room.open();
  await settled();
  const { length } = room.messages;
  const blank = { from: '10000', status: 'create' };
  for (const more of [
    { type: 'rank_info', extra_data: { rank: [] } },
    { type: 'rank_info' },
    { type: 'activity_info', extra_data: { activityInfo: '{"id": 5' } },
    { type: 'club_pk', extra_data: { clubId: id } },
    { type: 'constructor' },
    { type: 'club_info', status: 'renamed', at: [] },
  ])
    tell(world, conversation, { ...blank, ...more });
  tell(world, conversation, { ...blank, type: 'rank_info', extra_data: { rank: [{ username: '吴敏' }] } });
  await until(() => room.messages.length > length);
  expect(room.messages).toHaveLength(length + 1);
  room.leave();
});

test('a club whose talk fails stays open with what was typed, and can be tried again', async () => {
  simulation.answer('messaging.join', 'fail');
  const room = new ClubRoom();
  await expect(room.open()).rejects.toThrow('加入聊天失败，请稍后再试!');
  expect([room.send({ text: '在吗' }), toast()]).toEqual([false, '加入聊天失败，请稍后再试!']);
  simulation.reset();
  await room.connect();
  expect([room.failure, room.send({ text: '在吗' })]).toEqual([undefined, true]);
  await until(() => room.messages.at(-1)?.text === '在吗');
  room.leave();
});

test('staff see the club, but nobody signs in to its talk for them', async () => {
  stadiumManager.setInfo({});
  const room = new ClubRoom();
  await room.open();
  await settled();
  expect([room.isClosed, room.isJoined, chatSession.open, getParams()]).toEqual([true, false, undefined, {}]);
  expect(sandbox().sent('club/check-activity-status')).toHaveLength(1);
  room.leave();
});

test('a card is read again until it shows what was changed', async () => {
  const { id: game } = allActivities(sandbox().world).find(({ club_id }) => club_id === id)!;
  await told.load(game, id);
  setClock(now().add(1, 'second').format());
  refreshActivities();
  sandbox().reply('activity/detail', new Error('断网'));
  const shown = told.find(game);
  await told.load(game, id);
  // What is drawn anew looks here again, and would ask without end on a broken line.
  expect([told.find(game) === shown, told.isOutdated(game)]).toEqual([true, true]);
  sandbox().reply('activity/detail');
  await told.load(game, id);
  expect(told.isOutdated(game)).toBe(false);
});

test('a card is read anew once time has changed its activity, and stays when that fails', async () => {
  const next = allActivities(sandbox().world).find(
    ({ club_id, starttime, isCancelled, users }) =>
      club_id === id && starttime > stamp() && !isCancelled && users.length > 2,
  )!;
  const state = () => told.find(next.id).activity?.status;
  await told.load(next.id, id);
  const before = state();
  expect(told.isOutdated(next.id)).toBe(false);
  setClock(dayjs(next.starttime).add(30, 'second').format());
  expect(told.isOutdated(next.id)).toBe(true);
  sandbox().reply('activity/detail', new Error('断网'));
  await told.load(next.id, id);
  expect([state(), told.isOutdated(next.id)]).toEqual([before, true]);
  sandbox().reply('activity/detail');
  await told.load(next.id, id);
  expect(told.isOutdated(next.id)).toBe(false);
  // The servers' clock may have been behind.
  setClock(dayjs(next.starttime).add(75, 'second').format());
  expect(told.isOutdated(next.id)).toBe(true);
  await told.load(next.id, id);
  setClock(dayjs(next.starttime).add(3, 'minute').format());
  expect([state(), told.isOutdated(next.id)]).toEqual([5, false]);
});
