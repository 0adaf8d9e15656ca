import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';

/** The wallet's orders. The servers keep none, so there is nothing to ask them. */
export default function SplitBillPage() {
  return (
    <SafeView>
      <RefreshView flex api={async () => ({ data: [] })} empty="暂无资料" renderItem={() => null} />
    </SafeView>
  );
}
