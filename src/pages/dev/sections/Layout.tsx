/*
 * Shows how the layout components place their children, using labelled tiles: row alignments, flex
 * beside a circle, spacers, and a gradient card with a positioned corner label.
 */
import { Card, Center, Column, Flex, Positioned, Round, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';

/**
 * Fixed height with an adjustable width, so differences in position come from the parent.
 */
const Tile = ({ label, width = 120 }: { label: string; width?: number }) => (
  <Center width={width} height={60} color="brand50" borderRadius={8}>
    <Text size={24}>{label}</Text>
  </Center>
);

/**
 * Each entry is a set of props spread onto Row, with its key as the tile label. Another alignment
 * needs just a new entry.
 */
const rows = {
  left: { left: true },
  centerH: { centerH: true },
  right: { right: true },
  spread: { spread: true },
};

/**
 * A SizedBox with a height and no color is a gap; with height 2 and a color it serves as a
 * divider.
 */
export const Layout = () => (
  <Column>
    {Object.entries(rows).map(([name, place]) => (
      <Row key={name} {...place} color="bg" style={[styles.mb8, styles.p8]}>
        <Tile label={name} width={160} />
        <Tile label="2" />
      </Row>
    ))}
    <Row>
      <Flex>
        <Tile label="flex" width={300} />
      </Flex>
      <Round width={100} height={100} color="blue" center>
        <Text color="white">圆</Text>
      </Round>
    </Row>
    <SizedBox height={20} />
    <SizedBox height={2} color="underline" />
    <SizedBox height={20} />
    <Card padding={32} gradient={{ colors: ['#FFD75E', '#FFBC00'], horizontal: true }}>
      <Text bold size={32}>
        渐变卡片
      </Text>
      <Text size={24} color="label">
        边距 16，圆角 15
      </Text>
      <Positioned style={{ right: 8, top: 8 }}>
        <Text size={20}>角标</Text>
      </Positioned>
    </Card>
  </Column>
);
