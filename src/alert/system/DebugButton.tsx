import { Positioned } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { observer } from 'mobx-react-lite';

const styles = createStyle({ place: { bottom: 220, right: 16 } });

export const DebugButton = observer(() => {
  if (!rootStore.dev.use_debug || !rootStore.user.isLogin()) return null;
  return (
    <Positioned
      center
      width={88}
      height={88}
      borderRadius={44}
      color="black50"
      style={styles.place}
      onPress={() => eventBus.emit('console_log')}
    >
      <Text size={22} color="white">
        日志
      </Text>
    </Positioned>
  );
});
