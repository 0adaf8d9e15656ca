import { Card } from 'kovan-component/layout';
import { Empty, Failed } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { isoDate } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { useLayoutEffect } from 'react';
import { CardPage } from '@/components/form/FormPage';
import { useOrderChanges } from '@/components/screen/useReloadOn';
import { type GetTapHandler, ordersQueryOf } from '../statement/lineOrders';
import { lineStyles } from '../statement/lineStyles';
import { SubLine, useExpandedLines } from '../statement/StatementLines';
import { TotalCard } from '../statement/TotalCard';

const getTapHandler: GetTapHandler = (line, level) => {
  const params = ordersQueryOf(line);
  const opens = level === 'row' ? line.click : level === 'inner' && params;
  return opens ? rootStore.billCustom.toList({ params, label: line.desc, settle: true }) : undefined;
};

/** Breakdown of the income for the days chosen on the finance home screen. */
export default observer(function AccumulateIncomePage() {
  const { list, isLoaded, failure, pure_earning, date_from, date_end, fetchInfo } = rootStore.monthSettlement;
  const { venue } = currentScope();
  const expandedLines = useExpandedLines();
  // Start loading before the first paint, because the store may still hold the income of other days.
  useLayoutEffect(() => {
    if (venue) fetchInfo();
  }, [venue, fetchInfo]);
  useOrderChanges(fetchInfo);

  if (failure)
    return (
      <CardPage>
        <Failed failure={failure} onRetry={fetchInfo} />
      </CardPage>
    );
  return (
    <CardPage>
      <TotalCard fen={isLoaded ? Math.max(0, pure_earning) : undefined}>
        <Text size={28} lineHeight={40} color="text2">
          {date_from || date_end ? `${isoDate(date_from)} - ${isoDate(date_end)}` : ' '}
        </Text>
      </TotalCard>
      {list.data.length ? (
        <Card color="white" style={[styles.plr28, styles.ptb12]}>
          {list.data.map((item, index) => (
            <SubLine
              key={index}
              line={{ ...item, is_expand: item.expand || item.is_expand }}
              style={lineStyles.income}
              expandedLines={expandedLines}
              getTapHandler={getTapHandler}
            />
          ))}
        </Card>
      ) : (
        isLoaded && <Empty text="暂无收入" />
      )}
    </CardPage>
  );
});
