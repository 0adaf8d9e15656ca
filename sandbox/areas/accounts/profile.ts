import { type Routes, refuse, requireFields, type SandboxUser } from '../../types';
import { perWorld } from '../../world';

/**
 * Returns a handler that changes one field of the signed-in user. `sentAs` is the field's name in the
 * request.
 */
const change =
  (field: string, sentAs = field) =>
  ({ user, params }: { user: SandboxUser; params: Record<string, any> }) => {
    if (params[sentAs] === undefined) refuse(`参数错误：缺少 ${sentAs}`);
    user[field] = params[sentAs];
  };

/**
 * The notification channels that users have switched off. Each entry has the user's id, the venue's id and
 * the channel, such as "2 101 sms".
 */
const disabledChannels = perWorld(() => new Set<string>());

export const profile: Routes = {
  'POST stadium-user/update-avatar': change('avatar'),
  'POST stadium-user/update-nickname': change('username', 'nickname'),
  'POST stadium-user/update-birthday': change('birth_day', 'birthday'),
  'POST stadium-user/update-face': change('face_photo'),
  'POST stadium-user/update-sex': change('sex'),
  'POST real-name-authentication/auth': ({ user, params }) => {
    requireFields(params, 'real_name', 'identity_no');
    user.identity_status = 1;
  },
  'POST stadium-user/profileSave': ({ user, params }) => {
    for (const field of ['name', 'username', 'avatar', 'sex', 'birth_day'])
      if (params[field] !== undefined) user[field] = params[field];
  },
  'GET stadium-user/get-config': ({ world, user, params }) => {
    const isOff = (name: string) =>
      Number(disabledChannels(world).has(`${user.id} ${params.stadium_id} ${name}`));
    return { is_disable_bill_msg: isOff('msg'), is_disable_bill_sms: isOff('sms') };
  },
  'POST stadium-user/save-bill-notice-config': ({ world, user, params }) => {
    requireFields(params, 'name', 'status', 'stadium_id');
    if (!['msg', 'sms'].includes(params.name)) refuse('参数错误：name');
    disabledChannels(world)[Number(params.status) ? 'add' : 'delete'](
      `${user.id} ${params.stadium_id} ${params.name}`,
    );
  },
};
