import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';

/**
 * Splits a message from the servers into lines. In messages about opening or closing courts and switching
 * lights, each line break is a literal backslash followed by an "n".
 */
export const splitPrompt = (text?: string) => String(text ?? '').split('\\n');

/** Shows a message from the servers line by line, with the first and most important line in red. */
export const PromptLines = ({ children }: { children?: string }) => (
  <Column full>
    {splitPrompt(children).map((line, index) => (
      <Text key={index} size={30} lineHeight={46} color={index ? 'black' : 'danger'}>
        {line}
      </Text>
    ))}
  </Column>
);
