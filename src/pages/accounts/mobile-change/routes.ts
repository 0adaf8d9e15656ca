import { rootStore } from 'kovan-state/rootStore';
import { type ModuleLoader, page } from '@/components/screen/page';

/**
 * Defines a step of the phone number change. It can be used without signing in: a user who has lost the old
 * number can't receive a sign-in code.
 */
const step = (load: ModuleLoader, title = '验证身份', onBack?: () => void) =>
  page(load, title, { public: true, step: true, header: { onBack } });

export const mobileChangeRoutes = {
  UpdateMobile: page(() => import('./CheckTypePage'), '验证身份', { public: true }),
  UpdateMobileCheckVerifyWay: page(() => import('./VerifyWayPage'), '验证身份', { public: true }),
  UpdateMobileCheckType: step(() => import('./CheckTypePage')),
  UpdateMobileCheckTypeMobile: step(() => import('./CheckMobilePage')),
  UpdateMobileCheckTypeRealname: step(
    () => import('./CheckRealnamePage'),
    '验证身份',
    () => rootStore.updateMobile.navigate('UpdateMobileCheckType'),
  ),
  UpdateMobileBindNew: step(() => import('./BindNewPage'), '绑定新手机号'),
  UpdateMobileSuccess: step(() => import('./SuccessPage'), '更换手机号成功'),
  LogOffWarningPage: page(() => import('./LogOffWarningPage'), '注销账号'),
  LogOffPage: page(() => import('./LogOffPage'), '注销账号'),
  LogOffApplySuccessPage: page(() => import('./LogOffApplySuccessPage'), '注销账号', {
    step: true,
    header: { onBack: () => rootStore.updateMobile.leaveLogOff() },
  }),
};
