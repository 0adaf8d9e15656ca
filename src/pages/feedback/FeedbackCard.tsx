import { Card, type CardProps, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';

/** A white card of the feedback screens. */
export const FeedbackCard = ({ style, ...props }: CardProps) => (
  <Card zeroMargin color="white" {...props} style={[styles.plr32, styles.ptb28, style]} />
);

/** Heading of a card: who wrote it or what it is about, and when. */
export const Heading = ({ title, time }: { title?: string; time?: string }) => (
  <Row centerV>
    <Text bold size={32} color="black" numberOfLines={2} style={[styles.flex, styles.mr16]}>
      {title}
    </Text>
    <Text size={28} color="text2">
      {time}
    </Text>
  </Row>
);
