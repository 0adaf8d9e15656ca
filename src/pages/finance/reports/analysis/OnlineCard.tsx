import { Center, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { Figure } from '@/components/Amount';
import type { AiBusinessReport, MarketingSide } from '@/stores/finance/aiBusinessReport';
import { AnalysisCard, EqualColumns, Labelled, LabelledFigure, Panel } from './parts';
import { formatNum, yuan } from './scales';

const styles = createStyle({ entries: { columnGap: 16 }, heading: { paddingTop: 28, borderTopWidth: 2 } });

const levels = {
  h: { title: '高', track: 'rgba(0, 121, 206, 0.08)', colors: ['#36CBFB', '#199BF6'] },
  m: { title: '中', track: 'rgba(250, 129, 0, 0.08)', colors: ['#FFAC15', '#FA8100'] },
  l: { title: '低', track: 'rgba(255, 47, 0, 0.08)', colors: ['#FF6340', '#FF2F00'] },
};

const businessScoreStyle = (level: unknown) => levels[level === 'h' || level === 'm' ? level : 'l'];

const [trackWidth, shortest] = [638, 100];

function LevelBar({ level, rate }: { level: unknown; rate: number }) {
  const { title, track, colors } = businessScoreStyle(level);
  const width = Math.max(shortest, Math.round((trackWidth * Math.min(100, rate)) / 100));
  return (
    <Column width={trackWidth} borderRadius={30} color={track}>
      <Center width={width} height={60} borderRadius={30} gradient={{ colors, horizontal: true }}>
        <Text bold size={32} color="white">
          {title}
        </Text>
      </Center>
    </Column>
  );
}

const SubHeading = ({ text }: { text: string }) => (
  <Column bcolor="underline" style={styles.heading}>
    <Text bold role="heading" size={32} color="black">
      {text}
    </Text>
  </Column>
);

const Advice = ({ text }: { text?: string | number | null }) => (
  <Text size={28} lineHeight={42} color="text2">
    {text}
  </Text>
);

const MarketingStatPair = ({ side }: { side?: MarketingSide }) =>
  side ? (
    <Labelled label={side.title}>
      <Row wrap style={styles.entries}>
        {side.items?.map((entry, index) => {
          const [value, unit] = [entry?.value || 0, String(entry?.unit ?? '')];
          return unit === '%' ? (
            <Figure key={index} value={`${value}%`} />
          ) : (
            <Figure key={index} value={value} unit={unit} />
          );
        })}
      </Row>
    </Labelled>
  ) : null;

export function OnlineCard({ business }: AiBusinessReport) {
  const { online, club, talk, market } = business ?? {};
  const rate = Math.max(0, Number(online?.rate) || 0);
  return (
    <AnalysisCard icon="chart_line" title="线上运营">
      <LabelledFigure label="运营指数" value={rate} unit="%" size={88} />
      <LevelBar level={online?.level} rate={rate} />
      <Panel>
        <Text bold size={30} color="black">
          建议
        </Text>
        <Advice text={online?.suggest} />
        {online?.suggest_list?.map((line, index) => (
          <Row key={index} style={styles.entries}>
            <Advice text="•" />
            <Column flex>
              <Advice text={line} />
            </Column>
          </Row>
        ))}
      </Panel>

      <SubHeading text="场馆俱乐部" />
      <LabelledFigure label="活跃度" value={club?.rate} unit="%" size={64} />
      <EqualColumns>
        <LabelledFigure label="发起活动 (次)" value={formatNum(club?.total_count)} />
        <LabelledFigure label="活动收入 (元)" value={yuan(club?.total_money)} />
        <LabelledFigure label="互动聊天 (次)" value={formatNum(club?.talk_count)} />
      </EqualColumns>

      <SubHeading text="球友互动" />
      <LabelledFigure label="互动完成率" value={talk?.rate} unit="%" size={64} />
      <EqualColumns>
        <LabelledFigure label="互动机会 (个)" value={formatNum(talk?.total_count)} />
        <LabelledFigure label="互动聊天 (次)" value={formatNum(talk?.talk_count)} />
      </EqualColumns>

      <SubHeading text="营销推送" />
      <LabelledFigure label="作用人次" value={formatNum(market?.total_user_count)} unit="人" size={64} />
      {market?.items?.length ? (
        <Panel>
          {market.items.map((row, index) => (
            <EqualColumns key={index}>
              <MarketingStatPair side={row?.left} />
              <MarketingStatPair side={row?.right} />
            </EqualColumns>
          ))}
        </Panel>
      ) : null}
    </AnalysisCard>
  );
}
