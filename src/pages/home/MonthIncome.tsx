import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Amount } from '@/components/Amount';
import { type Entry, enter } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';

const month: Entry = { to: 'CurrentMonthIncomeNew' };

/** What the venue earned this month thanks to the platform. */
export const MonthIncome = observer(() => (
  <Card row centerV height={96} color="surfaceDark" style={styles.plr24} onPress={() => enter(month)}>
    <Text size={28} color="text2Dark" style={styles.flex}>
      本月AI精准降本增收
    </Text>
    <Amount
      fen={rootStore.home.known('currentMonthAIIncome')}
      size={48}
      color="white"
      room={12}
      style={styles.mr12}
    />
    <Arrow />
  </Card>
));
