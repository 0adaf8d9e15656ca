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
  /** Storage path of the person's avatar. */
  avatar?: string;
  /** Whether to show the first character of the name if there is no avatar. */
  showsInitial?: boolean;
  /** Shown after the name. */
  badge?: ReactNode;
  time: string;
  /** Shown beside the phone number. */
  secondTime?: string;
  /** What the person did. */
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

/** A row that says who did what, and when. For white backgrounds. */
export function PersonRecordRow(props: PersonRecordRowProps) {
  const { name, mobile, avatar, showsInitial, badge, time, secondTime, text, textLines, ...pressProps } =
    props;
  const uri = rootStore.file.commonUrl(avatar, { size: 80 });
  return (
    <Container {...pressProps}>
      <Box row style={styles.row}>
        {showsInitial && !uri && name ? (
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
