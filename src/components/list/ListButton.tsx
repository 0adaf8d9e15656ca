import { useRoute } from '@react-navigation/native';
import { IconButton } from 'kovan-component/IconButton';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';

/** Returns the parameters for the list that a `ListButton` opens, given those of the page with the button. */
export type ListParamsBuilder = (pageParams: { title?: string }) => object;

/** Header button that opens the page's history, such as its totals for earlier days or months. */
export default function ListButton({ to, paramsOf }: { to: RouteName; paramsOf?: ListParamsBuilder }) {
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
