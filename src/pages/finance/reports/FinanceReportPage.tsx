import { Card, Column, Row } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { TextButton } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { monthRangePicker } from 'kovan-state/picker/pickers';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameVenue } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { createStyle } from 'kovan-style/style';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { Amount } from '@/components/Amount';
import { noMonthsText } from '@/stores/finance/MonthFigures';
import { monthTitle, PeriodButton, ReportView, SampleNotice, UnitNote } from './parts';
import { ReportSection } from './ReportSection';

const styles = createStyle({ figures: { padding: 32, gap: 24 } });

async function chooseRange() {
  const { financy } = rootStore;
  const months = await financy.monthsToPick();
  const { reportMonthStartIndex, reportMonthEndIndex } = financy;
  if (!months.length) return toastInfo(noMonthsText);
  const titles = months.map(({ title }) => title);
  const picked = await ignoreFailure(
    ifSameVenue(monthRangePicker.pickerWith(titles, reportMonthStartIndex, reportMonthEndIndex)),
  );
  if (!picked) return;
  const [start, end] = picked;
  // The months are sorted newest first, so a smaller index is a later month.
  if (start < end) toastInfo('开始时间不能大于结束时间');
  else financy.selectMonths({ reportMonthStartIndex: start, reportMonthEndIndex: end });
}

const Label = ({ text }: { text: string }) => (
  <Text size={28} lineHeight={44} color="text2">
    {text}
  </Text>
);

/**
 * The profit report for one or more whole months. While `isShown` is false, changing the months or the fees
 * doesn't reload it.
 */
export const FinanceReport = observer(({ isShown = true }: { isShown?: boolean }) => {
  const { financy, nav } = rootStore;
  const { report, isShowReportSample: isSample } = financy;
  const { data } = report;
  const [start, end] = [financy.getReportMonthStart?.title, financy.getReportMonthEnd?.title];
  const range = start && end ? [start, end] : [monthTitle(1), monthTitle(1)];
  const fenOf = (field: `${'profit' | 'earning' | 'cost'}_money`) =>
    data === undefined ? data : (data?.[field] ?? 0);
  const profit = fenOf('profit_money');
  const sections = data?.items?.items ?? [];
  return (
    <ReportView
      figures={report}
      load={financy.fetchReport}
      isDue={() => isShown && (report.needsLoad || financy.needRefreshReport)}
      head={
        <>
          {isSample && <SampleNotice reason="您还没填写营业费用" reportName="利润报表" />}
          <Row centerV spread style={styles.plr32}>
            <PeriodButton title={range.join(' - ')} onPress={isSample ? undefined : chooseRange} />
            <TextButton disabled={isSample} onPress={() => nav.navigate('InvoicesPage')}>
              发票管理
            </TextButton>
          </Row>
        </>
      }
    >
      <Card color="white" style={styles.figures}>
        <Column>
          <Row centerV spread>
            <Label text="营业利润" />
            <UnitNote />
          </Row>
          <Amount fen={profit} unit="" room={12} color={Number(profit) < 0 ? 'danger' : 'black'} />
        </Column>
        <Row>
          <Column flex>
            <Label text="营业收入" />
            <Amount fen={fenOf('earning_money')} size={52} unit="" room={11} color="black" />
          </Column>
          <Column flex>
            <Label text="成本" />
            <Amount fen={fenOf('cost_money')} size={52} unit="" room={11} color="black" />
          </Column>
        </Row>
      </Card>
      {sections.length > 0 && (
        <Card color="white" style={styles.plr32}>
          {sections.map((section, index) => (
            <ReportSection key={index} section={section} sectionIndex={index} />
          ))}
        </Card>
      )}
    </ReportView>
  );
});

export default function FinanceReportPage() {
  return (
    <SafeView>
      <FinanceReport />
    </SafeView>
  );
}
