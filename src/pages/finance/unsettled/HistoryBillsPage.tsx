/*
 * Lists a venue's settlements page by page, each with its date and amount. `RefreshView` asks
 * `load` for the pages and hands each row the list loaded so far. A row compares its year with
 * that of the row before it and puts a heading above itself if they differ, so no separate
 * grouping is needed.
 */
import { CustomItem } from 'kovan-component/item';
import { Row } from 'kovan-component/layout';
import { RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { currentScope } from 'kovan-state/scope';
import { styles } from 'kovan-style/style';
import { formatTime } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { RowAmount } from '@/components/list/TwoLineRow';
import type { SettlementRecordRow } from '@/stores/finance/types';
import { settlementService } from '@/stores/orders/settlementService';

/**
 * Accepts `undefined` because the first row looks up `list[-1]`. A 2020 row that follows a 2021
 * row gets a heading, but the next 2020 row doesn't. This needs rows sorted by date, or years
 * would repeat.
 */
const yearOf = (record?: SettlementRecordRow) => formatTime('YYYY年', record?.created_time);

/** The venue's past settlements, with a heading for each year. */
export default observer(function HistoryBillsPage() {
  // Serves as both request parameter and `queryKey`, which ties the list to its venue.
  const stadium_id = currentScope().venue;
  // A response without a list counts as an empty page. A failed request still rejects.
  const load = async (page: number) => ({
    data: (await settlementService.getSettlementList({ page, stadium_id })).data?.data ?? [],
  });
  return (
    <SafeView>
      <RefreshView<SettlementRecordRow>
        flex
        queryKey={stadium_id}
        perpage={6}
        api={load}
        empty="暂无历史记录"
        renderItem={({ item, index, scrollRef: listView }) => (
          <>
            {yearOf(item) && yearOf(item) !== yearOf(listView.list[index - 1]) && (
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
              label={`结算日期 ${formatTime('MM.DD', item.created_time)}`}
              value={<RowAmount fen={Number(item.earning)} />}
            />
          </>
        )}
      />
    </SafeView>
  );
});
