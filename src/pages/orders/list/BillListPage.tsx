import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { BillList } from './BillList';

export default function BillListPage({ route }: ScreenProps<'BillPure'>) {
  return (
    <SafeView>
      <BillList {...route.params} />
    </SafeView>
  );
}
