import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { Column, Row } from 'kovan-component/layout';
import { Sheet } from 'kovan-component/Sheet';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { observer } from 'mobx-react-lite';
import { useCallback, useRef } from 'react';
import type { GroundCostRow } from '@/stores/orders/detailTypes';
import { durationOf, isPerPerson, memberPriceOf, renderHourBetween, sortedByStart } from './groundCosts';

const styles = createStyle({
  list: { paddingHorizontal: 32, paddingVertical: 12, gap: 32 },
  row: { paddingVertical: 12, gap: 4 },
  line: { columnGap: 16, alignItems: 'baseline' },
  far: { marginLeft: 'auto' },
  struck: { textDecorationLine: 'line-through' },
  sum: { minHeight: 88, borderTopWidth: 2 },
});

const notPayableByCard = 2;

function CostRow({ row, unit }: { row: GroundCostRow; unit: string }) {
  const memberPrice = memberPriceOf(row);
  const isReduced = memberPrice !== undefined;
  return (
    <Column style={styles.row}>
      <Row wrap style={styles.line}>
        <Text size={28} color="black">
          {row.time || renderHourBetween(row)}
        </Text>
        <Text size={28} color="black">
          {row.stadium_ground_code}
        </Text>
        <Text size={28} color="black" style={styles.far}>
          {`${isReduced ? '会员价: ' : ''}${toYuanWithFen(memberPrice ?? row.price)}${unit}`}
        </Text>
      </Row>
      <Row wrap style={styles.line}>
        {Number(row.time_type) === notPayableByCard && (
          <Text size={26} color="brandText">
            场馆会员卡不可支付
          </Text>
        )}
        {isReduced && Number(row.price) > 0 && (
          <Text size={26} color="text2" style={styles.far}>
            (<Text style={styles.struck}>{`原价：${toYuanWithFen(row.price)}${unit}`}</Text>)
          </Text>
        )}
      </Row>
    </Column>
  );
}

/**
 * Sheet with the price of every booked hour and court. Several order pages may be open on top of each other:
 * only the focused one shows the sheet, and closes it when it loses focus.
 */
export const GroundCostDetailSheet = observer(() => {
  const { bill } = rootStore;
  const isOnTop = useIsFocused();
  useFocusEffect(useCallback(() => bill.hideGroundCosts, []));
  // Keeps the rows visible while the sheet slides out.
  const lastRows = useRef<GroundCostRow[]>([]);
  lastRows.current = bill.orderGroundsCostsDetail ?? lastRows.current;
  const rows = lastRows.current;
  const perPerson = isPerPerson(rows);

  const sum = (
    <Row centerV spread bcolor="underline" style={styles.sum}>
      <Text size={28} color="text2">
        {perPerson ? '人数' : '时长'}
      </Text>
      <Text bold size={32} color="black">
        {perPerson ? `${rows[0].limit_count ?? 0}人` : durationOf(rows)}
      </Text>
    </Row>
  );
  return (
    <Sheet
      visible={isOnTop && bill.isShowDetail}
      title="场地费用明细"
      footer={sum}
      onClose={bill.hideGroundCosts}
    >
      <Row tabIndex={0} style={styles.list}>
        <Text size={28} color="text2" style={styles.mt12}>
          单价
        </Text>
        <Column flex>
          {sortedByStart(rows).map((row, index) => (
            <CostRow key={index} row={row} unit={perPerson ? '元/人' : '元'} />
          ))}
        </Column>
      </Row>
    </Sheet>
  );
});
