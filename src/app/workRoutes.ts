import type { ParamsByRoute, RouteMap } from 'kovan-state/routes';
import { page } from '@/components/screen/page';
import { aboutRoutes } from '@/pages/accounts/about/routes';
import { faceRoutes } from '@/pages/accounts/face/routes';
import { loginRoutes } from '@/pages/accounts/login/routes';
import { mobileChangeRoutes } from '@/pages/accounts/mobile-change/routes';
import { urgentContactRoutes, userCenterRoutes } from '@/pages/accounts/profile/routes';
import { settingRoutes } from '@/pages/accounts/settings/routes';
import { agreementRoutes } from '@/pages/agreements/routes';
import { aiServiceRoutes } from '@/pages/aiServices/routes';
import { applyRoutes } from '@/pages/apply/routes';
import { stadiumBlockBookingRoutes } from '@/pages/booking/block/routes';
import { bookingRoutes } from '@/pages/booking/routes';
import { chatRoutes } from '@/pages/chat/routes';
import { clubRoutes } from '@/pages/club/routes';
import { globalRoutes } from '@/pages/core/routes';
import { manageLocateRoutes } from '@/pages/equipment/routes';
import { feedbackRoutes } from '@/pages/feedback/routes';
import { financyRoutes } from '@/pages/finance/routes';
import { homeRoutes } from '@/pages/home/routes';
import { introductionRoutes } from '@/pages/introduction/routes';
import { marketingRoutes } from '@/pages/marketing/routes';
import { memberRoutes } from '@/pages/members/routes';
import { noticeRoutes } from '@/pages/messages/routes';
import { onlineRoutes } from '@/pages/online/routes';
import { operationRoutes } from '@/pages/operation/routes';
import { aiIncomeRoutes } from '@/pages/orders/ai-income/routes';
import { incomeRoutes } from '@/pages/orders/income/routes';
import { billRoutes } from '@/pages/orders/routes';
import { turnoverRoutes } from '@/pages/orders/turnover/routes';
import { devopsRoutes } from '@/pages/payments/devops/routes';
import { invoiceRoutes } from '@/pages/payments/invoice/routes';
import { walletRoutes } from '@/pages/payments/routes';
import { userManageRoutes } from '@/pages/players/routes';
import { promotionRoutes } from '@/pages/promotion/routes';
import { redPacketRoutes } from '@/pages/redPackets/routes';
import { wireBindRoutes } from '@/pages/restringing/routes';
import { videoSignRoutes } from '@/pages/signing/routes';
import { usersRoutes } from '@/pages/staff/routes';
import { trainingRoutes } from '@/pages/training/routes';
import { stadiumInfoSettingAIRoutes } from '@/pages/upgrade/routes';
import { stadiumManageRoutes } from '@/pages/venue/routes';
import { videoRoutes } from '@/pages/video/routes';
import { playerImportRoutes } from '@/pages/walkthrough/routes';
import type { startRoutes } from './startRoutes';

/** The routes of all areas of the app. If a name occurs twice, the later entry wins. */
const areaRoutes = {
  ...loginRoutes,
  ...aboutRoutes,
  ...agreementRoutes,
  ...mobileChangeRoutes,
  ...homeRoutes,
  ...bookingRoutes,
  ...stadiumBlockBookingRoutes,
  ...billRoutes,
  ...chatRoutes,
  ...turnoverRoutes,
  ...incomeRoutes,
  ...aiIncomeRoutes,
  ...memberRoutes,
  ...userManageRoutes,
  ...marketingRoutes,
  ...promotionRoutes,
  ...playerImportRoutes,
  ...financyRoutes,
  ...invoiceRoutes,
  ...walletRoutes,
  ...devopsRoutes,
  ...feedbackRoutes,
  ...noticeRoutes,
  ...userCenterRoutes,
  ...faceRoutes,
  ...urgentContactRoutes,
  ...settingRoutes,
  ...usersRoutes,
  ...stadiumManageRoutes,
  ...manageLocateRoutes,
  ...videoRoutes,
  ...videoSignRoutes,
  ...stadiumInfoSettingAIRoutes,
  ...aiServiceRoutes,
  ...onlineRoutes,
  ...applyRoutes,
  ...operationRoutes,
  ...clubRoutes,
  ...introductionRoutes,
  ...wireBindRoutes,
  ...redPacketRoutes,
  ...trainingRoutes,
  ...globalRoutes,
};

declare module 'kovan-state/routes' {
  interface Screens extends ParamsByRoute<typeof startRoutes>, ParamsByRoute<typeof areaRoutes> {}
}

/** The routes that are registered together with the home screen's stores. */
export const workRoutes: RouteMap = areaRoutes;

if (__DEV__) workRoutes.Kit = page(() => import('@/pages/dev/KitPage'), '', { public: true });
