import { Button } from 'kovan-component/button';
import { Text } from 'kovan-component/text';
import type { RouteMap } from 'kovan-state/routes';
import { styles } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { createNavigationBlack } from '@/components/header';
import { HandBooking } from '@/pages/home/next';
import { explainEvent } from './events';

const explain = (
  <Button padding={16} style={styles.mr16} onPress={() => eventBus.emit(explainEvent)}>
    <Text size={28} color="white">
      说明
    </Text>
  </Button>
);

export const handBookingRoutes: RouteMap = {
  HandBooking: {
    screen: HandBooking,
    navigationOptions: createNavigationBlack({ title: '手动添加订场', right: explain }),
    label: '首页 - 手动下单',
    guard: true,
    key: 'stadium-addbill',
  },
};
