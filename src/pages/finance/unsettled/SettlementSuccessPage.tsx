/*
 * Confirms the payout; its button rebuilds the navigation stack through `toFinanceHome`.
 */
import { DonePage } from '@/components/screen/DonePage';
import { toFinanceHome } from './toFinanceHome';

export default function SettlementSuccessPage() {
  return (
    <DonePage title="转出成功" hint="已转出，请至您的微信零钱查看" button="完成" onPress={toFinanceHome} />
  );
}
