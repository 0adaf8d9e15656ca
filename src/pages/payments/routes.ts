import { page } from '@/components/screen/page';
import type { PlatformRechargeParams } from './recharge/PlatformRechargePage';
import type { RechargeContactPickParams } from './wallet/RechargeContactPickPage';

const open = (label: string) => ({ label, guard: true });

/**
 * Options for a page that moves money. Links and reloads can't open it, because its parameters aren't in the
 * URL.
 */
const step = (label: string) => ({ ...open(label), step: true });

/**
 * Routes of the signed-in person's wallet. Staff need no permission for them, because the wallet is their
 * own.
 */
export const walletRoutes = {
  BalancePage: page(() => import('./wallet/BalancePage'), '余额', open('Kovan余额')),
  KovanBalancePage: page(() => import('./wallet/KovanBalancePage'), '钱包余额', { label: undefined }),
  CashOutPage: page<{ isMerchant?: number | boolean; settle_type?: number }>(
    () => import('./withdraw/CashOutPage'),
    'Kovan钱包转出',
    step('Kovan余额 - 提现'),
  ),
  RechargeContactPickPage: page<RechargeContactPickParams>(
    () => import('./wallet/RechargeContactPickPage'),
    '通讯录',
    {
      ...open('Kovan余额 - 提现'),
      unkept: 'callback',
      light: true,
    },
  ),
  PlatformRechargePage: page<PlatformRechargeParams>(
    () => import('./recharge/PlatformRechargePage'),
    'Kovan余额充值',
    step('Kovan余额 - 充值'),
  ),
  SplitBillPage: page(() => import('./wallet/SplitBillPage'), '我的订单', open('Kovan余额 - 充值')),
};
