import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { BillList } from './BillList';

export default function BillListPage(screen: ScreenProps<'BillPure'>) {
  return (
    <SafeView>
      <BillList {...getParams(screen)} />
    </SafeView>
  );
}
