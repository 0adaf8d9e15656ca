/*
 * Renders a header action that opens the `SettlementHistoryBill` route through `openEntry` when
 * pressed.
 */
import { openEntry } from '@/components/entry';
import { HeaderAction } from '@/components/screen/HeaderBar';

export default function HistoryButton() {
  return <HeaderAction onPress={() => openEntry({ to: 'SettlementHistoryBill' })}>历史账单</HeaderAction>;
}
