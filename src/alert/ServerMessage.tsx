import { Column, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';

export const ServerMessage = (props: { content: string; lines: string[]; color?: string }) => (
  <Column>
    <Text size={36} lineHeight={42} color={props.color}>
      {props.content}
    </Text>
    <SizedBox height={8} />
    {props.lines.map((line, index) => (
      <Text key={index} size={32} lineHeight={42} style={styles.mt8}>
        {line}
      </Text>
    ))}
  </Column>
);
