import { Box, Container } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { Card } from 'kovan-component/layout';
import { readableColor, usePalette } from 'kovan-component/palette';
import type { PressProps } from 'kovan-component/press';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { Price } from '@/components/Amount';
import { avatarOf } from '@/components/people/personText';

const styles = createStyle({
  body: { paddingHorizontal: 32 },
  head: { minHeight: 104, gap: 16, borderBottomWidth: 2 },
  what: { minHeight: 80, paddingTop: 16, paddingBottom: 8, gap: 24 },
  buttons: { gap: 12, paddingHorizontal: 32, paddingTop: 8, paddingBottom: 16 },
});

interface RacketCardProps extends Pick<PressProps, 'navigation' | 'to' | 'params'> {
  order: { username: string; user_avatar?: string; status_desc?: string; status_color?: string };
  /** The racket string and its tension. */
  racketString: string;
  fen?: number;
  lines: string[];
  buttons: ReactNode;
}

const StateText = ({ text, color }: { text?: string; color?: string }) => (
  <Text size={28} bold={500} color={readableColor(color || 'text2', usePalette())}>
    {text}
  </Text>
);

/** Card of a restringing order: the player, the racket string, and buttons for the next steps. */
export const RacketCard = ({ order, racketString, fen, lines, buttons, ...press }: RacketCardProps) => (
  <Card color="white">
    <Container style={styles.body} {...press}>
      <Box row centerV bbcolor="underline" style={styles.head}>
        <Avatar source={{ uri: avatarOf({ avatar: order.user_avatar }) }} size={64} />
        <Text bold size={32} color="black" numberOfLines={1} style={styles.flex}>
          {order.username}
        </Text>
        <StateText text={order.status_desc} color={order.status_color} />
        {press.to && <Icons name="arrow_right" size={28} color="hint" />}
      </Box>
      <Box row spread style={styles.what}>
        <Text bold={500} size={32} lineHeight={46} color="black" style={styles.flex}>
          {racketString}
        </Text>
        <Price fen={Math.trunc(Number(fen) || 0)} color="brandText" />
      </Box>
      {lines.map((line) => (
        <Text key={line} size={28} lineHeight={44} color="text2">
          {line}
        </Text>
      ))}
    </Container>
    <Box row right wrap style={styles.buttons}>
      {buttons}
    </Box>
  </Card>
);
