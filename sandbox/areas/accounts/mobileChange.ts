/*
 * Changes a mobile number in three linked requests: an identity check adds a `Change` and returns
 * its id, a code check stores the new number in that `Change`, and `handle` copies the number to
 * the user. The list of changes is the only link between the steps, so the client has to send the
 * id with both later requests. The user keeps the old number until `handle` runs.
 */
import { open, type Routes, refuse, requireFields } from '../../types';
import { perWorld, type World } from '../../world';
import { checkCode } from './signIn';

interface Change {
  id: number;
  user: number;
  /**
   * Unset until the new number has passed `new-mobile-verify`. `handle` relies on this to refuse a
   * change that skipped that step.
   */
  mobile?: string;
}

const changes = perWorld((): Change[] => []);

function userWithMobile(world: World, mobile: string) {
  return world.users.find((user) => user.mobile === mobile) ?? refuse('该手机号未注册');
}

/**
 * Records that a user has passed an identity check. Without the returned id, the mobile number can't be
 * changed.
 */
function beginChange(world: World, mobile: string): number {
  const change = { id: world.nextId(), user: userWithMobile(world, mobile).id };
  changes(world).push(change);
  return change.id;
}

/**
 * The id may arrive as text, so it is converted first. A missing id becomes NaN, which equals no
 * id, and is refused.
 */
const changeOf = (world: World, id: unknown) =>
  changes(world).find((change) => change.id === Number(id)) ?? refuse('请先验证身份');

/** Routes for changing a mobile number, which need no sign-in, and for deleting an account. */
export const mobileChange: Routes = {
  'GET mobile-change-record/verify-ways': open(({ world, params }) => {
    requireFields(params, 'mobile');
    const { identity_status = 1 } = userWithMobile(world, params.mobile);
    return { wechat: 1, real_name: identity_status };
  }),
  'POST mobile-change-record/mobile': open(({ world, params }) => {
    requireFields(params, 'mobile');
    checkCode(params);
    return beginChange(world, params.mobile);
  }),
  'POST mobile-change-record/wechat': open(({ world, params }) => {
    requireFields(params, 'code', 'mobile');
    return beginChange(world, params.mobile);
  }),
  'POST mobile-change-record/real-name': open(({ world, params }) => {
    requireFields(params, 'real_name', 'identity_no', 'old_mobile');
    if (userWithMobile(world, params.old_mobile).name !== params.real_name) refuse('姓名与身份证号码不匹配');
    return beginChange(world, params.old_mobile);
  }),
  'POST mobile-change-record/new-mobile-verify': open(({ world, params }) => {
    requireFields(params, 'mobile');
    const change = changeOf(world, params.id);
    checkCode(params);
    // The user's own current number counts as used too, so a change to the same number is refused.
    if (world.users.some(({ mobile }) => mobile === params.mobile)) refuse('该手机号已被使用');
    change.mobile = params.mobile;
  }),
  'POST mobile-change-record/handle': open(({ world, params }) => {
    // The default value is evaluated only if `mobile` is undefined, so `refuse` doesn't run for a
    // verified change.
    const { user: id, mobile = refuse('请先验证新手机号') } = changeOf(world, params.id);
    for (const user of world.users) if (user.id === id) user.mobile = mobile;
  }),
  'GET user/unregister': ({ world, user, params }) => {
    checkCode(params);
    world.users = world.users.filter(({ id }) => id !== user.id);
  },
  'POST user/logoff-apply': ({ params }) => requireFields(params, 'stadium_id'),
};
