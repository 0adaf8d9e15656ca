import { Pager } from 'kovan-component/tabs/Pager';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { colors } from 'kovan-style/colors';
import { observer } from 'mobx-react-lite';
import { FeedbackForm } from './FeedbackForm';
import { pages } from './pages';
import { WorkOrderList } from './WorkOrderList';

/**
 * Two pages: a form for writing to the company that runs the platform, and the list of what was sent before.
 */
export default observer(({ navigation }: ScreenProps) => {
  const { route_name, setRouteName, setListRef } = rootStore.feedback;
  return (
    <Pager
      index={pages.findIndex(({ route }) => route === route_name)}
      onIndexChange={(index) => setRouteName(pages[index].route)}
      style={{ backgroundColor: colors.black }}
    >
      <FeedbackForm />
      <WorkOrderList kind="feedback" navigation={navigation} getRef={setListRef} />
    </Pager>
  );
});
