import type { GlyphName } from 'kovan-icon/Icons';
import { isApproved } from 'kovan-stadium/venue/complete';
import { isBookedOnline } from 'kovan-stadium/venue/modes';
import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { trackScreen } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { markHandled } from 'kovan-util/failure';
import type { Entry } from '@/components/entry';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';

type MenuItem = Entry & {
  label: string;
  icon: GlyphName;
  hasNews?: boolean;
  /**
   * Whether the page doesn't depend on a venue. If so, it opens even if the home screen's venue can't be
   * loaded.
   */
  isVenueIndependent?: boolean;
};

/**
 * Whether the menu lists the agreements: only for venues that take bookings online, but always for platform
 * staff.
 */
function hasAgreements(venue: VenueRecord) {
  const { stadium, user } = rootStore;
  return (isBookedOnline(venue) && isApproved(venue) && stadium.wechatStadiumId === 0) || user.is_debug;
}

function contact(isIntro: boolean) {
  if (isIntro) log({ path: ['平台介绍', '点击联系客服'] });
  CompositeDialogs.tapContactCustomerService();
}

/** Selects the tab with the form on the feedback page. */
const selectFeedbackForm = () => rootStore.feedback?.setRouteName('Feedback');

/** Replays the tour of the tab beneath the drawer. */
async function playGuide() {
  globalThis.__navigator?.dispatch({ type: 'CLOSE_DRAWER' });
  const isHere = trackScreen();
  await rootStore.boot.loadStores('all');
  if (isHere()) await rootStore.guide.onGuideHere();
}

const guide: MenuItem = { label: '使用指引', icon: 'map', act: () => markHandled(playGuide()) };

export function menuOf(venue: VenueRecord, isIntro: boolean, withGuide = false): MenuItem[] {
  const { stadium, auth } = rootStore;
  const hasNews = auth.is_master && (stadium.hasNewAgreement || stadium.hasNewRules);
  const about: MenuItem = { label: '关于Kovan', icon: 'about', to: 'About', isVenueIndependent: true };
  const setting: MenuItem = { label: '设置', icon: 'cog', to: 'Setting', isVenueIndependent: true };
  const payments: MenuItem = { label: '缴费记录', icon: 'bill_item', to: 'StadiumDevopsRecord' };
  const agreements: MenuItem[] = [
    { label: '协议与规定', icon: 'clipboard', to: 'Agree', hasNews },
    { label: '使用说明', icon: 'help', to: 'HelpList', isVenueIndependent: true },
  ];
  return [
    ...(hasAgreements(venue) ? agreements : []),
    ...(withGuide ? [guide] : []),
    { label: '联系客服', icon: 'contact_us', act: () => contact(isIntro) },
    { label: '意见反馈', icon: 'feedback', to: 'Feedback', act: selectFeedbackForm },
    { label: '订单通知', icon: 'bell', to: 'BillSetting' },
    ...(venue.expired_devops ? [payments, about, setting] : [setting, about]),
    { label: 'AI盒子押金', icon: 'package', to: 'StadiumManageWorkstationPage' },
    { label: '购买AI盒子', icon: 'shop', to: 'StadiumManageAIPage' },
  ];
}
