import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { RowAmount, TwoLineRow } from '@/components/list/TwoLineRow';
import { DrillDownView } from '../turnover/DrillDownScreen';
import { type BillListPreset, PagedBillList } from '../turnover/PagedBillList';

const rowsPerPage = 20;

/** Returns an endless list of numbered sample rows. */
const sampleList = (Row: (row: { item: { id: number } }) => ReactNode): BillListPreset => ({
  query: () => ({}),
  service: async ({ page }) => ({
    data: {
      page_list: Array.from({ length: rowsPerPage }, (_, at) => ({ id: (page - 1) * rowsPerPage + at + 1 })),
    },
  }),
  Row,
  nodataText: '找不到符合结果',
});

const RobotIncomeDemoList = sampleList(({ item }) => (
  <TwoLineRow
    title={`${item.id}号ZUVEK机器人`}
    detail="4号片场 2019.03.27 10:00:00-11:00:00"
    value={<RowAmount yuan="160" />}
  />
));

const EquipmentIncomeDemoList = sampleList(() => (
  <TwoLineRow title="矿泉水" detail="单价：5元 x154" value={<RowAmount yuan="2800" />} />
));

/** Sample of what a court robot and an equipment cabinet may earn. None of it is the venue's own data. */
export default function SamplePage() {
  return (
    <SafeView>
      <Text center size={28} color="brand" style={styles.pt16}>
        以下是「本月累计收益」示例
      </Text>
      <DrillDownView
        dateLine={null}
        fen={468_000}
        tabs={[
          { label: '智能装备柜', yuan: '7520', body: <PagedBillList list={EquipmentIncomeDemoList} /> },
          { label: '片场机器人', yuan: '2955', body: <PagedBillList list={RobotIncomeDemoList} /> },
        ]}
      />
    </SafeView>
  );
}
