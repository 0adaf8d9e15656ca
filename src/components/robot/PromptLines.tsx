import { Column } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';

/** The servers escape the line breaks of what they say before equipment is switched. */
export const linesOf = (text?: string) => String(text ?? '').split('\\n');

/** The first line says what matters. */
export const PromptLines = ({ children }: { children?: string }) => (
  <Column full>
    {linesOf(children).map((line, index) => (
      <Text key={index} size={30} lineHeight={46} color={index ? 'black' : 'danger'}>
        {line}
      </Text>
    ))}
  </Column>
);
