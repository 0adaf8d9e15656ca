import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { page } from '@/components/screen/page';

const key = 'stadium-auth-user';

const add = (
  <HeaderAction onPress={() => rootStore.nav.navigate('StadiumEntryAuthorizationAddPage')}>
    新增入馆授权
  </HeaderAction>
);

export const stadiumEntryAuthorizationRoutes = {
  StadiumEntryAuthorizationIndexPage: page(() => import('./PersonsPage'), '入馆授权', {
    key,
    header: { right: add },
  }),
  StadiumEntryAuthorizationAddPage: page(() => import('./PersonPage'), '新增入馆授权', {
    key,
    label: '入馆授权新增',
    unkept: 'el',
  }),
  StadiumEntryAuthorizationFacePage: page(() => import('./PersonFacePage'), null, {
    key,
    label: '入馆授权人脸录入',
    step: true,
  }),
};
