import { Card, Column, Row } from 'kovan-component/layout';
import { Backdrop } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { Amount, Figure, numbersOf } from '@/components/Amount';
import { type Entry, openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import { TodayPlayExplain } from './explanations';
import { TitleWithHelp } from './figures';
import { OrdersTourStep } from './guide/tour';

const styles = createStyle({
  people: { paddingHorizontal: 24, justifyContent: 'space-evenly' },
  title: { position: 'absolute', left: 16, top: 8 },
});

const orders: Entry = { to: 'TodayPlayBill' };

interface CountProps {
  label: string;
  count?: number;
}

const PeopleCount = ({ label, count }: CountProps) => (
  <Row spread centerV>
    <Text size={28} color="text2">
      {label}
    </Text>
    <Figure value={count} size={44} room={5} />
  </Row>
);

const StatusCount = ({ label, count }: CountProps) => (
  <Column centerH width={136}>
    <Text size={28} lineHeight={40} color="text2">
      {label}
    </Text>
    <Figure value={count} size={44} room={5} />
  </Column>
);

/** Today's games, and how many people are in the venue. */
export const TodayPlayCard = observer(() => {
  const play = numbersOf(rootStore.home.getFigure('todayPlayBill'));
  return (
    <>
      <OrdersTourStep>
        <Card color="white" padding={24} onPress={() => openEntry(orders)}>
          <Row spread bottom height={176}>
            <Amount fen={play('total_fee')} room={6.8} />
            <Column width={336} height={176} borderRadius={16} color="bg" style={styles.people}>
              <PeopleCount label="当前馆内人数" count={play('user_count')} />
              <PeopleCount label="今日客流量" count={play('user_flow_count')} />
            </Column>
          </Row>
          <Row spread bottom height={96} style={styles.mt24}>
            <Figure value={play('total_count')} size={56} unit="单" room={5} />
            <Row centerV>
              <StatusCount label="未开始" count={play('unstart_count')} />
              <StatusCount label="进行中" count={play('playing_count')} />
              <StatusCount label="已结束" count={play('end_count')} />
              <Arrow />
            </Row>
          </Row>
        </Card>
        {/* Placed over the card instead of inside it, because the card itself is a button. */}
        <View style={styles.title}>
          <Backdrop color="white">
            <TitleWithHelp title="今日打球订单" onPress={() => TodayPlayExplain.open()} />
          </Backdrop>
        </View>
      </OrdersTourStep>
      <TodayPlayExplain />
    </>
  );
});
