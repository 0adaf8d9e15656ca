import type { GlyphName } from 'kovan-icon/Icons';
import { isApproved } from 'kovan-stadium/venue/complete';
import { isBookedOnline } from 'kovan-stadium/venue/modes';
import { rootStore } from 'kovan-state/rootStore';
import { stillHere } from 'kovan-state/scope';
import { log } from 'kovan-util/actionLog';
import { handled } from 'kovan-util/failure';
import type { Entry } from '@/components/entry';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';

type MenuItem = Entry & {
  label: string;
  icon: GlyphName;
  hasNews?: boolean;
};

/** Contracts are for venues that take orders online; the platform's own people see them everywhere. */
function hasAgreements() {
  const { stadium, user } = rootStore;
  const { info, wechatStadiumId } = stadium;
  return (isBookedOnline(info) && isApproved(info) && wechatStadiumId === 0) || user.is_debug;
}

function contact(isIntro: boolean) {
  if (isIntro) log({ path: ['平台介绍', '点击联系客服'] });
  CompositeDialogs.tapContactCustomerService();
}

/** The feedback page opens on its form. */
const chooseForm = () => rootStore.feedback?.setRouteName('Feedback');

/** Explains the tab beneath the drawer again. */
async function playGuide() {
  globalThis.__navigator?.dispatch({ type: 'CLOSE_DRAWER' });
  const isHere = stillHere();
  await rootStore.boot.loadStores('all');
  if (isHere()) await rootStore.guide.onGuideHere();
}

const guide: MenuItem = { label: '使用指引', icon: 'map', act: () => handled(playGuide()) };

/** What the drawer offers for the current venue. */
export function menuOf(isIntro: boolean, withGuide = false): MenuItem[] {
  const { stadium, auth } = rootStore;
  const hasNews = auth.is_master && (stadium.hasNewAgreement || stadium.hasNewRules);
  const about: MenuItem = { label: '关于Kovan', icon: 'about', to: 'About' };
  const setting: MenuItem = { label: '设置', icon: 'cog', to: 'Setting' };
  const payments: MenuItem = { label: '缴费记录', icon: 'bill_item', to: 'StadiumDevopsRecord' };
  const agreements: MenuItem[] = [
    { label: '协议与规定', icon: 'clipboard', to: 'Agree', hasNews },
    { label: '使用说明', icon: 'help', to: 'HelpList' },
  ];
  return [
    ...(hasAgreements() ? agreements : []),
    ...(withGuide ? [guide] : []),
    { label: '联系客服', icon: 'contact_us', act: () => contact(isIntro) },
    { label: '意见反馈', icon: 'feedback', to: 'Feedback', act: chooseForm },
    { label: '订单通知', icon: 'bell', to: 'BillSetting' },
    ...(stadium.info.expired_devops ? [payments, about, setting] : [setting, about]),
    { label: 'AI盒子押金', icon: 'package', to: 'StadiumManageWorkstationPage' },
    { label: '购买AI盒子', icon: 'shop', to: 'StadiumManageAIPage' },
  ];
}
