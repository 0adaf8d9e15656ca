import { need, type Routes, refuse, type SandboxUser } from '../../types';
import { part } from '../../world';

/** A call that changes one thing of the signed-in person. */
const change =
  (field: string, sentAs = field) =>
  ({ user, params }: { user: SandboxUser; params: Record<string, any> }) => {
    if (params[sentAs] === undefined) refuse(`参数错误：缺少 ${sentAs}`);
    user[field] = params[sentAs];
  };

/** The channels that somebody has switched off, each as "person venue channel". */
const silenced = part(() => new Set<string>());

export const profile: Routes = {
  'POST stadium-user/update-avatar': change('avatar'),
  'POST stadium-user/update-nickname': change('username', 'nickname'),
  'POST stadium-user/update-birthday': change('birth_day', 'birthday'),
  'POST stadium-user/update-face': change('face_photo'),
  'POST stadium-user/update-sex': change('sex'),
  'POST real-name-authentication/auth': ({ user, params }) => {
    need(params, 'real_name', 'identity_no');
    user.identity_status = 1;
  },
  'POST stadium-user/profileSave': ({ user, params }) => {
    for (const field of ['name', 'username', 'avatar', 'sex', 'birth_day'])
      if (params[field] !== undefined) user[field] = params[field];
  },
  'GET stadium-user/get-config': ({ world, user, params }) => {
    const isOff = (name: string) => Number(silenced(world).has(`${user.id} ${params.stadium_id} ${name}`));
    return { is_disable_bill_msg: isOff('msg'), is_disable_bill_sms: isOff('sms') };
  },
  'POST stadium-user/save-bill-notice-config': ({ world, user, params }) => {
    need(params, 'name', 'status', 'stadium_id');
    if (!['msg', 'sms'].includes(params.name)) refuse('参数错误：name');
    silenced(world)[Number(params.status) ? 'add' : 'delete'](
      `${user.id} ${params.stadium_id} ${params.name}`,
    );
  },
};
