import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/HeaderBar';
import { type Load, type PageOptions, page } from '@/components/page';

const key = 'stadium-club';

/** What these pages show was chosen in the list, so a link leads there until a club was. */
const clubPage = (load: Load, title: string | null, options?: PageOptions) =>
  page(load, title, {
    key,
    instead: () => (rootStore.club?.id ? undefined : 'StadiumClubsPage'),
    ...options,
  });

const create = <HeaderAction onPress={() => rootStore.nav.navigate('ClubAddPage')}>创建俱乐部</HeaderAction>;

export const clubRoutes = {
  StadiumClubsPage: page(() => import('./ClubsPage'), '俱乐部', { key, header: { right: create } }),
  ClubAddPage: clubPage(() => import('./ClubAddPage'), '创建俱乐部'),
  ClubEditPage: clubPage(() => import('./ClubEditPage'), '编辑俱乐部资料'),
  ClubDetailPage: clubPage(() => import('./ClubDetailPage'), '俱乐部详情'),
  ActivityQueryPage: clubPage(() => import('./activities/ActivityQueryPage'), '全部活动'),
  ActivityDetailPage: clubPage(() => import('./activities/ActivityDetailPage'), '活动详情'),
  ActivityCreatePage: clubPage(() => import('./activities/ActivityCreatePage'), '我要发起约球'),
  ActivityCreateRulePage: page(() => import('./activities/ActivityRulePage'), '活动规则', { key }),
  ChatBoxMessagePage: clubPage(() => import('./ClubMessagesPage'), '系统消息'),
};
