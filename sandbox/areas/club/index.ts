import { initialsOf } from 'kovan-util/pinyin';
import { type ClubSeed, clubsOf, memberOf, newClub, type Person, peopleAt } from '../../data/clubs';
import { playerIdOf } from '../../data/rooms';
import { hub } from '../../messaging/hub';
import { pageOf } from '../../replies';
import { type Call, need, type Routes, refuse } from '../../types';
import { playedIn, spanOf, tally } from '../orders/turnover';
import { masked } from '../players';
import { venueAllowing } from '../venue';
import { activitiesOf, isOpen } from './activities';
import { announce } from './announce';
import { bulletinOf } from './bulletins';
import { clubOf, clubsAt, note } from './context';
import { roomOf, talkOf } from './talk';

const most = 500;

const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);

/** For the home's cards. */
export function clubFigures(call: Call) {
  const clubs = clubsAt(call);
  return {
    total: clubs.length,
    total_members: sum(clubs.map(({ members }) => members.length)),
    money: tally(playedIn(call, spanOf('month'), { is_club: 1 }), 'cost').fen,
  };
}

function statistics(call: Call) {
  const { total, total_members, money } = clubFigures(call);
  return {
    club_count: total,
    member_count: total_members,
    activity_bulletin_count: sum(clubsAt(call).map(({ bulletins }) => bulletins.length)),
    month_activity_count: playedIn(call, spanOf('month'), { is_club: 1 }).length,
    month_bill_money: money,
  };
}

function row(call: Call, club: ClubSeed) {
  const open = activitiesOf(call.world, club).filter(isOpen);
  const games = open.filter(({ activity_type }) => activity_type === 1).length;
  const { id, club_name, members, is_forbid_talking } = club;
  return {
    id,
    club_name,
    is_forbid_talking,
    member_count: members.length,
    total_count: open.length,
    yueqiu_count: games,
    tiaozhan_count: open.length - games,
    ...talkOf(call, club),
  };
}

const publicMember = ({ user_id, username, is_manager }: ClubSeed['members'][number]) => ({
  user_id,
  username,
  is_manager,
  avatar: '',
});

function detail(call: Call) {
  need(call.params, 'id');
  const club = clubOf(call, call.params.id);
  const { members, messages: _, bulletins: __, prizes: ___, ...told } = club;
  return {
    ...told,
    session_id: roomOf(call.world, club)?.id,
    stadium_name: call.world.venue(club.stadium_id)!.name,
    member_count: members.length,
    members: members.slice(0, 8).map(publicMember),
    activity_bulletin: bulletinOf(club) ?? null,
  };
}

function add(call: Call) {
  need(call.params, 'stadium_id', 'club_name');
  const { world, user, params } = call;
  const { id: stadium_id } = venueAllowing(call, 'stadium-club');
  const { club_name, club_description = '' } = params;
  if (clubsAt(call).some((one) => one.club_name === club_name)) refuse('俱乐部名称已存在');
  const club = newClub(world, user, { id: world.nextId(), stadium_id, club_name, club_description });
  clubsOf(world).push(club);
  announce(world, club, 'create', club.members);
  note(club, `俱乐部“${club_name}”创建成功`);
  return club.id;
}

function close(call: Call) {
  const club = clubOf(call);
  if (club.is_default) refuse('场馆默认俱乐部不能注销');
  if (activitiesOf(call.world, club).some(isOpen)) refuse('俱乐部还有未结束的活动，暂不能注销');
  hub(call.world).remove(club.session_id);
  clubsOf(call.world).splice(clubsOf(call.world).indexOf(club), 1);
}

const idsOf = (list: unknown) => (Array.isArray(list) ? list.map(Number) : []);

function addMembers(call: Call) {
  const club = clubOf(call);
  const ids = idsOf(call.params.user_id);
  const known = new Set(club.members.map(({ user_id }) => user_id));
  const people = peopleAt(call.world, club.stadium_id).filter(
    ({ user_id }) => ids.includes(user_id) && !known.has(user_id),
  );
  if (!people.length) refuse('请选择球友');
  if (club.members.length + people.length > most) refuse(`俱乐部成员上限${most}人`);
  club.members.push(...people.map(memberOf));
  roomOf(call.world, club)?.members.push(...people.map(({ user_id }) => String(user_id)));
  announce(call.world, club, 'join', people);
  return `已添加${people.length}位球友`;
}

