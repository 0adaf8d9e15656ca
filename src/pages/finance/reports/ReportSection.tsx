import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { useState } from 'react';
import { isSet, type RowPath, withAmount } from '@/stores/finance/profitTrial';
import type { ReportRow } from '@/stores/finance/reportService';
import { amountWithoutUnit, RowArrow, TopRow } from '../statement/lineRows';
import { askAmount } from './askAmount';
import { ActionLabel } from './parts';

const styles = createStyle({
  row: { minHeight: 96, paddingVertical: 12, gap: 12 },
  name: { flexShrink: 1 },
  amount: { marginLeft: 'auto' },
  subRows: { paddingLeft: 24, borderRadius: 12 },
});

function signOf(row: ReportRow, { is_add } = row) {
  if (!(Number(amountWithoutUnit(row)) > 0)) return '';
  return isSet(is_add) ? '+' : '-';
}

/**
 * Recalculates the report with another amount, as a trial: nothing is sent, and the next load discards it.
 */
async function tryAmount({ click }: ReportRow, rowPath: RowPath) {
  const { report } = rootStore.financy;
  const { data } = report;
  const { item_name, tip, unit, total_money } = click?.param ?? {};
  const fen = await askAmount({
    name: item_name,
    tip: tip || '请输入金额',
    unit: unit || '元',
    note: '仅供试算，不会保存',
    start: toYuanWithFen(total_money),
    hidesStart: !Number(total_money),
  });
  if (fen !== undefined && data && data === report.data) report.replace(withAmount(data, rowPath, fen));
}

function actionOf(row: ReportRow, rowPath: RowPath, toggle?: () => void) {
  const { key, param } = row.click ?? {};
  if (key === 'edit') return () => void tryAmount(row, rowPath);
  if (toggle || !param || !Object.keys(param).length) return toggle;
  return rootStore.billCustom.toListForFinance({
    params: param,
    label: row.desc,
    name: row.name,
    settle: true,
  });
}

interface LineProps {
  row: ReportRow;
  amount: string;
  bold?: boolean;
  arrow?: boolean;
  /** Whether the row is expanded. `undefined` for a row that can't expand. */
  isOpen?: boolean;
  onPress?: () => unknown;
}

const Line = ({ row, amount, bold, arrow, isOpen, onPress }: LineProps) => (
  <Row centerV style={styles.row} onPress={onPress} aria-expanded={isOpen}>
    <Text size={28} color="black" bold={bold} style={styles.name}>
      {row.name}
    </Text>
    {onPress && row.click?.key === 'edit' && <ActionLabel text="修改" />}
    <Text size={28} color="black" bold={bold} style={styles.amount}>
      {amount}
    </Text>
    <RowArrow isVisible={arrow} isOpen={isOpen} />
  </Row>
);

function RowWithSubRows({
  row,
  sectionIndex,
  rowIndex,
}: {
  row: ReportRow;
  sectionIndex: number;
  rowIndex: number;
}) {
  const [isOpen, setOpen] = useState(false);
  const subRows = row.items ?? [];
  const isHeading = subRows.length > 0 && isSet(row.is_expand);
  const isExpandable = subRows.length > 0 && row.click?.key !== 'edit';
  const arrow = row.click?.key === 'bill';
  const amount = `${signOf(row)}${amountWithoutUnit(row)}元`;
  return (
    <>
      {isHeading ? (
        <Line bold row={row} amount={amount} />
      ) : (
        <Line
          row={row}
          amount={amount}
          arrow={arrow}
          isOpen={isExpandable ? isOpen : undefined}
          onPress={actionOf(row, [sectionIndex, rowIndex], isExpandable ? () => setOpen(!isOpen) : undefined)}
        />
      )}
      {(isHeading || isOpen) && (
        <Column color="bg" style={styles.subRows}>
          {subRows.map((sub, index) => (
            <Column key={index} bcolor="underline" style={index > 0 && styles.bwt2}>
              <Line
                row={sub}
                amount={signOf(sub, row) + (sub.value ?? '')}
                arrow={arrow}
                onPress={actionOf(sub, [sectionIndex, rowIndex, index])}
              />
            </Column>
          ))}
        </Column>
      )}
    </>
  );
}

export const ReportSection = ({ section, sectionIndex }: { section: ReportRow; sectionIndex: number }) => (
  <Column bcolor="underline" style={[styles.ptb16, sectionIndex > 0 && styles.bwt2]}>
    {amountWithoutUnit(section) ? (
      <TopRow line={{ name: section.name, value: amountWithoutUnit(section) }} color="black" />
    ) : (
      <Text bold size={32} lineHeight={88} color="black">
        {section.name}
      </Text>
    )}
    {section.items?.map((row, rowIndex) => (
      <RowWithSubRows
        key={`${rowIndex} ${row.name}`}
        row={row}
        rowIndex={rowIndex}
        sectionIndex={sectionIndex}
      />
    ))}
  </Column>
);
