/*
 * Lists, creates, edits and removes a venue's sub-accounts and reports the permissions of a role.
 * A sub-account spans two records: a user in world.users and a seat in venue.staff that points to
 * it by user id, so adding and deleting must touch both. Account lookups go through accountsOf,
 * and changes are written straight to the stored user and seat. Permissions are kept as a
 * comma-separated list of keys but sent as perm_ fields.
 */
import { permissionGroups, permissions } from '../data/permissions';
import type { VenueSeed } from '../data/venues';
import { pageOf } from '../replies';
import { type Call, type Routes, refuse, requireFields, type SandboxUser } from '../types';
import type { World } from '../world';
import { permissionKeysOf, venueWithPermission } from './venue';

type StaffEntry = VenueSeed['staff'][number];

/** A sub-account: a user who can sign in, and `seat`, their entry in the staff of one venue. */
interface Account {
  /**
   * Not the user's id but 700 more: user 12 has account 712. The detail, edit and delete routes
   * use this number, whereas users/status takes the plain user id.
   */
  id: number;
  user: SandboxUser;
  seat: StaffEntry;
}

const key = 'stadium-role-manage';
const zeroDate = '0000-00-00';

/** Returns the venue's sub-accounts, newest first. */
const accountsOf = (call: Call): Account[] =>
  venueWithPermission(call, key)
    .staff.flatMap((seat) => {
      // Seats whose user is missing or isn't a sub-account drop out here, so these routes can't
      // edit or delete such staff.
      const user = call.world.users.find(({ id }) => id === seat.user);
      return user?.isSub ? [{ id: 700 + user.id, user, seat }] : [];
    })
    .reverse();

const find = (call: Call) => accountsOf(call).find(({ id }) => id === Number(call.params.id));
const refuseUnknown = () => refuse('该子账号不存在');

const rowOf = ({ id, user, seat }: Account) => ({
  id,
  user_id: user.id,
  username: user.username,
  mobile: user.mobile,
  position: seat.role_name,
  member_status: user.member_status ?? 1,
});

/** Returns the granted permissions in the servers' format, such as `{ perm_11: '1' }`. */
const permsOf = (keys: string[]) =>
  Object.fromEntries(
    permissions.filter((one) => keys.includes(one.key)).map(({ id }) => [`perm_${id}`, '1']),
  );

/**
 * Runs before any write, so a refused request leaves users and seats as they were.
 */
function check(params: Call['params']) {
  requireFields(params, 'id', 'username', 'sex', 'birthday', 'mobile', 'position', 'hired_date');
  if (!/^1\d{10}$/.test(params.mobile)) refuse('手机号格式错误');
  if (!['店长', '店员', '其他员工'].includes(params.position)) refuse('职务错误');
}

/** Saves a sub-account. Permissions that the request doesn't contain stay as they are. */
function saveAccount({ user, seat }: Omit<Account, 'id'>, params: Call['params']) {
  const { username, birthday, hired_date, description = '' } = params;
  Object.assign(user, {
    username,
    name: username,
    sex: Number(params.sex),
    birth_day: birthday,
    hired_date,
    description,
  });
  const previousKeys = permissionKeysOf(seat);
  seat.role_name = params.position;
  // Walks the full permission table, so the result keeps the table's order. A perm_ field in the
  // request decides alone, with 1 granting and anything else revoking: perm_11 '0' removes
  // permission 11 even if the seat had it.
  seat.permissions = permissions
    .filter(({ id, key }) =>
      `perm_${id}` in params ? Number(params[`perm_${id}`]) === 1 : previousKeys.includes(key),
    )
    .map(({ key }) => key)
    .join(',');
}

/** Adds a member of staff to the venue, without any permissions. */
export function hire(world: World, venue: VenueSeed, username: string, mobile: string) {
  const user: SandboxUser = { id: world.nextId(), mobile, username, password: 'kovan123', isSub: true };
  const seat: StaffEntry = { user: user.id, role_id: world.nextId(), role_name: '店员', permissions: '' };
  world.users.push(user);
  venue.staff.push(seat);
  return { user, seat };
}

export const staff: Routes = {
  'GET users/list': (call) => pageOf(accountsOf(call), call.params).map(rowOf),
  'GET users/detail': (call) => {
    const account = find(call);
    if (!account) return null;
    const { sex = 0, birth_day = zeroDate, hired_date = zeroDate, description = '' } = account.user;
    const perms = permsOf(permissionKeysOf(account.seat));
    return { ...rowOf(account), sex: String(sex), birthday: birth_day, hired_date, description, perms };
  },
  'POST users/add': (call) => {
    const { world, params } = call;
    const venue = venueWithPermission(call, key);
    check(params);
    // Compares with the users of the whole world, not just this venue's staff, and comes before
    // hire so that a refusal adds no records.
    if (world.users.some(({ mobile }) => mobile === params.mobile)) refuse('该手机号已被使用');
    const account = hire(world, venue, params.username, params.mobile);
    saveAccount(account, params);
    return { user_id: account.user.id };
  },
  'POST users/edit': (call) => {
    const account = find(call) ?? refuseUnknown();
    check(call.params);
    saveAccount(account, call.params);
    return rowOf(account);
  },
  'POST users/status': (call) => {
    const { user } =
      accountsOf(call).find(({ user }) => user.id === Number(call.params.user_id)) ?? refuseUnknown();
    const status = Number(call.params.member_status);
    user.member_status = status === 1 || status === 2 ? status : refuse('状态错误');
  },
  'POST users/delete': (call) => {
    const { user, seat } = find(call) ?? refuseUnknown();
    const venue = venueWithPermission(call, key);
    // Compares by identity, which works because accountsOf hands out the stored seat and user
    // rather than copies.
    venue.staff = venue.staff.filter((other) => other !== seat);
    call.world.users = call.world.users.filter((other) => other !== user);
    return true;
  },

  'GET role/permissions': ({ params }) => (params.stadium_id ? permissionGroups : permissions),
  'GET role/detail': (call) => {
    const isRequested = ({ role_id }: StaffEntry) => role_id === Number(call.params.id);
    // The request names just the role's id, so the venue is found through it; the caller must be
    // on the same staff.
    const venue = call.world.venues.find(
      ({ staff }) => staff.some(isRequested) && staff.some(({ user }) => user === call.user.id),
    );
    if (!venue) return null;
    // Replaces the params so that the permission check applies to the venue found above. The seat
    // exists, because that search required one with this role id.
    const seat = venueWithPermission({ ...call, params: { stadium_id: venue.id } }, key).staff.find(
      isRequested,
    )!;
    // A seat whose permissions are undefined counts as holding them all.
    const keys = seat.permissions === undefined ? permissions.map(({ key }) => key) : permissionKeysOf(seat);
    return { id: seat.role_id, role_name: seat.role_name, perms: permsOf(keys) };
  },
};
