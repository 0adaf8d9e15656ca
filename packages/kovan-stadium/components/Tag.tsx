import { Center, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';

interface TagProps {
  tags?: readonly { name: string }[];
  /** Whether to show a message in place of the tags, for a venue that has entered none. */
  tagInvisible?: boolean;
  width?: number;
  /** Cuts off the tags below this height. */
  height?: number;
  bcolor?: Color;
  color?: Color;
}

const styles = createStyle({ chips: { gap: 16, marginTop: 20 }, chip: { paddingHorizontal: 16 } });

/** The venue's facilities as tags. */
export const Tag = ({
  tags = [],
  tagInvisible = false,
  width = 622,
  height,
  bcolor = 'underline',
  color = 'text2',
}: TagProps) => (
  <Column width={width} height={height} overflow={height ? 'hidden' : undefined}>
    <Text size={28} bold color="black">
      场馆配套
    </Text>
    {tagInvisible ? (
      <Center height={100}>
        <Text size={28} color="text2">
          馆长暂无介绍
        </Text>
      </Center>
    ) : (
      <Row wrap style={styles.chips}>
        {tags.map(({ name }) => (
          <Center key={name} height={48} borderRadius={8} bcolor={bcolor} style={[styles.bw1, styles.chip]}>
            <Text size={24} color={color}>
              {name}
            </Text>
          </Center>
        ))}
      </Row>
    )}
  </Column>
);
