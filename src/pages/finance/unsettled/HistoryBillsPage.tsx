import { CustomItem } from 'kovan-component/item';
import { Row } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { timeIn } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { RowAmount } from '@/components/list/TwoLineRow';
import type { SettlementRecordRow } from '@/stores/finance/types';
import { settlementService } from '@/stores/orders/settlementService';

const yearOf = (record?: SettlementRecordRow) => timeIn('YYYY年', record?.created_time);

/** The settlements of this month. */
export default observer(function HistoryBillsPage() {
  const stadium_id = currentScope().venue;
  const load = async (page: number) => ({
    data: (await settlementService.getSettlementList({ page, stadium_id })).data?.data ?? [],
  });
  return (
    <SafeView>
      <RefreshView<SettlementRecordRow>
        flex
        question={stadium_id}
        perpage={6}
        api={load}
        empty="暂无历史记录"
        renderItem={({ item, index, scrollRef: rows }) => (
          <>
            {yearOf(item) && yearOf(item) !== yearOf(rows.list[index - 1]) && (
              <Row centerV height={72} style={styles.plr32}>
                <Text size={28} color="white">
                  {yearOf(item)}
                </Text>
              </Row>
            )}
            <CustomItem
              color="white"
              borderRadius={16}
              styleWrap={[styles.mlr16, styles.mb16]}
              showNext={false}
              label={`结算日期 ${timeIn('MM.DD', item.created_time)}`}
              value={<RowAmount fen={Number(item.earning)} />}
            />
          </>
        )}
      />
    </SafeView>
  );
});
