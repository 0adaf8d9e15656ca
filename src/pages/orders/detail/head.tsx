import { Column, Row } from 'kovan-component/layout';
import { Status } from 'kovan-component/Status';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { copyNumber } from '@/components/copy';
import type { BillDetailSection } from '@/stores/orders/detailTypes';
import { CopyChip } from './rows/parts';

const styles = createStyle({
  status: { gap: 16, minHeight: 56 },
  half: { minHeight: 44, paddingHorizontal: 16, flexShrink: 1 },
  shrinks: { flexShrink: 1 },
});

const Half = ({ text, fill, color }: { text?: string; fill: string; color: string }) =>
  text ? (
    <Column center color={fill} style={styles.half}>
      <Text size={26} bold={500} color={color}>
        {text}
      </Text>
    </Column>
  ) : null;

export const StatusSection = ({ item: { status, bill } }: { item: BillDetailSection }) => (
  <Row centerV wrap style={styles.status}>
    <Icons name="clock" size={48} color="black" />
    <Text bold size={44} lineHeight={56} color="black" style={[styles.shrinks, styles.mr8]}>
      {status?.name}
    </Text>
    {bill && (
      <Row borderRadius={8} overflow="hidden" style={styles.shrinks}>
        <Half text={bill.name} fill="success" color="white" />
        <Half text={bill.value} fill="successSoft" color="success" />
      </Row>
    )}
  </Row>
);

export function NumberSection({ item: { items, extra } }: { item: BillDetailSection }) {
  const [first, ...others] = items ?? [];
  return (
    <>
      <Row centerV spread>
        <Row centerV spread={!extra} flex>
          <Text size={28} color="text2" style={styles.shrinks}>{`订单编号：${first?.value ?? ''}`}</Text>
          <CopyChip onPress={() => copyNumber(first?.value)} />
        </Row>
        {extra ? (
          <Status kind="next" style={styles.ml8}>
            {extra}
          </Status>
        ) : null}
      </Row>
      {others.map(({ name = '', value = '' }, index) => (
        <Text key={index} size={28} lineHeight={44} color="text2" style={styles.mb12}>
          {name}
          {value}
        </Text>
      ))}
    </>
  );
}
