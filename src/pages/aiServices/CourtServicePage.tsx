import { Box } from 'kovan-component/Box';
import { Card, Center, Column, Row } from 'kovan-component/layout';
import { type PagedList, RefreshView } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Status } from 'kovan-component/Status';
import { FailureBar } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { Illustration } from 'kovan-icon/Illustration';
import { rootStore } from 'kovan-state/rootStore';
import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { today } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Amount, Figure } from '@/components/Amount';
import { SectionTitle } from '../home/ai/SectionTitle';

/** Items in the equipment cabinet: the servers' name for each, and its unit. */
const stock = [
  ['矿泉水', '瓶'],
  ['寄存', '个'],
  ['绑线', '支'],
  ['套装', '套'],
  ['羽毛球', '桶'],
  ['共享球拍', '支'],
] as const;

const states: [label: string, color: Color][] = [
  ['空闲中', 'text2'],
  ['使用中', 'brandText'],
  ['充电中', 'success'],
];

const sampleIncome = 220_707;
const sampleRobots = [
  { battery: 79, state: 0 },
  { battery: 89, state: 1 },
  { battery: 77, state: 1 },
  { battery: 79, state: 2 },
  { battery: 79, state: 2 },
  { battery: 77, state: 1 },
];

const styles = createStyle({
  page: { paddingTop: 16, paddingBottom: 32, gap: 16 },
  card: { paddingHorizontal: 32, paddingVertical: 24 },
  cell: { paddingVertical: 16, gap: 4 },
  robots: { marginTop: 24, paddingHorizontal: 16, paddingVertical: 16 },
  battery: { padding: 4, borderRadius: 6, borderWidth: 2 },
  veil: { backgroundColor: 'rgba(255,255,255,0.8)' },
  accessNote: { gap: 8, paddingVertical: 16, paddingHorizontal: 32 },
});

const FadedCard = ({ children }: { children: ReactNode }) => (
  <Card color="white" overflow="hidden" style={styles.card}>
    {children}
    <Box pointerEvents="none" style={[StyleSheet.absoluteFill, styles.veil]} />
  </Card>
);

const SampleTag = () => <Status kind="now">示例</Status>;

const Title = ({ text }: { text: string }) => (
  <Text bold role="heading" size={36} lineHeight={56} color="black">
    {text}
  </Text>
);

const TodayIncome = ({ fen, children }: { fen?: number; children?: ReactNode }) => (
  <Column>
    <Amount fen={fen} color="brandText" />
    <Row centerV style={{ gap: getSize(12) }}>
      <Text size={28} lineHeight={44} color="text2">
        今日营业额
      </Text>
      {children}
    </Row>
  </Column>
);

const Cell = ({ children }: { children: ReactNode }) => (
  <Column width="33.33%" style={styles.cell}>
    {children}
  </Column>
);

const Cabinet = observer(() => {
  const goods = rootStore.ai.getFigure('equipmentsStock');
  return (
    <FadedCard>
      <Title text="智能装备柜" />
      <TodayIncome fen={sampleIncome}>
        <SampleTag />
      </TodayIncome>
      <SectionTitle title="库存" />
      <Row wrap>
        {stock.map(([name, unit]) => (
          <Cell key={name}>
            <Text size={28} color="text2">
              {name}
            </Text>
            <Figure value={goods && (goods[name] ?? '')} unit={unit} />
          </Cell>
        ))}
      </Row>
    </FadedCard>
  );
});

const Battery = ({ level, color }: { level: number; color: Color }) => (
  <Box width={56} height={28} bcolor={color} style={styles.battery}>
    <Box width={`${level}%`} height="100%" color={color} />
  </Box>
);

const Robots = observer(() => (
  <FadedCard>
    <Title text="ZUVEK片场机器人" />
    <Row centerV spread>
      <TodayIncome fen={rootStore.ai.getFigure('newServiceZUVEKRobotTodayIncome')} />
      <Illustration name="robot" width={140} />
    </Row>
    <Box color="bg" borderRadius={16} style={styles.robots}>
      <Row centerV spread>
        <Figure value="共 6" unit="台" size={36} />
        <Figure value="当前使用 3" unit="台" size={36} />
        <SampleTag />
      </Row>
      <Row wrap>
        {sampleRobots.map(({ battery, state }, index) => {
          const [label, color] = states[state]!;
          return (
            <Cell key={index}>
              <Text size={26} color={color}>{`● ${label}`}</Text>
              <Row centerV style={{ gap: getSize(8) }}>
                <Figure value={`${battery}%`} size={36} />
                <Battery level={battery} color={color} />
              </Row>
              <Text size={28} color="black">{`${index + 1}号`}</Text>
            </Cell>
          );
        })}
      </Row>
    </Box>
  </FadedCard>
));

const Divider = () => <Box width={40} height={4} color="brand" />;

/**
 * Explains how a venue gets the equipment cabinet and the court robots. Placed between the two faded cards,
 * so that it covers none of their text.
 */
const AccessNote = observer(() => (
  <Center style={styles.accessNote}>
    <Row centerV style={{ gap: getSize(16) }}>
      <Divider />
      <Text bold center size={32} lineHeight={48} color="black">
        {rootStore.stadium.is_ai ? '拓展接入请咨询客服' : '请先开通AI场馆值守机器人服务'}
      </Text>
      <Divider />
    </Row>
    <Text center size={28} lineHeight={42} color="text2">
      标有“示例”的数字不是本馆数据
    </Text>
  </Center>
));

/**
 * A preview of what the equipment cabinet and the court robots do for a venue. Most of the numbers are only
 * examples.
 */
export default observer(function CourtServicePage() {
  const { ai } = rootStore;
  const [list, setList] = useState<PagedList<never>>();
  const day = today();
  return (
    <SafeView style={styles.bgBack}>
      <FailureBar text={list?.failure?.message} onRetry={() => list?.pull()} />
      <RefreshView
        flex
        loadMore={false}
        queryKey={day}
        api={ai.getNewServiceData}
        getRef={(rows) => {
          setList(rows);
          ai.setRef('NewServiceAI', rows);
        }}
        contentStyle={styles.page}
      >
        <Cabinet />
        <AccessNote />
        <Robots />
      </RefreshView>
    </SafeView>
  );
});
