import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { page } from '@/components/screen/page';
import type { StadiumAuthUser } from '@/stores/equipment/authUserService';
import type { FaceParams } from './PersonFacePage';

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
  StadiumEntryAuthorizationAddPage: page<{ el?: StadiumAuthUser }>(
    () => import('./PersonPage'),
    '新增入馆授权',
    {
      key,
      label: '入馆授权新增',
      unkept: 'el',
    },
  ),
  StadiumEntryAuthorizationFacePage: page<FaceParams>(() => import('./PersonFacePage'), null, {
    key,
    label: '入馆授权人脸录入',
    step: true,
  }),
};
