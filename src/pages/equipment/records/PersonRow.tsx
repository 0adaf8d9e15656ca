import { Box, type ButtonProps, Container } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { mobileFilter } from 'kovan-util/phone';
import type { ReactNode } from 'react';

export interface PersonRowProps extends Pick<ButtonProps, 'navigation' | 'to' | 'params'> {
  name: string;
  mobile?: string;
  /** The path of the picture. */
  avatar?: string;
  /** In place of a picture, where the person has none. */
  initial?: boolean;
  /** Behind the name. */
  badge?: ReactNode;
  /** When it was done; a second one stands beside the number. */
  times?: string[];
  /** What was done. */
  text?: string;
  textLines?: number;
}

const styles = createStyle({
  row: { paddingHorizontal: 32, paddingVertical: 24, gap: 20 },
  words: { gap: 8 },
  line: { gap: 12 },
  name: { flexShrink: 1 },
});

const Initial = ({ name }: { name: string }) => (
  <Box center width={72} height={72} borderRadius={36} color="quietSoft">
    <Text size={36} color="text2">
      {[...name][0]}
    </Text>
  </Box>
);

/** On white: who did something, when and what. */
export function PersonRow(props: PersonRowProps) {
  const { name, mobile, avatar, initial, badge, times = [], text, textLines, ...press } = props;
  const uri = avatar ? rootStore.file.commonUrl(avatar, { size: 80 }) : undefined;
  const [time, secondTime] = times.map((one) => (
    <Text key={one} size={26} color="text2">
      {one}
    </Text>
  ));
  return (
    <Container {...press}>
      <Box row style={styles.row}>
        {initial && !uri && name ? <Initial name={name} /> : <Avatar size={72} source={{ uri }} />}
        <Box flex style={styles.words}>
          <Box row centerV spread style={styles.line}>
            <Box row centerV flex style={styles.line}>
              <Text bold size={32} color="black" numberOfLines={1} style={styles.name}>
                {name}
              </Text>
              {badge}
            </Box>
            {time}
          </Box>
          <Box row centerV spread style={styles.line}>
            <Text size={28} color="text2">
              {mobileFilter(mobile)}
            </Text>
            {secondTime}
          </Box>
          {text ? (
            <Text size={28} lineHeight={42} color="black" numberOfLines={textLines}>
              {text}
            </Text>
          ) : null}
        </Box>
      </Box>
      <Box height={2} color="underline" style={styles.mlr32} />
    </Container>
  );
}
