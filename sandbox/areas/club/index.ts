/*
 * Lets a venue's manager run its clubs: figures, club details, members, mutes and the inbox.
 * Handlers for a single club get it from clubOf, which also checks the permission, and then change
 * that stored object directly. Changes in membership are announced in the club's chat as well, so
 * the club's data and its chat have to be updated together. The long lists share one wrapper that
 * cuts the finished rows into pages.
 */
import { initialsOf } from 'kovan-util/pinyin';
import { type ClubSeed, clubsOf, memberOf, newClub, type Person, peopleAt } from '../../data/clubs';
import { playerIdOf } from '../../data/rooms';
import { hub } from '../../messaging/hub';
import { pageOf } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { ordersPlayedIn, spanOf, tally } from '../orders/turnover';
import { maskMobile } from '../players';
import { venueWithPermission } from '../venue';
import { activitiesOf, isOpen } from './activities';
import { announce } from './announce';
import { bulletinOf } from './bulletins';
import { clubOf, clubsAt, note } from './context';
import { roomOf, talkOf } from './talk';

const maxMembers = 500;

const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);

/** Returns the club figures for the home screen. */
export function clubFigures(call: Call) {
  const clubs = clubsAt(call);
  return {
    total: clubs.length,
    total_members: sum(clubs.map(({ members }) => members.length)),
    money: tally(ordersPlayedIn(call, spanOf('month'), { is_club: 1 }), 'cost').fen,
  };
}

function statistics(call: Call) {
  const { total, total_members, money } = clubFigures(call);
  return {
    club_count: total,
    member_count: total_members,
    activity_bulletin_count: sum(clubsAt(call).map(({ bulletins }) => bulletins.length)),
    month_activity_count: ordersPlayedIn(call, spanOf('month'), { is_club: 1 }).length,
    month_bill_money: money,
  };
}

/**
 * Type 1 activities are counted and the rest of the open ones taken as the other kind: 5 open with
 * 3 of type 1 give 3 and 2. Reading them through activitiesOf cancels overdue ones before the
 * count.
 */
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
  requireFields(call.params, 'id');
  const club = clubOf(call, call.params.id);
  // Inbox, bulletins and prizes are split off so that the spread below doesn't send them. Members
  // come back as a sample of at most 8, while member_count covers them all.
  const { members, messages: _, bulletins: __, prizes: ___, ...publicFields } = club;
  return {
    ...publicFields,
    session_id: roomOf(call.world, club)?.id,
    stadium_name: call.world.venue(club.stadium_id)!.name,
    member_count: members.length,
    members: members.slice(0, 8).map(publicMember),
    activity_bulletin: bulletinOf(club) ?? null,
  };
}

function add(call: Call) {
  requireFields(call.params, 'stadium_id', 'club_name');
  const { world, user, params } = call;
  const { id: stadium_id } = venueWithPermission(call, 'stadium-club');
  const { club_name, club_description = '' } = params;
  // Names need to be unique only within the venue, and the comparison is exact, so a difference in
  // case makes another name.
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
  // activitiesOf cancels overdue activities as it reads them, so one that missed its deadline
  // doesn't block the closing.
  if (activitiesOf(call.world, club).some(isOpen)) refuse('俱乐部还有未结束的活动，暂不能注销');
  hub(call.world).remove(club.session_id);
  clubsOf(call.world).splice(clubsOf(call.world).indexOf(club), 1);
}

/**
 * Anything but an array counts as an empty list, so a missing parameter selects nobody instead of
 * failing.
 */
const idsOf = (list: unknown) => (Array.isArray(list) ? list.map(Number) : []);

function addMembers(call: Call) {
  const club = clubOf(call);
  const ids = idsOf(call.params.user_id);
  const known = new Set(club.members.map(({ user_id }) => user_id));
  // Starts from the people at the venue, so ids from elsewhere and those of present members are
  // dropped silently. If 3, 5 and 8 are requested and 5 is already a member, 3 and 8 remain. The
  // request is refused only when nobody is left.
  const people = peopleAt(call.world, club.stadium_id).filter(
    ({ user_id }) => ids.includes(user_id) && !known.has(user_id),
  );
  if (!people.length) refuse('请选择球友');
  // Adds all or none: with 498 members, 2 more fit, while 3 are refused together.
  if (club.members.length + people.length > maxMembers) refuse(`俱乐部成员上限${maxMembers}人`);
  club.members.push(...people.map(memberOf));
  // The chat room has its own member list, with ids as strings, and must learn of the new people
  // separately. A club without a room skips this step.
  roomOf(call.world, club)?.members.push(...people.map(({ user_id }) => String(user_id)));
  announce(call.world, club, 'join', people);
  return `已添加${people.length}位球友`;
}

function removeMember(call: Call) {
  const club = clubOf(call);
  const at = club.members.findIndex(({ user_id }) => user_id === Number(call.params.user_id));
  // For an unknown member the index is -1, which reads as undefined and is refused here. Without
  // that, the splice below would remove the last member.
  const member = club.members[at] ?? refuse('该球友已不在俱乐部');
  if (member.is_manager) refuse('不能移出馆长');
  club.members.splice(at, 1);
  announce(call.world, club, 'leave', [member]);
}

