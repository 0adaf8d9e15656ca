import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { stages } from './bindStates';
import { OrderList } from './OrderList';
import { TabPages } from './TabPages';

const tabs = stages.map(({ label }) => label);

/** The rackets to be restrung, by how far they are. */
export default function OrdersPage({ navigation }: ScreenProps) {
  return (
    <SafeView>
      <TabPages tabs={tabs}>
        {(index, isShown) => (
          <OrderList stage={stages[index]!.code} isShown={isShown} navigation={navigation} />
        )}
      </TabPages>
    </SafeView>
  );
}
