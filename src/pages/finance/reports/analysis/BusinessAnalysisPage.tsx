import { Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Empty, Loading } from 'kovan-component/states';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { monthTitle, PeriodButton, pickPeriod, ReportView, SampleNotice } from '../parts';
import { IncomeCard, MembersCard, OrdersCard, PlayersCard } from './cards';
import { OnlineCard } from './OnlineCard';

const cards = [IncomeCard, OrdersCard, PlayersCard, MembersCard, OnlineCard];

/** Lets the manager choose the report's month. The current month isn't offered: it has no report yet. */
async function chooseMonth() {
  const { financy } = rootStore;
  const months = await financy.monthsToPick();
  const picked = await pickPeriod(months.slice(1), financy.aiReportMonthIndex - 1);
  if (picked !== undefined) financy.selectMonths({ aiReportMonthIndex: picked + 1 });
}

export default observer(function BusinessAnalysisPage() {
  const { financy } = rootStore;
  const { aiReport, isAiReportSample, months } = financy;
  const { data } = aiReport;
  useEffect(() => financy.resetAiReport, []);
  // If `months` is empty, show the sample notice only once the report has loaded, because the months may
  // still be loading.
  const isSample = isAiReportSample && (months.length > 0 || data !== undefined);
  return (
    <SafeView>
      <ReportView
        figures={aiReport}
        load={financy.fetchAiReport}
        isDue={() => aiReport.needsLoad}
        head={
          <>
            {isSample && <SampleNotice reason="您还没有上个月的AI经营分析报告" reportName="AI经营分析" />}
            <Column left style={[styles.plr32, styles.pb16]}>
              <PeriodButton
                title={financy.getAiReportSelectedMonth?.title || monthTitle(1)}
                onPress={isSample ? undefined : chooseMonth}
              />
              <Text bold role="heading" size={48} color="white">
                AI经营分析月报告
              </Text>
            </Column>
          </>
        }
      >
        {data === undefined && <Loading />}
        {data === null && <Empty text="暂无数据" />}
        {data && cards.map((Card, index) => <Card key={index} {...data} />)}
      </ReportView>
    </SafeView>
  );
});
