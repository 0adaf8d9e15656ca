import { useRoute } from '@react-navigation/native';
import { IconButton } from 'kovan-component/IconButton';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';

/** Makes the list's parameters of those of the page. */
export type ParamsOf = (opened: { title?: string }) => object;

/** In the header of a present figure: leads to the same figure of earlier days or months. */
export default function ListButton({ to, paramsOf }: { to: RouteName; paramsOf?: ParamsOf }) {
  const params = getParams({ route: useRoute() });
  return (
    <IconButton
      name="menu_list"
      color="white"
      accessibilityLabel="历史列表"
      style={styles.mr8}
      onPress={() => rootStore.nav.open(to, paramsOf?.(params))}
    />
  );
}
