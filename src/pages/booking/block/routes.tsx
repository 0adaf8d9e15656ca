import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { page } from '@/components/screen/page';
import type { BlockBookingRecord } from '@/stores/booking/blockService';

const key = 'stadium-block-booking';

const add = (
  <HeaderAction onPress={() => rootStore.nav.navigate('StadiumGroundBookingWholeManageAddPage')}>
    添加包场
  </HeaderAction>
);

export const stadiumBlockBookingRoutes = {
  StadiumGroundBookingWholeManagePage: page(() => import('./BlockListPage'), '包场管理', {
    key,
    header: { right: add },
  }),
  StadiumGroundBookingWholeManageAddPage: page<{ el?: BlockBookingRecord }>(
    () => import('./BlockEditorPage'),
    '包场管理',
    {
      key,
      label: '包场管理 - 添加包场',
      light: true,
      step: true,
    },
  ),
};
