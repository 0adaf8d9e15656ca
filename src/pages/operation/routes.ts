import { page } from '@/components/screen/page';
import type { LoggedParams } from './actionLog';

/** Screens of the management system, for venues that players can already find but that have no robots. */
export const operationRoutes = {
  WechatStadiumManagePage: page<LoggedParams>(() => import('./OperationHomePage'), null),
  WechatStadiumModulesPage: page<LoggedParams>(() => import('./ModulesPage'), null),
  WechatStadiumManageIntro: page(() => import('./IntroPage'), '使用说明'),
  WechatStadiumManageBuyRecord: page(() => import('./PurchasesPage'), '购买记录'),
  WechatStadiumManageMarket: page(() => import('./MarketingToolsPage'), '营销推广'),
};
