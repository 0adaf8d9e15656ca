import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { stages } from './bindStates';
import { OrderList } from './OrderList';

/** The restringing orders of all stages in one list. */
export default ({ navigation }: ScreenProps) => (
  <SafeView>
    <OrderList isShown stage={stages[0]!.code} navigation={navigation} />
  </SafeView>
);
