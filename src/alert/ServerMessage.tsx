import { Column, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';

export const ServerMessage = (props: { content: string; lines: string[]; color?: string }) => (
  <Column>
    <Text size={32} lineHeight={46} color={props.color ?? 'black'}>
      {props.content}
    </Text>
    <SizedBox height={8} />
    {props.lines.map((line, index) => (
      <Text key={index} size={30} lineHeight={46} color="text2" style={styles.mt8}>
        {line}
      </Text>
    ))}
  </Column>
);
