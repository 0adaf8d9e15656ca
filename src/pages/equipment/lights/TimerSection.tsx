import { Card, Row } from 'kovan-component/layout';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingTop: 16, paddingBottom: 32 },
  head: { minHeight: 88 },
  action: { alignItems: 'flex-end' },
});

interface TimerSectionProps {
  title?: string;
  hint?: string;
  /** Button to the right of the title. */
  action?: { text: string; onPress: () => unknown };
  /** Explanation whose first words are bold. */
  note?: [bold: string, text: string];
  children: ReactNode;
}

/** White card for the timers of a light, or for the fields of a single timer. */
export const TimerSection = ({ title, hint, action, note, children }: TimerSectionProps) => (
  <Card color="white" style={styles.card}>
    {title && (
      <Row spread centerV style={styles.head}>
        <Text bold size={32} color="black">
          {title}
          {hint && (
            <Text size={26} bold={400} color="text2">
              {hint}
            </Text>
          )}
        </Text>
        {action && (
          <TextButton style={styles.action} onPress={action.onPress}>
            {action.text}
          </TextButton>
        )}
      </Row>
    )}
    {note && (
      <Text size={26} lineHeight={40} color="text2">
        <Text bold>{note[0]}</Text>
        {note[1]}
      </Text>
    )}
    {children}
  </Card>
);
