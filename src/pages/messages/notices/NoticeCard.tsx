import { Card, type CardProps, Row } from 'kovan-component/layout';
import { Text, type TextProps } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { colors } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import type { NoticeRecord } from '@/stores/messages/noticeService';
import { type Extra, textOf } from '../texts';

export interface NoticeProps {
  message: NoticeRecord;
  extra: Extra;
}

const styles = createStyle({
  head: { minHeight: 80, gap: 16, borderBottomWidth: 1, borderColor: colors.underline },
});

interface NoticeCardProps extends CardProps {
  /** Shown at the top of the card, above a divider. */
  head?: ReactNode;
}

export const NoticeCard = ({ head, children, style, ...props }: NoticeCardProps) => (
  <Card color="white" {...props} style={[styles.plr32, styles.mb8, style]}>
    {head ? (
      <Row centerV spread style={styles.head}>
        {head}
      </Row>
    ) : null}
    {children}
  </Card>
);

export const NoticeText = (props: TextProps) => <Text size={28} color="black" {...props} />;

/** The notice's content, as plain text. Don't render it as HTML, because players write some of it. */
export const Content = ({ message, ...props }: TextProps & { message: NoticeRecord }) => (
  <Text size={28} lineHeight={42} color="text2" {...props}>
    {textOf(message.content)}
  </Text>
);

interface LabelledTextProps extends TextProps {
  label: string;
  labelWidth?: number;
}

export const LabelledText = ({ label, labelWidth = 128, ...props }: LabelledTextProps) => (
  <Row style={styles.ptb4}>
    <Row width={labelWidth}>
      <Text size={28} lineHeight={42} color="text2">
        {label}
      </Text>
    </Row>
    <Text size={24} lineHeight={42} color="black" style={styles.flex} {...props} />
  </Row>
);

export const Arrow = () => <Icons name="arrow_right" size={28} color="hint" />;

/** A link to the details. Without `onPress`, it only shows that the whole card can be tapped. */
export const More = ({ onPress }: { onPress?: () => unknown }) => (
  <Row centerV spread height={onPress ? 88 : 80} onPress={onPress}>
    <Text size={24} color="brandText">
      查看详情
    </Text>
    <Arrow />
  </Row>
);
