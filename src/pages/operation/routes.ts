import { page } from '@/components/screen/page';

/** How a venue is run that players find already and that has no robots. */
export const operationRoutes = {
  WechatStadiumManagePage: page(() => import('./OperationHomePage'), null),
  WechatStadiumModulesPage: page(() => import('./ModulesPage'), null),
  WechatStadiumManageIntro: page(() => import('./IntroPage'), '使用说明'),
  WechatStadiumManageBuyRecord: page(() => import('./PurchasesPage'), '购买记录'),
  WechatStadiumManageMarket: page(() => import('./MarketingToolsPage'), '营销推广'),
};
