import { chatSession } from 'kovan-chat-helper/session';
import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { getParams } from 'kovan-util/api';
import { dayjs, now, setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { refreshActivities } from '@/stores/club/events';
import { allActivities } from '../../../../sandbox/data/activities';
import { hub } from '../../../../sandbox/messaging/hub';
import { postPlatformMessage, postText } from '../../../../sandbox/messaging/write';
import { stamp } from '../../../../sandbox/replies';
import { settled, signInAs, currentToast as toast, useSandbox, waitUntil } from '../../../../sandbox/testing';
import { activityCache } from './activityCache';
import { ClubRoom } from './ClubRoom';

const sandbox = useSandbox();
assembleStores();
const { club, home, stadium, stadiumManager } = rootStore;

const id = 9101;
const conversation = `club-${id}`;

beforeEach(async () => {
  signInAs(sandbox());
  stadium.setInfo({ id: 101, alias_id: 101 });
  await stadiumManager.fetchStadiumManagerInfo();
  club.choose(id);
  await club.clubInfoManagerControllerInstance.getClubDetail();
});
afterEach(() => stadium.setInfo({}));

test('leaving a club reloads the unread count once its messages are saved as read', async () => {
  const { world } = sandbox();
  const room = new ClubRoom();
  await room.open();
  expect(getParams()).toMatchObject({ user_id: '9001', club_id: id, stadium_id: 101, from_source: 'b' });
  await home.fetchClubUnreadCount();
  postText(world, conversation, '8001', '明天见');
  await waitUntil(() => room.messages.at(-1)?.text === '明天见');

  const requestCount = () => sandbox().sent('club/unread-message-count').length;
  const before = requestCount();
  const release = hub(world).holdOperation('save');
  const leaving = room.leave();
  expect(getParams()).toEqual({});
  await settled();
  expect(requestCount()).toBe(before);
  release();
  await leaving;
  await settled();
  expect([requestCount(), home.getFigure('clubUnreadCount')]).toEqual([before + 1, 0]);
});

test('does not show messages without content', async () => {
  const { world } = sandbox();
  const room = new ClubRoom();
  await room.open();
  await settled();
  const { length } = room.messages;
  const message = { from: '10000', status: 'create' };
  for (const more of [
    { type: 'rank_info', extra_data: { rank: [] } },
    { type: 'rank_info' },
    { type: 'activity_info', extra_data: { activityInfo: '{"id": 5' } },
    { type: 'club_pk', extra_data: { clubId: id } },
    { type: 'constructor' },
    { type: 'club_info', status: 'renamed', at: [] },
  ])
    postPlatformMessage(world, conversation, { ...message, ...more });
  postPlatformMessage(world, conversation, {
    ...message,
    type: 'rank_info',
    extra_data: { rank: [{ username: '吴敏' }] },
  });
  await waitUntil(() => room.messages.length > length);
  expect(room.messages).toHaveLength(length + 1);
  room.leave();
});

test('a club whose chat fails to open keeps the typed text, and can connect again', async () => {
  simulation.answer('messaging.join', 'fail');
  const room = new ClubRoom();
  await expect(room.open()).rejects.toThrow('加入聊天失败，请稍后再试!');
  expect([room.send({ text: '在吗' }), toast()]).toEqual([false, '加入聊天失败，请稍后再试!']);
  simulation.reset();
  await room.connect();
  expect([room.failure, room.send({ text: '在吗' })]).toEqual([undefined, true]);
  await waitUntil(() => room.messages.at(-1)?.text === '在吗');
  room.leave();
});

test('staff see the club, but are not signed in to its chat', async () => {
  stadiumManager.setInfo({});
  const room = new ClubRoom();
  await room.open();
  await settled();
  expect([room.isClosed, room.isJoined, chatSession.open, getParams()]).toEqual([true, false, undefined, {}]);
  expect(sandbox().sent('club/check-activity-status')).toHaveLength(1);
  room.leave();
});

test('an activity card stays outdated after a change until it has been reloaded', async () => {
  const { id: activityId } = allActivities(sandbox().world).find(({ club_id }) => club_id === id)!;
  await activityCache.load(activityId, id);
  setClock(now().add(1, 'second').format());
  refreshActivities();
  sandbox().reply('activity/detail', new Error('断网'));
  const shown = activityCache.find(activityId);
  await activityCache.load(activityId, id);
  // The cache has to keep the same object: a new one would render the card again, which would send another
  // request, endlessly while offline.
  expect([activityCache.find(activityId) === shown, activityCache.isOutdated(activityId)]).toEqual([
    true,
    true,
  ]);
  sandbox().reply('activity/detail');
  await activityCache.load(activityId, id);
  expect(activityCache.isOutdated(activityId)).toBe(false);
});

test('an activity card is reloaded once its activity has started, and keeps its data if that fails', async () => {
  const next = allActivities(sandbox().world).find(
    ({ club_id, starttime, isCancelled, users }) =>
      club_id === id && starttime > stamp() && !isCancelled && users.length > 2,
  )!;
  const state = () => activityCache.find(next.id).activity?.status;
  await activityCache.load(next.id, id);
  const before = state();
  expect(activityCache.isOutdated(next.id)).toBe(false);
  setClock(dayjs(next.starttime).add(30, 'second').format());
  expect(activityCache.isOutdated(next.id)).toBe(true);
  sandbox().reply('activity/detail', new Error('断网'));
  await activityCache.load(next.id, id);
  expect([state(), activityCache.isOutdated(next.id)]).toEqual([before, true]);
  sandbox().reply('activity/detail');
  await activityCache.load(next.id, id);
  expect(activityCache.isOutdated(next.id)).toBe(false);
  // The servers' clock may have been behind at the last reload, so another one is due.
  setClock(dayjs(next.starttime).add(75, 'second').format());
  expect(activityCache.isOutdated(next.id)).toBe(true);
  await activityCache.load(next.id, id);
  setClock(dayjs(next.starttime).add(3, 'minute').format());
  expect([state(), activityCache.isOutdated(next.id)]).toEqual([5, false]);
});
