import { CardPage, Group } from '@/components/form/FormPage';
import { DaysLine, KindRow, SumBand } from './parts';

const rows = [
  { title: '场馆订单', count: 42, fen: 504_000 },
  { title: '新增订单', count: 12, fen: 96_000 },
  { title: 'Kovan订单', count: 25, fen: 300_000 },
  { title: '取消订单', count: 3, fen: -36_000 },
  { title: '会员充值', count: 4, fen: 200_000 },
  { title: '非球类收益', count: 18, fen: 27_000 },
];

/**
 * A sample of a past statement. It is labelled as a sample, because managers could otherwise mistake the
 * amounts for their own.
 */
export default function SampleBillPage() {
  return (
    <CardPage>
      <DaysLine label="待结算日期" range={{ from: '2020-04-01', to: '2020-04-30' }} />
      <SumBand label="入账金额" fen={rows.reduce((sum, { fen }) => sum + fen, 0)} />
      <Group title="示例账单">
        {rows.map((row) => (
          <KindRow key={row.title} {...row} />
        ))}
      </Group>
    </CardPage>
  );
}
