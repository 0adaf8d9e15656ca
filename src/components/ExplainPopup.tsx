import { CenterBaseModal } from 'kovan-component/eventModal';
import { Card, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingVertical: 40 },
  title: { marginTop: 24 },
  line: { marginTop: 28 },
});

/** A term with its meaning, or a note. */
type Line = [term: string, meaning: string] | string;

const Explained = ({ line }: { line: Line }) =>
  typeof line === 'string' ? (
    <Text size={24} lineHeight={36} color="brand" style={styles.line}>
      {line}
    </Text>
  ) : (
    <Text size={28} lineHeight={42} color="black" style={styles.line}>
      <Text bold size={28} lineHeight={42} color="black">
        {line[0]}
      </Text>
      {line[1]}
    </Text>
  );

/**
 * A white card that says what a figure counts. The page that owns it draws it once, any code opens it:
 * `TodayPlayExplain.open()`. A tap anywhere closes it.
 */
export const explainPopup = (name: string, lines: Line[], title?: string) =>
  class ExplainPopup extends CenterBaseModal {
    static eventName = name;
    closable = false;

    renderContent(): ReactNode {
      return (
        <Card zeroMargin color="white" width={718} borderRadius={36} style={styles.card}>
          {title && (
            <>
              <Text center bold size={32} color="black">
                {title}
              </Text>
              <SizedBox height={1} color="underline" style={styles.title} />
            </>
          )}
          {lines.map((line, index) => (
            <Explained key={index} line={line} />
          ))}
        </Card>
      );
    }
  };
