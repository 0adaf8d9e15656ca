import { Card } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Amount } from '@/components/Amount';
import { type Entry, openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';

const month: Entry = { to: 'CurrentMonthIncomeNew' };

/** Shows how much the platform's AI has saved and earned for the venue this month. */
export const MonthIncome = observer(() => (
  <Card row centerV height={96} color="surfaceDark" style={styles.plr24} onPress={() => openEntry(month)}>
    <Text size={28} color="text2Dark" style={styles.flex}>
      本月AI精准降本增收
    </Text>
    <Amount
      fen={rootStore.home.getFigure('currentMonthAIIncome')}
      size={48}
      color="white"
      room={12}
      style={styles.mr12}
    />
    <Arrow />
  </Card>
));
