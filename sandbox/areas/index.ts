import type { Routes } from '../types';
import { mobileChange } from './accounts/mobileChange';
import { profile } from './accounts/profile';
import { accounts } from './accounts/signIn';
import { agreements } from './agreements';
import { aiServices } from './aiServices';
import { blocks } from './blocks';
import { booking } from './booking';
import { chat } from './chat';
import { clubs } from './club';
import { clubActivities } from './club/activities';
import { clubBulletins } from './club/bulletins';
import { clubNotices } from './club/notices';
import { clubRanking } from './club/ranking';
import { core } from './core';
import { storage } from './core/storage';
import { equipment } from './equipment';
import { courtLights } from './equipment/courtLights';
import { entry } from './equipment/entry';
import { equipmentRecords } from './equipment/records';
import { timers } from './equipment/timers';
import { feedback } from './feedback';
import { finance } from './finance';
import { receiveAccount } from './finance/account';
import { analysis } from './finance/analysis';
import { books } from './finance/books';
import { breakdowns } from './finance/breakdowns';
import { financeOverview } from './finance/overview';
import { transfers } from './finance/transfers';
import { home } from './home';
import { marketing } from './marketing';
import { members } from './members';
import { heldCards } from './members/cards';
import { memberImport } from './members/import';
import { cardKinds } from './members/kinds';
import { persons } from './members/persons';
import { trades } from './members/trades';
import { messageCentre } from './messages/centre';
import { pushRoutes } from './messages/push';
import { online } from './online';
import { operation } from './operation';
import { orders } from './orders';
import { acceptance } from './orders/acceptance';
import { orderDetail } from './orders/detail';
import { income } from './orders/income';
import { cardSales } from './orders/sales';
import { serviceIncome } from './orders/services';
import { settlements } from './orders/settlements';
import { turnover } from './orders/turnover';
import { payments } from './payments';
import { devops } from './payments/devops';
import { invoices } from './payments/invoices';
import { wallet } from './payments/wallet';
import { people } from './people';
import { playerRoutes } from './players';
import { promotion } from './promotion';
import { redPackets } from './redPackets';
import { restringing } from './restringing';
import { signing } from './signing';
import { staff } from './staff';
import { training } from './training';
import { courses } from './training/courses';
import { institutions } from './training/institutions';
import { trainees } from './training/trainees';
import { upgrade } from './upgrade';
import { upgradeAgreements } from './upgradeAgreements';
import { upgradeSteps } from './upgradeSteps';
import { venue } from './venue';
import { application } from './venue/application';
import { box } from './venue/box';
import { business } from './venue/business';
import { description } from './venue/description';
import { venueDetail } from './venue/detail';
import { venueManage } from './venue/manage';
import { photos } from './venue/photos';
import { qualification } from './venue/qualification';
import { review } from './venue/review';
import { share } from './venue/share';
import { walkthrough } from './walkthrough';

/** The routes of all areas. Add a new area's table here. */
export const routes: Routes = {
  ...clubs,
  ...clubActivities,
  ...clubBulletins,
  ...clubNotices,
  ...clubRanking,
  ...core,
  ...accounts,
  ...chat,
  ...profile,
  ...mobileChange,
  ...feedback,
  ...messageCentre,
  ...pushRoutes,
  ...staff,
  ...training,
  ...institutions,
  ...trainees,
  ...courses,
  ...people,
  ...members,
  ...cardKinds,
  ...heldCards,
  ...trades,
  ...playerRoutes,
  ...memberImport,
  ...marketing,
  ...promotion,
  ...walkthrough,
  ...persons,
  ...agreements,
  ...storage,
  ...application,
  ...qualification,
  ...review,
  ...receiveAccount,
  ...business,
  ...venue,
  ...photos,
  ...description,
  ...venueDetail,
  ...venueManage,
  ...booking,
  ...blocks,
  ...orders,
  ...acceptance,
  ...cardSales,
  ...orderDetail,
  ...settlements,
  ...turnover,
  ...income,
  ...serviceIncome,
  ...books,
  ...analysis,
  ...finance,
  ...breakdowns,
  ...invoices,
  ...financeOverview,
  ...transfers,
  ...payments,
  ...wallet,
  ...devops,
  ...operation,
  ...share,
  ...box,
  ...home,
  ...signing,
  ...aiServices,
  ...online,
  ...upgrade,
  ...upgradeSteps,
  ...upgradeAgreements,
  ...equipment,
  ...courtLights,
  ...timers,
  ...entry,
  ...equipmentRecords,
  ...redPackets,
  ...restringing,
};
