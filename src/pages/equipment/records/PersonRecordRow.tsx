import { Box, type ButtonProps, Container } from 'kovan-component/Box';
import { Avatar } from 'kovan-component/image';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { phoneText } from 'kovan-util/phone';
import type { ReactNode } from 'react';

export interface PersonRecordRowProps extends Pick<ButtonProps, 'navigation' | 'to' | 'params'> {
  name: string;
  mobile?: string;
  /** The path of the picture. */
  avatar?: string;
  /** The first letter of the name stands for a picture that there isn't. */
  initial?: boolean;
  /** Behind the name. */
  badge?: ReactNode;
  time: string;
  /** Beside the number. */
  secondTime?: string;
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

const Small = ({ children }: { children?: string }) =>
  children ? (
    <Text size={26} color="text2">
      {children}
    </Text>
  ) : null;

/** Who did something, when and what. It stands on white. */
export function PersonRecordRow(props: PersonRecordRowProps) {
  const { name, mobile, avatar, initial, badge, time, secondTime, text, textLines, ...press } = props;
  const uri = rootStore.file.commonUrl(avatar, { size: 80 });
  return (
    <Container {...press}>
      <Box row style={styles.row}>
        {initial && !uri && name ? (
          <Box center width={72} height={72} borderRadius={36} color="quietSoft">
            <Text size={36} color="text2">
              {[...name][0]}
            </Text>
          </Box>
        ) : (
          <Avatar size={72} source={{ uri }} />
        )}
        <Box flex style={styles.words}>
          <Box row centerV style={styles.line}>
            <Box row centerV flex style={styles.line}>
              <Text bold size={32} color="black" numberOfLines={2} style={styles.name}>
                {name}
              </Text>
              {badge}
            </Box>
            <Small>{time}</Small>
          </Box>
          {(mobile || secondTime) && (
            <Box row centerV spread style={styles.line}>
              <Small>{phoneText(mobile)}</Small>
              <Small>{secondTime}</Small>
            </Box>
          )}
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
