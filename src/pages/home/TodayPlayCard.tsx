import { Card, Column, Positioned, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { Amount } from '@/components/Amount';
import { enter } from '@/components/entry';
import { TodayPlayExplain } from './explanations';
import { Explained, figures } from './look';

const styles = createStyle({
  people: { top: 28, right: 32, paddingHorizontal: 32, paddingVertical: 20, gap: 12 },
  stages: { gap: 56 },
  title: { position: 'absolute', left: 40, top: 24 },
});

const People = ({ label, count }: { label: string; count?: number }) => (
  <Row spread centerV>
    <Text size={24} color="placeholder">
      {label}
    </Text>
    <Text size={44} color="label" family={figures}>
      {count || 0}
    </Text>
  </Row>
);

const Stage = ({ label, count }: { label: string; count?: number }) => (
  <Column centerH>
    <Text size={24} color="placeholder">
      {label}
    </Text>
    <Text size={44} color="black" family={figures} style={styles.mt8}>
      {count}
    </Text>
  </Column>
);

/** What is played today, and who is in the venue. */
export const TodayPlayCard = observer(() => {
  const { todayPlayBill: play } = rootStore.home;
  return (
    <View>
      <Card color="white" padding={24} onPress={() => enter({ to: 'TodayPlayBill' })}>
        <SizedBox height={80} />
        <Amount fen={play.total_fee} size={88} fenSize={44} />
        <Row spread style={[styles.mt36, { alignItems: 'flex-end' }]}>
          <Text size={32} color="rgba(33,33,33,0.5)">
            <Text size={56} color="black" family={figures}>
              {play.total_count || 0}
            </Text>
            {' 单'}
          </Text>
          <Row style={styles.stages}>
            <Stage label="未开始" count={play.unstart_count} />
            <Stage label="进行中" count={play.playing_count} />
            <Stage label="已结束" count={play.end_count} />
          </Row>
        </Row>
        <Positioned width={375} height={164} borderRadius={15} color="#f7f7f7" style={styles.people}>
          <People label="当前馆内人数" count={play.user_count} />
          <People label="今日客流量" count={play.user_flow_count} />
        </Positioned>
      </Card>
      <Row left style={styles.title}>
        <Explained
          title="今日打球订单"
          size={28}
          color="black"
          iconColor="placeholder"
          onPress={() => TodayPlayExplain.open()}
        />
      </Row>
      <TodayPlayExplain />
    </View>
  );
});
