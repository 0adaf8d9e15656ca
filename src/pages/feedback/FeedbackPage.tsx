import { Pager } from 'kovan-component/tabs/Pager';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import type { ScreenProps } from '@/components/web/WebScreen';
import { FeedbackForm } from './FeedbackForm';
import { pages } from './pages';
import { WorkOrderList } from './WorkOrderList';

/** Writing to the platform, and what was written before. */
export default observer(({ navigation }: ScreenProps) => {
  const { route_name, setRouteName, setListRef } = rootStore.feedback;
  return (
    <Pager
      index={pages.findIndex(({ route }) => route === route_name)}
      onIndex={(index) => setRouteName(pages[index].route)}
      onMove={() => {}}
      style={{ backgroundColor: '#1e1e1e' }}
    >
      <FeedbackForm />
      <WorkOrderList kind="feedback" navigation={navigation} getRef={setListRef} />
    </Pager>
  );
});
