import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { eventBus } from 'kovan-util/eventBus';
import { type Entry, openEntry } from '@/components/entry';
import { withPhoneBook } from '@/components/people/phoneBookQuestion';
import { timers } from '@/stores/core/timers';
import { MorePlayersGuideDialog } from '../MorePlayersGuideDialog';
import { receiveSetting } from './settle/actions';

export const pathOf = (...labels: string[]) => ['管理功能', '智能营业', ...labels];

const promotion = { key: 'stadium-promotion' };

/** Returns a callback that clears the "new" badge after a second, once the opened screen covers it. */
export const clearNewMarkLater = (clear: 'setNewMaterialRead' | 'setNewPosterRead') => () => {
  const { venue } = currentScope();
  timers.after(1000, () => venue === currentScope().venue && rootStore.ai[clear]());
};

/** Returns the params of the page with a venue's QR code. Without a `url`, the page shows no picture. */
export const qrCodeParams = (title: string, url: string) => ({
  item: { title, id: 1, thumb_url: url, url },
  title,
});

function openQRCode(to: RouteName) {
  const url = rootStore.stadium.info.detail?.report_down_qrcode ?? '';
  rootStore.nav.navigate(to, qrCodeParams('订场小程序二维码', String(url)));
}

const openPhoneBook = (to: RouteName) =>
  rootStore.nav.exists(to) &&
  withPhoneBook((first) => rootStore.nav.navigate(to, first ? { first } : undefined));

/**
 * Opens the tutorial for precision marketing at its first page, `start`. If the venue has already sent its
 * first message, skips the pages up to that step.
 */
function openGuide(start: RouteName) {
  const { nav, stadium } = rootStore;
  const isPushed = Number(stadium.info.detail?.guide_stage) > 0;
  nav.navigate(isPushed ? 'StadiumInfoSettingVipPushSucceedGuide' : start, {
    onOneKeyCreateQRCodeIntro: MorePlayersGuideDialog.show,
  });
}

/** What taps on the cards of the AI tab do. For the equipment tiles, see `guardGroups`. */
export const entries = {
  receiveSetting: { notOnDemo: true, act: () => openEntry(receiveSetting) },
  income: { to: 'CurrentMonthIncomeNew' },
  hours: { to: 'BusinessTime' },
  robotIntro: { act: () => eventBus.emit('ai_player_manage_intro_modal') },
  cardSales: { needsAI: true, to: 'PlayerImportDialogPage', params: { fromPage: 'Stadium' } },
  players: {
    to: 'StadiumInfoSettingUser',
    params: { title: '球友管理', ...promotion, multiMarkToVip: true },
  },
  importPlayers: { to: 'StadiumInfoSettingUserAddFromContact', open: openPhoneBook },
  members: { to: 'StadiumInfoSettingVip', params: { title: '会员管理', ...promotion } },
  importMembers: { to: 'StadiumInfoSettingVipAdd' },
  clubs: { notOnDemo: true, needsAI: true, to: 'StadiumClubsPage' },
  aiPosters: { needsAI: true, to: 'TemplatePickPage', params: { title: 'AI馆专用海报', is_ai: true } },
  qrCode: { to: 'StadiumPublicityDetail', open: openQRCode },
  material: {
    path: pathOf('物料制作'),
    act: clearNewMarkLater('setNewMaterialRead'),
    to: 'StadiumPublicity',
  },
  posters: {
    needsAI: true,
    act: clearNewMarkLater('setNewPosterRead'),
    to: 'TemplatePickPage',
    params: { title: '聚合营销' },
  },
  precision: {
    path: ['运营功能', '进入精准营销'],
    needsAI: true,
    to: 'PrecisionMarketingPage',
    params: promotion,
  },
  guide: {
    path: ['运营功能', '查看招募使用教程'],
    to: 'PrecisionMarketingGuidePage',
    open: openGuide,
  },
  courtService: { path: pathOf('AI片场服务'), to: 'NewServiceAI' },
} satisfies Record<string, Entry>;
