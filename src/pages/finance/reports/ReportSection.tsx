import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import { useState } from 'react';
import { isSet, type RowPlace, withAmount } from '@/stores/finance/profitTrial';
import type { ReportRow } from '@/stores/finance/reportService';
import { digitsOf, Head, RowArrow } from '../statement/lineRows';
import { askAmount } from './askAmount';
import { Mark } from './parts';

const styles = createStyle({
  row: { minHeight: 96, paddingVertical: 12, gap: 12 },
  name: { flexShrink: 1 },
  amount: { marginLeft: 'auto' },
  subRows: { paddingLeft: 24, borderRadius: 12 },
});

function signOf(row: ReportRow, { is_add } = row) {
  if (!(Number(digitsOf(row)) > 0)) return '';
  return isSet(is_add) ? '+' : '-';
}

/** Only a trial: nothing is sent, and the next load replaces it. */
async function tryAmount({ click }: ReportRow, place: RowPlace) {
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
  if (fen !== undefined && data && data === report.data) report.replace(withAmount(data, place, fen));
}

function actionOf(row: ReportRow, place: RowPlace, fold?: () => void) {
  const { key, param } = row.click ?? {};
  if (key === 'edit') return () => void tryAmount(row, place);
  if (fold || !param || !Object.keys(param).length) return fold;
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
  /** Given for a row that folds. */
  isOpen?: boolean;
  onPress?: () => unknown;
}

const Line = ({ row, amount, bold, arrow, isOpen, onPress }: LineProps) => (
  <Row centerV style={styles.row} onPress={onPress} aria-expanded={isOpen}>
    <Text size={28} color="black" bold={bold} style={styles.name}>
      {row.name}
    </Text>
    {onPress && row.click?.key === 'edit' && <Mark text="修改" />}
    <Text size={28} color="black" bold={bold} style={styles.amount}>
      {amount}
    </Text>
    <RowArrow shows={arrow} isOpen={isOpen} />
  </Row>
);

function RowWithSubRows({ row, section, at }: { row: ReportRow; section: number; at: number }) {
  const [isOpen, setOpen] = useState(false);
  const subRows = row.items ?? [];
  const isHeading = subRows.length > 0 && isSet(row.is_expand);
  const folds = subRows.length > 0 && row.click?.key !== 'edit';
  const arrow = row.click?.key === 'bill';
  const amount = `${signOf(row)}${digitsOf(row)}元`;
  return (
    <>
      {isHeading ? (
        <Line bold row={row} amount={amount} />
      ) : (
        <Line
          row={row}
          amount={amount}
          arrow={arrow}
          isOpen={folds ? isOpen : undefined}
          onPress={actionOf(row, [section, at], folds ? () => setOpen(!isOpen) : undefined)}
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
                onPress={actionOf(sub, [section, at, index])}
              />
            </Column>
          ))}
        </Column>
      )}
    </>
  );
}

export const ReportSection = ({ section, place }: { section: ReportRow; place: number }) => (
  <Column bcolor="underline" style={[styles.ptb16, place > 0 && styles.bwt2]}>
    {digitsOf(section) ? (
      <Head line={{ name: section.name, value: digitsOf(section) }} color="black" />
    ) : (
      <Text bold size={32} lineHeight={88} color="black">
        {section.name}
      </Text>
    )}
    {section.items?.map((row, at) => (
      <RowWithSubRows key={`${at} ${row.name}`} row={row} at={at} section={place} />
    ))}
  </Column>
);
