import { SafeView } from 'kovan-component/SafeView';
import { Empty } from 'kovan-component/states';

export default function PowerFailurePage() {
  return (
    <SafeView>
      <Empty text="暂无停电报备" />
    </SafeView>
  );
}
