import { Box, type ButtonProps, Container } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { isText, Text, type TextProps } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import type { ReactNode } from 'react';

/** Each place takes a text, or an element that stands as it is. */
interface TwoLineRowProps extends Pick<ButtonProps, 'onPress' | 'testID'> {
  /** Before both lines. */
  picture?: ReactNode;
  title: ReactNode;
  /** Under the title. */
  detail?: ReactNode;
  /** At the right: a `RowAmount`. */
  value?: ReactNode;
  /** Over the value, or under it with `valueFirst`. */
  note?: ReactNode;
  noteColor?: Color;
  valueFirst?: boolean;
  /** Marks a row that leads on, among rows that may not. */
  arrow?: boolean;
}

const styles = createStyle({
  row: { minHeight: 134, paddingHorizontal: 32, paddingVertical: 16, columnGap: 16 },
  side: { rowGap: 8 },
  right: { maxWidth: '50%' },
});

const Place = ({ children, ...text }: TextProps) =>
  isText(children) ? <Text {...text}>{children}</Text> : children;

interface RowAmountProps {
  fen?: number | string | null;
  /** In place of the fen: stands as it is. */
  yuan?: string | number;
  label?: string;
  color?: Color;
}

/** "售价：100.00元", with the figure large. */
export function RowAmount({ fen, yuan, label, color }: RowAmountProps) {
  const ink = useInk();
  return (
    <Text size={26} lineHeight={44} color={ink.text2}>
      {label}
      <Text size={36} color={color ?? ink.text} family="DINCondensed-Bold">
        {yuan ?? toYuanWithFen(fen)}
      </Text>
      元
    </Text>
  );
}

/** The row of the lists of orders and money: what and when at the left, how much and how at the right. */
export function TwoLineRow(props: TwoLineRowProps) {
  const { picture, title, detail, value, note, noteColor, valueFirst, arrow, ...press } = props;
  const ink = useInk();
  const small = { size: 26, lineHeight: 44, color: ink.text2 };
  const remark = (
    <Place right {...small} color={noteColor ?? ink.text2}>
      {note}
    </Place>
  );
  return (
    <Container {...press}>
      <Box row centerV style={styles.row}>
        {picture}
        <Box flex style={styles.side}>
          <Place size={28} lineHeight={44} color={ink.text} numberOfLines={2}>
            {title}
          </Place>
          <Place {...small}>{detail}</Place>
        </Box>
        <Box right style={[styles.side, styles.right]}>
          {!valueFirst && remark}
          <Place right size={28} lineHeight={44} color={ink.text}>
            {value}
          </Place>
          {valueFirst && remark}
        </Box>
        {arrow && <Icons name="next" size={28} color={ink.text2} />}
      </Box>
      <Box height={2} color={ink.line} style={styles.ml32} />
    </Container>
  );
}
