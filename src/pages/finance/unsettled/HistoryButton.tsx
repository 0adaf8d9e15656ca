import { enter } from '@/components/entry';
import { HeaderAction } from '@/components/screen/HeaderBar';

export default function HistoryButton() {
  return <HeaderAction onPress={() => enter({ to: 'SettlementHistoryBill' })}>历史账单</HeaderAction>;
}
