import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { BillList, type BillListParams } from './BillList';

export default function BillListPage({ route }: ScreenProps<BillListParams>) {
  return (
    <SafeView>
      <BillList {...route.params} />
    </SafeView>
  );
}
