import { Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { pages } from './pages';

/** Stands in the header in place of a title. */
export default observer(() => {
  const { route_name, setRouteName } = rootStore.feedback;
  return (
    <Row centerV accessibilityRole="tablist">
      {pages.map(({ route, title }) => {
        const isShown = route === route_name;
        return (
          <Row
            key={route}
            height={80}
            centerV
            accessibilityRole="tab"
            aria-selected={isShown}
            style={styles.plr16}
            onPress={() => setRouteName(route)}
          >
            <Text size={isShown ? 36 : 28} bold={isShown} color="white">
              {title}
            </Text>
          </Row>
        );
      })}
    </Row>
  );
});
