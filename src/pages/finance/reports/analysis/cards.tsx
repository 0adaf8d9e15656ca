import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import type { AiBusinessReport } from '@/stores/finance/aiBusinessReport';
import { CountLineChart, MonthCompareChart, MonthLegend } from './charts';
import { AnalysisCard, EqualColumns, GrowthValue, LabelledFigure, LabelledText, Panel } from './parts';
import { formatNum, yuan } from './scales';

const none = '暂无';

const lossColor = (fen: unknown) => (Number(fen) < 0 ? 'danger' : 'black');

export function IncomeCard({ earning }: AiBusinessReport) {
  const { prev_month, current_month, prev_month_earning, current_month_earning } = earning ?? {};
  const { prev_month_profit, current_month_profit } = earning ?? {};
  const income = `${Number(current_month_earning) < 0 ? '' : '+'}${yuan(current_month_earning)}`;
  return (
    <AnalysisCard icon="yuan" title="营业收入">
      <LabelledFigure label="营业收入" value={income} unit="元" size={88} />
      <MonthLegend />
      {prev_month && current_month ? (
        <MonthCompareChart
          months={[String(prev_month), String(current_month)]}
          income={[prev_month_earning, current_month_earning]}
          profit={[prev_month_profit, current_month_profit]}
        />
      ) : null}
      <EqualColumns>
        <LabelledFigure label="上月营业收入 (元)" value={yuan(prev_month_earning)} />
        <GrowthValue rate={earning?.earning_rate} status={earning?.earning_rate_status} />
      </EqualColumns>
      <LabelledFigure
        label="本月净利润 (元)"
        value={yuan(current_month_profit)}
        size={64}
        color={lossColor(current_month_profit)}
      />
      <EqualColumns>
        <LabelledFigure
          label="上月净利润 (元)"
          value={yuan(prev_month_profit)}
          color={lossColor(prev_month_profit)}
        />
        <GrowthValue rate={earning?.profit_rate} status={earning?.profit_rate_status} />
      </EqualColumns>
    </AnalysisCard>
  );
}

export const OrdersCard = ({ bill }: AiBusinessReport) => (
  <AnalysisCard icon="calendar" title="订场订单">
    <EqualColumns>
      <LabelledFigure label="订单总数" value={formatNum(bill?.current_month_count)} unit="单" size={60} />
      <GrowthValue rate={bill?.count_rate} status={bill?.count_rate_status} />
    </EqualColumns>
    <EqualColumns>
      <LabelledFigure label="订单金额" value={yuan(bill?.current_month_money)} unit="元" size={60} />
      <GrowthValue rate={bill?.money_rate} status={bill?.money_rate_status} />
    </EqualColumns>
    <CountLineChart name="每天的订单数" data={bill?.items} height={304} />
    <EqualColumns>
      <LabelledText label="订单最多" text={bill?.max_count_date || 0} />
      <LabelledFigure label="全天共计 (单)" value={formatNum(bill?.max_count)} />
    </EqualColumns>
    <EqualColumns>
      <LabelledText label="订单最少" text={bill?.min_count_date || 0} />
      <LabelledFigure label="全天共计 (单)" value={formatNum(bill?.min_count)} />
    </EqualColumns>
    <Panel>
      <EqualColumns>
        <LabelledFigure label="月平均每天 (单)" value={formatNum(bill?.avg_count)} />
        <LabelledFigure label="平均每单金额 (元)" value={yuan(bill?.avg_money)} />
      </EqualColumns>
    </Panel>
  </AnalysisCard>
);

const memberStageStyle = (level: unknown) =>
  level === 'f'
    ? { border: 'rgba(255, 188, 0, 0.8)', fill: 'rgba(255, 188, 0, 0.15)', text: 'brandText' }
    : { border: 'rgba(25, 155, 246, 0.5)', fill: 'rgba(25, 155, 246, 0.1)', text: 'info' };

export function PlayersCard({ member }: AiBusinessReport) {
  const stage = memberStageStyle(member?.level);
  return (
    <AnalysisCard icon="account_multiple" title="场馆球友">
      <LabelledFigure label="当前球友" value={formatNum(member?.current_month_count)} unit="人" size={88} />
      <Panel color={stage.fill} bcolor={stage.border} style={styles.bw2}>
        <Text size={30} color={stage.text}>
          当前球友数增长处于 <Text bold>{member?.stage || '平稳期'}</Text>
        </Text>
        <EqualColumns>
          <LabelledFigure label="本月增长 (人)" value={formatNum(member?.count_add)} color={stage.text} />
          <GrowthValue rate={member?.count_rate} status={member?.count_rate_status} />
        </EqualColumns>
      </Panel>
      <EqualColumns>
        <LabelledText label="本月订场最多的球友" text={member?.max_bill_user} />
        <LabelledText label="本月打球次数最多的球友" text={member?.max_play_user} />
      </EqualColumns>
      <CountLineChart name="每小时的打球次数" data={member?.items} byHour />
      <EqualColumns>
        <LabelledText label="本月打球高峰" text={member?.high_line || none} />
        <LabelledText label="本月打球低峰" text={member?.low_line || none} />
      </EqualColumns>
    </AnalysisCard>
  );
}

export const MembersCard = ({ vip }: AiBusinessReport) => (
  <AnalysisCard icon="crown" title="场馆会员">
    <EqualColumns>
      <LabelledFigure label="会员数 (人)" value={formatNum(vip?.user_total_count)} />
      <LabelledFigure label="余额合计 (元)" value={yuan(vip?.user_total_money)} />
    </EqualColumns>
    <LabelledFigure label="平均每张会员卡余额 (元)" value={yuan(vip?.user_avg_money)} />
    <CountLineChart name="每天的会员卡销售" data={vip?.items} />
    <Panel color="infoSoft">
      <EqualColumns>
        <LabelledFigure label="本月会员卡销售 (单)" value={formatNum(vip?.bill_total_count)} color="info" />
        <LabelledFigure label="合计金额 (元)" value={yuan(vip?.bill_total_money)} color="info" />
      </EqualColumns>
    </Panel>
    <LabelledText label="购买最多的球友" text={vip?.max_bill_user || none} />
    <EqualColumns>
      <LabelledFigure label="售价合计(元)" value={yuan(vip?.max_total_money)} />
      <LabelledFigure label="面值合计(元)" value={yuan(vip?.max_total_face)} />
    </EqualColumns>
  </AnalysisCard>
);
