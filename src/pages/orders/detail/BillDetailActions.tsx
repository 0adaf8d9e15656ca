import { ActionButton, type ActionButtonProps } from 'kovan-component/ActionButton';
import { Card, Row } from 'kovan-component/layout';
import { createStyle } from 'kovan-style/style';
import type { BillDetailSection } from '@/stores/orders/detailTypes';
import { type ButtonClick, buttonRowsOf, nextStepOf } from './sections';

export type ActionKey = Exclude<ButtonClick['key'], 'scan' | 'share'> | 'early';

const styles = createStyle({
  card: { paddingHorizontal: 28, paddingVertical: 24, gap: 20 },
  row: { gap: 20 },
});

const outlined: ActionButtonProps = { kind: 'outline', textColor: 'brandText' };

const looks: Record<ButtonClick['key'], ActionButtonProps> = {
  cancel: outlined,
  offline: outlined,
  start: outlined,
  close: outlined,
  talk: { kind: 'outline' },
  // The players' app can do these, the venue's can't.
  scan: { disabled: true },
  share: { disabled: true },
};

interface BillDetailActionsProps {
  data: BillDetailSection['items'];
  /** With the order that the button names, or 0. */
  onAction: (key: ActionKey, id: number) => unknown;
}

/** The buttons that the server offers for an order. */
export function BillDetailActions({ data, onAction }: BillDetailActionsProps) {
  const rows = buttonRowsOf(data);
  if (!rows.length) return null;
  const next = nextStepOf(rows);
  return (
    <Card color="white" style={styles.card}>
      {rows.map((row, line) => (
        <Row key={line} right wrap style={styles.row}>
          {row.map(({ key, title, disable, param }, index) => (
            <ActionButton
              key={index}
              width={206}
              height={88}
              size={Math.min(32, Math.floor(180 / (title?.length || 1)))}
              disabled={Boolean(disable)}
              {...(key === next ? {} : looks[key])}
              onPress={() => onAction(key as ActionKey, Number(param?.id) || 0)}
              onDisabledPress={key === 'start' ? () => onAction('early', Number(param?.id) || 0) : undefined}
            >
              {title}
            </ActionButton>
          ))}
        </Row>
      ))}
    </Card>
  );
}
