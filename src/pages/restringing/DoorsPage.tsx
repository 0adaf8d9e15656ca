import { SafeView } from 'kovan-component/SafeView';
import { LoadingOrError } from 'kovan-component/states';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { useOnEvent } from '@/components/screen/useReloadOn';
import { bindEvents, wireBindService } from '@/stores/restringing/wireBindService';
import { DoorList } from './DoorList';
import { TabPages } from './TabPages';

/** Tabs by the state of a door. `type` is the servers' code for it. */
const tabs = [
  { label: '全部', type: -1, count: 'all_count' },
  { label: '未使用', type: 0, count: 'unused_count' },
  { label: '已使用', type: 1, count: 'inused_count' },
] as const;

const count = () =>
  wireBindService.getEquipmentSaleCounterList({ stadium_id: currentScope().venue, page_size: 1 });

/** The cabinet in which players leave their rackets. */
export default function DoorsPage() {
  const { data, failure, reload } = useRequest(count, [], { quiet: true });
  useOnEvent(bindEvents.orders, reload);
  return (
    <SafeView>
      {data !== undefined ? (
        <TabPages tabs={tabs.map((tab) => `${tab.label}(${data?.[tab.count] ?? 0})`)}>
          {(index, isShown) => <DoorList type={tabs[index]!.type} isShown={isShown} />}
        </TabPages>
      ) : (
        <LoadingOrError failure={failure} onRetry={reload} />
      )}
    </SafeView>
  );
}
