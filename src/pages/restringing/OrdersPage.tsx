import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { stages } from './bindStates';
import { OrderList } from './OrderList';
import { TabPages } from './TabPages';

const tabs = stages.map(({ label }) => label);

/** The restringing orders, with a tab for each stage. */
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
