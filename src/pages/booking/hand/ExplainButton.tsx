import { Button } from 'kovan-component/button';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { explainEvent } from './events';

export default () => (
  <Button padding={16} style={styles.mr16} onPress={() => eventBus.emit(explainEvent)}>
    <Text size={28} color="white">
      说明
    </Text>
  </Button>
);
