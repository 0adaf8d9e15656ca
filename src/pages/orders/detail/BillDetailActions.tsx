import { ActionButton, type ActionButtonProps } from 'kovan-component/ActionButton';
import { Card, Row } from 'kovan-component/layout';
import { createStyle } from 'kovan-style/style';
import type { BillDetailSection } from '@/stores/orders/detailTypes';
import { type ButtonClick, buttonRowsOf, highlightedActionOf } from './sections';

export type ActionKey = Exclude<ButtonClick['key'], 'scan' | 'share'> | 'early';

const styles = createStyle({
  card: { paddingHorizontal: 28, paddingVertical: 24, gap: 20 },
  row: { gap: 20 },
});

const outlined: ActionButtonProps = { kind: 'outline', textColor: 'brandText' };

const buttonProps: Record<ButtonClick['key'], ActionButtonProps> = {
  cancel: outlined,
  offline: outlined,
  start: outlined,
  close: outlined,
  talk: { kind: 'outline' },
  // Always disabled: only the players' app can scan and share.
  scan: { disabled: true },
  share: { disabled: true },
};

interface BillDetailActionsProps {
  data: BillDetailSection['items'];
  /** `id` is the id of the order that the button is for, or 0 if the server sent none. */
  onAction: (key: ActionKey, id: number) => unknown;
}

/** The buttons that the server offers for an order. */
export function BillDetailActions({ data, onAction }: BillDetailActionsProps) {
  const rows = buttonRowsOf(data);
  if (!rows.length) return null;
  const next = highlightedActionOf(rows);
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
              {...(key === next ? {} : buttonProps[key])}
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
