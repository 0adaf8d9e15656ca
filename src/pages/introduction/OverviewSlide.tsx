import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { Headline, Slide } from './Slide';
import { services } from './services';

const paragraphs = [
  ['平台为场馆营业提供云机器人服务，', '诚邀您加入Kovan场馆，开启智能营业。'],
  [
    '智能营业，就是每个营业场景都不用人工：',
    '在线接单、销售决策、球友营销、现场值守、',
    '场馆服务，直到每月自动生成经营报表。',
  ],
  ['与传统营业相比，', '智能营业能让场馆的年收入提高数倍。'],
];

const styles = createStyle({
  words: { gap: 20, paddingTop: 16, paddingBottom: 32 },
  grid: { marginTop: 12, marginBottom: 32 },
  cell: { width: '50%', height: 92 },
  onRight: { borderLeftWidth: 2 },
  below: { borderTopWidth: 2 },
  foot: { marginTop: 'auto', gap: 8 },
});

const Dash = () => <Column width={32} height={2} color="hint" />;

export const OverviewSlide = () => (
  <Slide picture={require('@/assets/introduction/overview.webp')}>
    <Headline size={64} lineHeight={88} text="Kovan场馆" />
    <Text bold size={36} lineHeight={52} color="brand">
      智能营业云服务平台
    </Text>
    <Column style={styles.words}>
      {paragraphs.map((lines) => (
        <Text key={lines[0]} size={28} lineHeight={44} color="text2Dark">
          {lines.join('\n')}
        </Text>
      ))}
    </Column>
    <Text bold size={32} lineHeight={46} color="white">
      平台服务包括
    </Text>
    <Row wrap style={styles.grid}>
      {services.map(({ title }, index) => (
        <Column
          key={title}
          center
          bcolor="lineDark"
          style={[styles.cell, index % 2 > 0 && styles.onRight, index > 1 && styles.below]}
        >
          <Text size={28} color="white">
            {title}
          </Text>
        </Column>
      ))}
    </Row>
    <Row center style={styles.foot}>
      <Dash />
      <Text size={26} color="text2Dark">
        {' 羽毛球场馆专用 '}
      </Text>
      <Dash />
    </Row>
  </Slide>
);
