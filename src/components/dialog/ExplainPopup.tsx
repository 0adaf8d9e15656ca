import { BaseModal } from 'kovan-component/eventModal';
import { Sheet } from 'kovan-component/Sheet';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { Pressable } from 'react-native';

/** A term with its meaning, or a note. */
export type Line = [term: string, meaning: string] | string;

const ExplainLine = ({ line }: { line: Line }) =>
  typeof line === 'string' ? (
    <Text size={28} lineHeight={42} color="brandText" style={styles.mt28}>
      {line}
    </Text>
  ) : (
    <Text size={30} lineHeight={46} color="text2" style={styles.mt28}>
      <Text bold color="black">
        {line[0]}
      </Text>
      {line[1]}
    </Text>
  );

/**
 * Creates a sheet that explains what a number on the page means. The page renders the sheet once, and any
 * code can then open it: `TodayPlayExplain.open()`. A tap anywhere closes it. If `lines` is a function, it
 * receives the arguments of `open`.
 */
export const explainPopup = (name: string, lines: Line[] | ((...given: any[]) => Line[]), title = '说明') =>
  class ExplainPopup extends BaseModal<object> {
    static eventName = name;

    render(): ReactNode {
      const close = () => this.onClose();
      const shown = typeof lines === 'function' ? lines(...this.state.data) : lines;
      return (
        <Sheet visible={this.state.visible} title={title} onClose={close}>
          <Pressable accessible={false} tabIndex={-1} style={styles.plr32} onPress={close}>
            {shown.map((line, index) => (
              <ExplainLine key={index} line={line} />
            ))}
          </Pressable>
        </Sheet>
      );
    }
  };
