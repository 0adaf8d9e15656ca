import { headerPart, page } from '@/components/screen/page';
import type { CardUsageRow } from '@/stores/orders/detailTypes';
import type { DetailParams } from './params';

const Chat = headerPart(() => import('./ChatAction'));
const key = 'stadium-bill-manage';

export const detailRoutes = {
  BillDetail: page<DetailParams>(() => import('./BillDetailPage'), '订单详情', {
    key,
    label: '订单管理 - 详情',
    needs: ['billId', 'id'],
    address: ['is_old', 'stadium_id'],
    header: { right: <Chat /> },
  }),
  BalanceUsageDetail: page<{ list: CardUsageRow[] }>(
    () => import('./BalanceUsageDetailPage'),
    '会员卡使用详情',
    {
      key,
      label: '订单管理 - 金额使用详情',
      step: true,
    },
  ),
};
