import { IconButton } from 'kovan-component/IconButton';
import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/HeaderBar';
import { headerPart, type Load, type PageOptions, page } from '@/components/page';

const key = 'stadium-club';

/** What these pages show was chosen in the list, so a link leads there until a club was. */
const clubPage = (load: Load, title: string | null, options?: PageOptions) =>
  page(load, title, {
    key,
    instead: () => (rootStore.club?.id ? undefined : 'StadiumClubsPage'),
    ...options,
  });

const create = <HeaderAction onPress={() => rootStore.nav.navigate('ClubAddPage')}>创建俱乐部</HeaderAction>;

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

export const clubRoutes = {
  StadiumClubsPage: page(() => import('./ClubsPage'), '俱乐部', { key, header: { right: create } }),
  ChatIndexPage: clubPage(() => import('./home/ClubHomePage'), '俱乐部', {
    light: true,
    header: { headerTitle: <ClubTitle />, right: more },
    // Its conversation is known once its record has come.
    instead: () => (rootStore.club?.info.session_id ? undefined : 'StadiumClubsPage'),
  }),
  ClubAddPage: clubPage(() => import('./ClubAddPage'), '创建俱乐部'),
  ClubEditPage: clubPage(() => import('./ClubEditPage'), '编辑俱乐部资料'),
  ClubDetailPage: clubPage(() => import('./ClubDetailPage'), '俱乐部详情'),
  ChatBoxMessagePage: clubPage(() => import('./ClubMessagesPage'), '系统消息'),
};
