import { Positioned } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';

const styles = createStyle({
  badge: { top: 8, left: 300, paddingHorizontal: 24, paddingVertical: 4, borderRadius: 20 },
});

/**
 * Shows which server environment is in use unless it is production, so that no one mistakes test data for
 * real money.
 */
export const EnvBadge = observer(() => {
  const { env, user } = rootStore;
  if (env.is_prod) return null;
  const open = () => {
    if (!user.isLogin()) env.switchVisible = true;
  };
  return (
    <Positioned color="badge" style={styles.badge} onPress={open}>
      <Text size={22} color="white">
        {env.current}环境
      </Text>
    </Positioned>
  );
});
