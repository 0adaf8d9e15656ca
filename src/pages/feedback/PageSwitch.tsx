import { Tabs } from 'kovan-component/tabs/Tabs';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { pages } from './pages';

/** Tabs for the feedback pages, shown in the header instead of a title. */
export default observer(() => {
  const { route_name, setRouteName } = rootStore.feedback;
  return (
    <Tabs
      tabs={pages.map(({ title }) => title)}
      index={pages.findIndex(({ route }) => route === route_name)}
      onChange={(index) => setRouteName(pages[index].route)}
    />
  );
});
