import { Box, type ButtonProps, Container } from 'kovan-component/Box';
import { usePalette } from 'kovan-component/palette';
import { isText, Text, type TextProps } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import type { ReactNode } from 'react';

/**
 * Props such as `title` take either text, which gets the row's style, or an element, which is shown
 * unchanged.
 */
interface TwoLineRowProps extends Pick<ButtonProps, 'onPress' | 'testID'> {
  /** Shown to the left of both lines. */
  picture?: ReactNode;
  title: ReactNode;
  /** Second line, below the title. */
  detail?: ReactNode;
  /** Shown on the right: usually a `RowAmount`. */
  value?: ReactNode;
  /** Shown above `value`, or below it with `valueFirst`. */
  note?: ReactNode;
  noteColor?: Color;
  valueFirst?: boolean;
  /** Shows an arrow, for lists in which only some rows open a screen. */
  arrow?: boolean;
}

const styles = createStyle({
  row: { minHeight: 134, paddingHorizontal: 32, paddingVertical: 16, columnGap: 16 },
  side: { rowGap: 8 },
  right: { maxWidth: '50%' },
});

const Slot = ({ children, ...text }: TextProps) =>
  isText(children) ? <Text {...text}>{children}</Text> : children;

interface RowAmountProps {
  fen?: number | string | null;
  /** Replaces `fen`, and is shown unformatted. */
  yuan?: string | number;
  label?: string;
  color?: Color;
}

/** An amount such as "售价：100.00元", with the number in large type. */
export function RowAmount({ fen, yuan, label, color }: RowAmountProps) {
  const palette = usePalette();
  return (
    <Text size={26} lineHeight={44} color={palette.text2}>
      {label}
      <Text size={36} color={color ?? palette.text} family="DINCondensed-Bold">
        {yuan ?? toYuanWithFen(fen)}
      </Text>
      元
    </Text>
  );
}

/**
 * Row for a list of orders or payments. The left side says what was bought and when, and the right side shows
 * the amount and payment details.
 */
export function TwoLineRow(props: TwoLineRowProps) {
  const { picture, title, detail, value, note, noteColor, valueFirst, arrow, ...press } = props;
  const palette = usePalette();
  const smallText = { size: 26, lineHeight: 44, color: palette.text2 };
  const remark = (
    <Slot right {...smallText} color={noteColor ?? palette.text2}>
      {note}
    </Slot>
  );
  return (
    <Container {...press}>
      <Box row centerV style={styles.row}>
        {picture}
        <Box flex style={styles.side}>
          <Slot size={28} lineHeight={44} color={palette.text} numberOfLines={2}>
            {title}
          </Slot>
          <Slot {...smallText}>{detail}</Slot>
        </Box>
        <Box right style={[styles.side, styles.right]}>
          {!valueFirst && remark}
          <Slot right size={28} lineHeight={44} color={palette.text}>
            {value}
          </Slot>
          {valueFirst && remark}
        </Box>
        {arrow && <Icons name="next" size={28} color={palette.text2} />}
      </Box>
      <Box height={2} color={palette.line} style={styles.ml32} />
    </Container>
  );
}
