import { saveHeader } from '@/components/fieldEditor/saveHeader';
import { page } from '@/components/screen/page';

export const userCenterRoutes = {
  UserProfile: page(() => import('./UserProfilePage'), '信息修改', { label: '用户信息' }),
  QRCode: page(() => import('./QRCodePage'), '我的二维码', { label: '用户二维码' }),
  Account: page(() => import('./AccountPage'), '账号'),
};

export const urgentContactRoutes = {
  UrgentName: page(() => import('./UrgentNamePage'), '设置紧急联系人-昵称', { key: '', header: saveHeader }),
  UrgentMobile: page(() => import('./UrgentMobilePage'), '设置紧急联系人-联系电话', {
    key: '',
    header: saveHeader,
  }),
  UrgentRelative: page(() => import('./UrgentRelativePage'), '设置紧急联系人-关系', { key: '' }),
};
