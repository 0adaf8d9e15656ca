/*
 * Maps the names of the club screens to their lazily loaded pages, titles and header buttons. Most
 * entries go through `clubPage`, which sends the manager to the list of clubs while no club is
 * chosen. The buttons and conditions read `rootStore` only when they are tapped or called, so this
 * module can build its elements before a club or a navigator exists.
 */
import { IconButton } from 'kovan-component/IconButton';
import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { headerPart, type ModuleLoader, type PageOptions, page } from '@/components/screen/page';
import type { InviteCandidate } from '@/stores/club/types';

/**
 * `clubPage` adds this key by default. The two routes that use plain `page` have to pass it
 * themselves.
 */
const key = 'stadium-club';

/**
 * Like `page`, for screens about the chosen club. Until a club is chosen, links to these screens open the
 * list of clubs.
 */
const clubPage = <Params extends object>(load: ModuleLoader, title: string | null, options?: PageOptions) =>
  page<Params>(load, title, {
    key,
    // `options` is spread after this line, so a route that has its own `instead` replaces this
    // condition and doesn't add to it. Such a condition must therefore cover the case of no club
    // as well.
    instead: () => (rootStore.club?.id ? undefined : 'StadiumClubsPage'),
    ...options,
  });

const create = <HeaderAction onPress={() => rootStore.nav.navigate('ClubAddPage')}>创建俱乐部</HeaderAction>;

/**
 * The import sits in a function, so loading the route map doesn't load the title's module yet.
 */
const ClubTitle = headerPart(() => import('./home/ClubTitle'));

const more = (
  <IconButton
    name="more"
    size={48}
    color="white"
    accessibilityLabel="俱乐部详情"
    onPress={() => rootStore.nav.navigate('ClubDetailPage')}
  />
);

const pastBulletins = (
  <HeaderAction onPress={() => rootStore.nav.navigate('LargeActivityHistoryPage')}>历史记录</HeaderAction>
);

const RankingRules = headerPart(() => import('./ranking/RulesAction'));
/**
 * Both ranking screens, the list and the prize settings, share this object, so a change to it
 * shows on both.
 */
const rankingOptions = { header: { right: <RankingRules /> } };

/**
 * `StadiumClubsPage` has to stay a plain `page`: the other screens lead to it when no club is
 * chosen, and with `clubPage` it would lead to itself. `ChatIndexPage` asks for more than an id.
 * For example, a club with id 5 whose `info` has no `session_id` yet passes the test in
 * `clubPage`, but the chat still gives way to the list.
 */
export const clubRoutes = {
  StadiumClubsPage: page(() => import('./ClubsPage'), '俱乐部', { key, header: { right: create } }),
  ChatIndexPage: clubPage<{ chatParams?: { sessionId?: string } }>(
    () => import('./home/ClubHomePage'),
    '俱乐部',
    {
      light: true,
      header: { headerTitle: <ClubTitle />, right: more },
      // Until the club has loaded, open the list of clubs instead: the chat can't open without the club's
      // `session_id`.
      instead: () => (rootStore.club?.info.session_id ? undefined : 'StadiumClubsPage'),
    },
  ),
  ClubAddPage: clubPage(() => import('./ClubAddPage'), '创建俱乐部'),
  ClubEditPage: clubPage(() => import('./ClubEditPage'), '编辑俱乐部资料'),
  ClubDetailPage: clubPage(() => import('./ClubDetailPage'), '俱乐部详情'),
  ActivityQueryPage: clubPage(() => import('./activities/ActivityQueryPage'), '全部活动'),
  ActivityDetailPage: clubPage<{ activityId: number | string }>(
    () => import('./activities/ActivityDetailPage'),
    '活动详情',
    { needs: 'activityId' },
  ),
  ActivityCreatePage: clubPage<{ activityType: number }>(
    () => import('./activities/ActivityCreatePage'),
    '我要发起约球',
    { address: ['activityType'] },
  ),
  ActivityCreateRulePage: page(() => import('./activities/ActivityRulePage'), '活动规则', { key }),
  ChatBoxMessagePage: clubPage(() => import('./ClubMessagesPage'), '系统消息'),

  MemberManagerPage: clubPage(() => import('./members/MemberManagerPage'), '成员'),
  MemberInvitePage: clubPage(() => import('./members/MemberInvitePage'), '邀请球友'),
  MemberRemindPage: clubPage<{ callback: (member: InviteCandidate) => unknown }>(
    () => import('./members/MemberRemindPage'),
    '选择提醒的球友',
    { unkept: 'callback' },
  ),

  PkRankingPage: clubPage(() => import('./ranking/RankingPage'), '挑战排行榜', rankingOptions),
  RankingPrizeSettingPage: clubPage(() => import('./ranking/PrizesPage'), '设置月度排行奖品', rankingOptions),

  LargeActivityEditPage: clubPage(() => import('./bulletins/BulletinPage'), '大型活动', {
    header: { right: pastBulletins },
  }),
  LargeActivityHistoryPage: clubPage(() => import('./bulletins/BulletinsPage'), '历史记录'),
  LargeActivityHistoryDetailPage: clubPage<{ activityId?: number | string }>(
    () => import('./bulletins/PastBulletinPage'),
    '历史活动',
    { needs: 'activityId' },
  ),
};