function forbidTalk(call: Call) {
  const { members } = clubOf(call);
  const [denied, allowed] = [idsOf(call.params.deny_users), idsOf(call.params.allow_users)];
  // Someone named in both lists ends up allowed, because that test runs second. Members in neither
  // list keep their setting.
  for (const member of members) {
    if (denied.includes(member.user_id)) member.is_forbid_talk = 1;
    if (allowed.includes(member.user_id)) member.is_forbid_talk = 0;
  }
  return '禁言设置成功';
}

/**
 * Returns the members, each with the number of activities that they have started and joined. With
 * `without_current_user`, the manager is choosing another member: the rows then leave out the manager and
 * include mobile numbers.
 */
function memberRows(call: Call) {
  const club = clubOf(call);
  const activities = activitiesOf(call.world, club);
  const isChoosing = Number(call.params.without_current_user) === 1;
  const rows = club.members.filter(
    (member) =>
      matchesSearch(call.params.keyword)(member) &&
      !(isChoosing && member.user_id === playerIdOf(call.user.id)),
  );
  // Spreading false adds nothing, so the mobile key is absent, not empty, when no member is being
  // chosen.
  return rows.map((member) => ({
    ...publicMember(member),
    ...(isChoosing && { mobile: member.mobile }),
    name: '',
    is_forbid_talk: member.is_forbid_talk,
    initiator: activities.filter(({ organiser }) => organiser.user_id === member.user_id).length,
    participants: activities.filter(({ users }) => users.some((one) => one.user_id === member.user_id))
      .length,
  }));
}

/**
 * A missing search term becomes an empty string, which every name contains, so nobody is filtered
 * out. The comparison is case-sensitive.
 */
const matchesSearch =
  (search = '') =>
  ({ username, mobile }: Person) =>
    username.includes(search) || mobile.includes(search);

/**
 * Returns the venue's players who are neither in this club nor in those of `club_ids`, sorted by the initials
 * of their names.
 */
function candidates(call: Call) {
  const currentClub = clubOf(call);
  const hidden = idsOf(call.params.club_ids);
  // The current club is included even if club_ids omits it. Ids of clubs at other venues have no
  // effect, since the search covers this venue's clubs.
  const clubs = clubsAt(call).filter((club) => club === currentClub || hidden.includes(club.id));
  const memberIds = new Set(clubs.flatMap(({ members }) => members.map(({ user_id }) => user_id)));
  return peopleAt(call.world, currentClub.stadium_id)
    .filter((person) => !memberIds.has(person.user_id) && matchesSearch(call.params.search_value)(person))
    .map(({ user_id, username, mobile }) => ({
      user_id,
      user_name: username,
      name: '',
      avatar: '',
      mobile: maskMobile(mobile),
      pinyin_index: /^[A-Z]/.exec(initialsOf(username))?.[0] ?? '#',
    }))
    .sort((one, other) => one.pinyin_index.localeCompare(other.pinyin_index));
}

/**
 * The function passed in has to return the complete list, because the page is cut from it here.
 */
const paged =
  <Row>(rows: (call: Call) => Row[]) =>
  (call: Call) => ({ data: pageOf(rows(call), call.params, 20) });

export const clubs: Routes = {
  'GET club/statistics': statistics,
  'GET club/unread-message-count': (call) => ({
    count: sum(clubsAt(call).map((club) => talkOf(call, club).unread_lean_count)),
  }),

  'GET club/list': paged((call) => {
    // No single club is looked up here, so the check inside clubOf doesn't run and the permission
    // is tested explicitly.
    venueWithPermission(call, 'stadium-club');
    return clubsAt(call).map((club) => row(call, club));
  }),
  'GET club/detail': detail,
  'POST club/add': add,
  'POST club/edit': (call) => {
    requireFields(call.params, 'club_name');
    const { club_name, club_description = '' } = call.params;
    // An edit without a description clears the old one. Unlike add, this doesn't compare the name
    // with other clubs.
    Object.assign(clubOf(call), { club_name, club_description });
  },
  'POST club/forbidtalking': (call) => {
    requireFields(call.params, 'is_forbid_talking');
    // Stores 1 for any non-zero number and 0 for zero or text that isn't a number.
    clubOf(call).is_forbid_talking = Number(call.params.is_forbid_talking) ? 1 : 0;
  },
  'POST club/close': close,

  'GET club/members': paged(memberRows),
  'POST club/addmember': addMembers,
  'POST club/removemember': removeMember,
  'POST club/forbid-member-talk': forbidTalk,
  'GET club/choose-users': paged(candidates),
  'GET club/choose-members': paged((call) =>
    clubOf(call)
      .members.filter(
        (member) =>
          member.user_id !== playerIdOf(call.user.id) && matchesSearch(call.params.search_value)(member),
      )
      .map(({ mobile, ...member }) => ({
        ...publicMember({ mobile, ...member }),
        mobile: maskMobile(mobile),
      })),
  ),

  'GET club/msg-list': (call) => {
    // A status of 100 leaves out the messages already read; other values, or none, list them all.
    const unreadOnly = Number(call.params.status) === 100;
    const messages = clubOf(call).messages.filter(({ isRead }) => !(unreadOnly && isRead));
    return pageOf(messages, call.params, 30).map(({ isRead: _, ...message }) => message);
  },
  'POST club/msg-read-all': (call) => {
    for (const message of clubOf(call).messages) message.isRead = true;
  },
};
