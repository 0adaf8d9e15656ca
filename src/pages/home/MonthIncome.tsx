import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { Amount } from '@/components/Amount';
import { enter } from '@/components/entry';

/** What the venue earned this month thanks to the platform. */
export const MonthIncome = observer(() => (
  <Card
    row
    center
    height={96}
    borderRadius={16}
    color="rgba(255, 255, 255, 0.2)"
    onPress={() => enter({ to: 'CurrentMonthIncomeNew' })}
  >
    <Text size={24} color="white80">
      {'本月AI精准降本增收  '}
    </Text>
    <Amount
      fen={rootStore.home.currentMonthAIIncome}
      size={40}
      fenSize={40}
      color="white"
      room={12}
      unitSize={24}
      unitColor="white80"
    />
  </Card>
));
