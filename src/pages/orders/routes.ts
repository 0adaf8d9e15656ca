import { createElement, type ReactElement } from 'react';
import { openEntry } from '@/components/entry';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { page } from '@/components/screen/page';
import { detailRoutes } from './detail/routes';
import type { BillListParams } from './list/BillList';
import type { CustomListQuery } from './list/selection';
import { settleRoutes } from './settle/routes';

const key = 'stadium-bill-manage';

/**
 * Header button for adding a booking. Venues without robots need it here, because their home screen doesn't
 * have one.
 */
const addBooking: ReactElement = createElement(
  HeaderAction,
  { onPress: () => openEntry({ to: 'HandBooking' }) },
  '添加订场',
);

export const billRoutes = {
  // The order lists
  Bill: page<BillListParams>(() => import('./list/BillTabsPage'), null, {
    key,
    label: '订单管理 - 搜索',
    address: ['from_source'],
  }),
  BillPure: page<BillListParams>(() => import('./list/BillListPage'), '订场管理', {
    key,
    label: '订单管理',
    address: ['from_source', 'targetRoute', 'timeType'],
    header: { right: addBooking },
  }),
  BillSearch: page<{ from_source: string }>(() => import('./list/BillSearchPage'), null, {
    key,
    label: '订单管理 - 搜索',
    address: ['from_source'],
  }),
  BillRechargeSearch: page(() => import('./sales/SaleSearchPage'), null, { key, label: '订单管理 - 搜索' }),
  CustomBill: page<{ params: CustomListQuery; from_source: string }>(
    () => import('./list/CustomBillPage'),
    '',
    {
      key,
      label: '订单管理 - 自定义',
      step: true,
      instead: () => 'Bill',
    },
  ),
  ...detailRoutes,
  // The orders behind a settlement
  ...settleRoutes,
};
