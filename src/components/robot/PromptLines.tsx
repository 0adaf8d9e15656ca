import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';

/**
 * Splits a prompt into lines. In prompts about switching equipment, the servers send each line break as a
 * literal backslash followed by an "n".
 */
export const splitPrompt = (text?: string) => String(text ?? '').split('\\n');

/** Shows a prompt line by line, with the first and most important line in red. */
export const PromptLines = ({ children }: { children?: string }) => (
  <Column full>
    {splitPrompt(children).map((line, index) => (
      <Text key={index} size={30} lineHeight={46} color={index ? 'black' : 'danger'}>
        {line}
      </Text>
    ))}
  </Column>
);
