import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';

/**
 * The wallet's orders. The list is always empty and sends no request, because the servers keep no such
 * orders.
 */
export default function SplitBillPage() {
  return (
    <SafeView>
      <RefreshView flex api={async () => ({ data: [] })} empty="暂无资料" renderItem={() => null} />
    </SafeView>
  );
}
