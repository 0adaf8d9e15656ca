import { digest } from 'kovan-util/digest';
import { smsCode } from '../../data/people';
import { open, type Routes, refuse } from '../../types';

export const core: Routes = {
  'POST log-notify/log': open(() => null),
  'POST app-log/add': () => null,
  'GET app-versions/recent': open(() => null),
  'GET config/by-code': open(() => ({ phone: '010-55550101' })),
  'GET config/settings': () => ({ club_lead_time: 480 }),
  'GET stadium/view-platform': () => null,
  /** User 2 isn't an advanced user, so the marketing module is unavailable to them. */
  'GET appmodules/available-list': ({ user }) =>
    user.id === 2 ? [{ module_key: 'manual_market', status: 0 }] : [],
  'GET banner/show': () => [],
  'GET banner/maintenance': () => ({ title: '', content: '' }),
  'POST env/switch': open(({ params }) => (params.code === digest(smsCode) ? null : refuse('验证码错误'))),
};
