import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { setClock } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { assembleStores } from '@/app/stores';
import { workRoutes } from '@/app/workRoutes';
import { allActivities } from '../../../sandbox/data/activities';
import { clubsOf } from '../../../sandbox/data/clubs';
import { packetsOf } from '../../../sandbox/data/redPackets';
import {
  confirmDialogs,
  currentToast,
  settled,
  showScreens,
  signInAs,
  useSandbox,
} from '../../../sandbox/testing';
import { PosterChoice } from '../marketing/posters/PosterChoice';
import { sendBySms } from '../marketing/posters/sendPoster';
import { PushForm } from '../marketing/push/PushForm';
import { PacketForm } from '../redPackets/PacketForm';
import { ActivityForm } from './activities/ActivityForm';
import { Invitation } from './members/Invitation';

const sandbox = useSandbox();
assembleStores();
const { club, ground, nav, stadium } = rootStore;
const { clubInfoManagerControllerInstance: manager, largeActivityControllerInstance: bulletins } = club;

const [defaultClubId, otherClubId] = [9101, 9103];
/** Enough players that a message to them costs money. */
const players = Object.fromEntries(
  Array.from({ length: 30 }, (_, at) => [at + 1, { mobile: String(13700000000 + at) }]),
);

let open: jest.SpyInstance;
const openedRoute = () => open.mock.lastCall?.[0];

beforeEach(() => {
  setRouteRegistry(workRoutes);
  setClock('2026-05-13 10:20:00');
  signInAs(sandbox()).withdraw_money = 95_000;
  stadium.setInfo({ id: 101, alias_id: 101 });
  club.choose(defaultClubId);
  open = jest.spyOn(nav, 'navigatePure').mockImplementation(() => {});
});
afterEach(() => {
  stadium.setInfo({});
  jest.restoreAllMocks();
});

async function poster() {
  const choice = new PosterChoice(101);
  await choice.show(0);
  sendBySms(choice, {});
  const { callback } = open.mock.lastCall![1];
  return () => callback(Object.values(players));
}

function push() {
  const form = new PushForm(101);
  form.content = '周三球友局';
  return () => form.push(players, 'StadiumInfoSettingVipPushSucceed');
}

function packet() {
  const form = new PacketForm({ club_id: defaultClubId, member_count: 30 });
  Object.assign(form.data, { total_fee: '5', total_count: '5' });
  return form.submit;
}

async function activity() {
  const form = new ActivityForm(1);
  await form.open();
  form.courts.addGround(ground.enableGroundList[0]!);
  Object.assign(form.data, {
    activity_sub_type: 2,
    max_number: '6',
    success_min_number: '4',
    agrees: true,
    success_deadline: '2026-05-13 10:50',
    pay_rule: 1,
  });
  return () => form.submit(() => {});
}

const newClub = () => () => manager.postAddClub(new RecordForm({ name: '夜猫子', desc: '' }));

/**
 * Returns 1 if exactly one message to `players` was paid for. It costs 200 fen, as ten recipients a day are
 * free.
 */
const paidMessages = () => (95_000 - sandbox().world.users[0]!.withdraw_money!) / 200;
const packets = () => packetsOf(sandbox().world).length;
const activities = () => allActivities(sandbox().world).length;
const clubs = () => clubsOf(sandbox().world).length;

test.each([
  { what: 'a poster', path: 'poster/generate', hasPrice: true, prepare: poster, count: paidMessages },
  { what: 'a push', path: 'stadium-tessaro/send', hasPrice: true, prepare: push, count: paidMessages },
  { what: 'a red packet', path: 'red-packet/create', prepare: packet, count: packets },
  { what: 'an activity', path: 'activity/add', prepare: activity, count: activities },
  { what: 'a club', path: 'club/add', prepare: newClub, count: clubs },
])('$what whose response is lost is submitted only once: another try asks first', async (row) => {
  const { path, hasPrice, prepare, count } = row;
  const send = await prepare();
  const before = count();
  const loseNextReply = () => sandbox().loseReply(path);
  if (!hasPrice) loseNextReply();
  const countRepeatPrompts = confirmDialogs(hasPrice ? loseNextReply : undefined);
  await ignoreFailure(send());
  expect([currentToast(), countRepeatPrompts()]).toEqual(['未收到结果，可能已提交', 0]);
  storage.forget();
  await ignoreFailure(send());
  expect([count() - before, countRepeatPrompts()]).toEqual([1, 1]);
});

const newBulletin = () => {
  club.choose(otherClubId);
  confirmDialogs();
  const form = new RecordForm({ title: '', endTime: '', content: '' });
  Object.assign(form.data, { title: '周年赛', endTime: '2026-06-01 10:00:00', content: '欢迎' });
  return form;
};

test('a bulletin whose response is lost is found in the club', async () => {
  sandbox().loseReply('club/activity-bulletin-add');
  const form = newBulletin();
  await bulletins.onAddActivity(form);
  expect([currentToast(), form.isChanged, openedRoute()]).toEqual([
    '大型活动发布成功~',
    false,
    'ChatIndexPage',
  ]);
});

test('a published bulletin counts as saved while the club is still loading', async () => {
  const release = sandbox().holdReplies('club/detail');
  const form = newBulletin();
  const publishing = bulletins.onAddActivity(form);
  await settled();
  expect([form.isChanged, openedRoute()]).toEqual([false, undefined]);
  release();
  await publishing;
});

test('a club that is created while another screen is on top counts as saved', async () => {
  const form = new RecordForm({ name: '', desc: '' });
  form.data.name = '夜猫子';
  const release = sandbox().holdReplies('club/add');
  const creating = ignoreFailure(manager.postAddClub(form));
  await settled();
  showScreens('BillDetail');
  release();
  await creating;
  expect([form.isChanged, openedRoute()]).toEqual([false, undefined]);
});

test('closing a club leaves its page even if the response is lost', async () => {
  club.choose(otherClubId);
  jest.spyOn(nav, 'containRouter').mockReturnValue(true);
  sandbox().loseReply('club/close');
  await manager.onCloseClub();
  expect([openedRoute(), club.id]).toEqual(['StadiumClubsPage', 0]);
});

test('an unrelated error on checking the club does not prove that it was closed', async () => {
  club.choose(otherClubId);
  sandbox().reply('club/close', new Error('断网'));
  sandbox().reply('club/detail', { code: 400, message: '操作太频繁' });
  await ignoreFailure(manager.onCloseClub());
  expect([currentToast(), club.id]).toEqual(['未收到结果，可能已提交', otherClubId]);
});

test('members who were added although the response was lost are no longer ticked', async () => {
  const invitation = new Invitation();
  await invitation.rows.fetchList(true);
  const [first, second, third] = invitation.rows.list;
  for (const one of [first!, second!]) invitation.toggle(one);
  const ids = await invitation.settle();
  invitation.toggle(third!);
  sandbox().loseReply('club/addmember');
  await ignoreFailure(club.memberControllerInstance.postAddMember(ids));
  await invitation.refresh();
  expect([first!, second!, third!].map(invitation.has)).toEqual([false, false, true]);
});

test('a club that was muted although the response was lost shows as muted', async () => {
  sandbox().loseReply('club/forbidtalking');
  await ignoreFailure(manager.postForbidTalking(1));
  await settled();
  expect([currentToast(), club.info.is_forbid_talking]).toEqual(['未收到结果，可能已提交', 1]);
});
