import { page } from '@/components/screen/page';
import type { WireBillOrder } from '@/stores/restringing/wireBindService';

const key = 'wire-bind';
const orders = { key, label: '绑线管理' };
const others = { key, label: '场馆管理' };

/** Routes of the restringing service. */
export const wireBindRoutes = {
  BindRecordPage: page(() => import('./AllOrdersPage'), '绑线订单管理', orders),
  BindRecordManagePage: page(() => import('./OrdersPage'), '绑线订单管理', orders),
  BindDetailPage: page<{ stadiumId: number; billId: number }>(() => import('./OrderPage'), '订单详情', {
    ...others,
    needs: 'billId',
    address: ['stadiumId'],
  }),
  BindSettingPage: page(() => import('./SettingsPage'), '绑线服务设置', orders),
  CabinetManagePage: page(() => import('./DoorsPage'), '柜门管理', others),

  // For WeChat venues: they have no cabinet for rackets, and their managers enter the orders by hand.
  WechatStadiumBindRecordManagePage: page(() => import('./entered/EnteredOrdersPage'), '绑线管理', orders),
  WechatStadiumBindAddPage: page(() => import('./entered/AddOrderPage'), '绑线管理', others),
  WechatStadiumBindDetailPage: page<{ data: WireBillOrder }>(
    () => import('./entered/EnteredOrderPage'),
    '绑线管理',
    {
      ...others,
      step: true,
    },
  ),
};
