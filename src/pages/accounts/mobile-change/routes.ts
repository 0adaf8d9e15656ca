import { lazy } from 'kovan-state/lazy';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteMap } from 'kovan-state/routes';
import type { ComponentType } from 'react';
import { createNavigationBlack, createNavigationWhite } from '@/components/header';

type Load = () => Promise<{ default: ComponentType<any> }>;

/** The number can be changed without a sign-in: whoever lost it can't get a code for it. */
const step = (load: Load, title = '验证身份', onBack?: () => void) => ({
  screen: lazy(load),
  navigationOptions: createNavigationWhite({ title, onBack }),
  public: true,
});

const logOff = (load: Load, onBack?: () => void) => ({
  screen: lazy(load),
  navigationOptions: createNavigationBlack({ title: '注销账号', onBack }),
});

const chooser = step(() => import('./CheckTypePage'));

export const mobileChangeRoutes: RouteMap = {
  UpdateMobile: chooser,
  UpdateMobileCheckVerifyWay: step(() => import('./VerifyWayPage')),
  UpdateMobileCheckType: chooser,
  UpdateMobileCheckTypeMobile: step(() => import('./CheckMobilePage')),
  UpdateMobileCheckTypeRealname: step(
    () => import('./CheckRealnamePage'),
    undefined,
    () => rootStore.updateMobile.navigate('UpdateMobileCheckType'),
  ),
  UpdateMobileBindNew: step(() => import('./BindNewPage'), '绑定新手机号'),
  UpdateMobileSuccess: step(
    () => import('./SuccessPage'),
    '更换手机号成功',
    () => rootStore.updateMobile.navigateSuccessBack(),
  ),
  LogOffWarningPage: logOff(() => import('./LogOffWarningPage')),
  LogOffPage: logOff(() => import('./LogOffPage')),
  LogOffApplySuccessPage: logOff(
    () => import('./LogOffApplySuccessPage'),
    () => rootStore.nav.navigate('UserProfile'),
  ),
};