function removeMember(call: Call) {
  const club = clubOf(call);
  const at = club.members.findIndex(({ user_id }) => user_id === Number(call.params.user_id));
  const member = club.members[at] ?? refuse('该球友已不在俱乐部');
  if (member.is_manager) refuse('不能移出馆长');
  club.members.splice(at, 1);
  announce(call.world, club, 'leave', [member]);
}

function forbidTalk(call: Call) {
  const { members } = clubOf(call);
  const [denied, allowed] = [idsOf(call.params.deny_users), idsOf(call.params.allow_users)];
  for (const member of members) {
    if (denied.includes(member.user_id)) member.is_forbid_talk = 1;
    if (allowed.includes(member.user_id)) member.is_forbid_talk = 0;
  }
  return '禁言设置成功';
}

/**
 * Each with the activities that the member has started and joined. Whoever chooses somebody else among them is
 * told the numbers too.
 */
function memberRows(call: Call) {
  const club = clubOf(call);
  const activities = activitiesOf(call.world, club);
  const chooses = Number(call.params.without_current_user) === 1;
  const rows = club.members.filter(
    (member) =>
      fits(call.params.keyword)(member) && !(chooses && member.user_id === playerIdOf(call.user.id)),
  );
  return rows.map((member) => ({
    ...publicMember(member),
    ...(chooses && { mobile: member.mobile }),
    name: '',
    is_forbid_talk: member.is_forbid_talk,
    initiator: activities.filter(({ starter }) => starter.user_id === member.user_id).length,
    participants: activities.filter(({ users }) => users.some((one) => one.user_id === member.user_id))
      .length,
  }));
}

const fits =
  (search = '') =>
  ({ username, mobile }: Person) =>
    username.includes(search) || mobile.includes(search);

/** Players of the venue who are in none of the clubs, by the first letter of their names. */
function candidates(call: Call) {
  const own = clubOf(call);
  const hidden = idsOf(call.params.club_ids);
  const clubs = clubsAt(call).filter((club) => club === own || hidden.includes(club.id));
  const taken = new Set(clubs.flatMap(({ members }) => members.map(({ user_id }) => user_id)));
  return peopleAt(call.world, own.stadium_id)
    .filter((person) => !taken.has(person.user_id) && fits(call.params.search_value)(person))
    .map(({ user_id, username, mobile }) => ({
      user_id,
      user_name: username,
      name: '',
      avatar: '',
      mobile: masked(mobile),
      pinyin_index: /^[A-Z]/.exec(initialsOf(username))?.[0] ?? '#',
    }))
    .sort((one, other) => one.pinyin_index.localeCompare(other.pinyin_index));
}

const inPages =
  <Row>(rows: (call: Call) => Row[]) =>
  (call: Call) => ({ data: pageOf(rows(call), call.params, 20) });

export const clubs: Routes = {
  'GET club/statistics': statistics,
  'GET club/unread-message-count': (call) => ({
    count: sum(clubsAt(call).map((club) => talkOf(call, club).unread_lean_count)),
  }),

  'GET club/list': inPages((call) => {
    venueAllowing(call, 'stadium-club');
    return clubsAt(call).map((club) => row(call, club));
  }),
  'GET club/detail': detail,
  'POST club/add': add,
  'POST club/edit': (call) => {
    need(call.params, 'club_name');
    const { club_name, club_description = '' } = call.params;
    Object.assign(clubOf(call), { club_name, club_description });
  },
  'POST club/forbidtalking': (call) => {
    need(call.params, 'is_forbid_talking');
    clubOf(call).is_forbid_talking = Number(call.params.is_forbid_talking) ? 1 : 0;
  },
  'POST club/close': close,

  'GET club/members': inPages(memberRows),
  'POST club/addmember': addMembers,
  'POST club/removemember': removeMember,
  'POST club/forbid-member-talk': forbidTalk,
  'GET club/choose-users': inPages(candidates),
  'GET club/choose-members': inPages((call) =>
    clubOf(call)
      .members.filter(
        (member) => member.user_id !== playerIdOf(call.user.id) && fits(call.params.search_value)(member),
      )
      .map(({ mobile, ...member }) => ({ ...publicMember({ mobile, ...member }), mobile: masked(mobile) })),
  ),

  'GET club/msg-list': (call) => {
    const unreadOnly = Number(call.params.status) === 100;
    const messages = clubOf(call).messages.filter(({ isRead }) => !(unreadOnly && isRead));
    return pageOf(messages, call.params, 30).map(({ isRead: _, ...message }) => message);
  },
  'POST club/msg-read-all': (call) => {
    for (const message of clubOf(call).messages) message.isRead = true;
  },
};
