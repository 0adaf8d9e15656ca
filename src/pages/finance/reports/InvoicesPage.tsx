import { Card, Column, Row } from 'kovan-component/layout';
import { Failed, Loading } from 'kovan-component/states';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { links } from 'kovan-platform/links';
import { currentScope } from 'kovan-state/scope';
import { toastFail } from 'kovan-state/toast';
import { useRequest } from 'kovan-state/useRequest';
import { createStyle } from 'kovan-style/style';
import { now } from 'kovan-util/clock';
import { Failure } from 'kovan-util/failure';
import { toYuanWithFen } from 'kovan-util/money';
import { settings } from 'kovan-util/settings';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Figure } from '@/components/Amount';
import { CardPage } from '@/components/form/FormPage';
import type { FinanceMonth } from '@/stores/finance/financeService';
import { withLoadingToast } from '@/stores/finance/MonthFigures';
import { reportService, type TaxAmountItem } from '@/stores/finance/reportService';
import { PeriodButton, pickPeriod, UnitNote } from './parts';

const styles = createStyle({
  card: { paddingHorizontal: 32, paddingVertical: 16 },
  row: { minHeight: 104, paddingVertical: 12, gap: 16, borderTopWidth: 2 },
});

const currentQuarter = () => `${now().year()}年第${Math.floor(now().month() / 3) + 1}季度`;

const openNotice = () =>
  links.open(settings.taxNoticePage).catch((cause) => toastFail(Failure.from(cause).message));

const TaxAmountRow = ({ title, money_title, money }: TaxAmountItem) => (
  <Row centerV bcolor="underline" style={styles.row}>
    <Text size={26} color="text2" style={styles.flex}>
      <Text bold size={32} color="black">
        {title}
      </Text>
      {money_title}
    </Text>
    <Figure value={toYuanWithFen(money)} size={40} room={11} />
  </Row>
);

function Amounts({ quarter, onRetry }: { quarter?: FinanceMonth; onRetry?: () => unknown }) {
  const period = {
    stadium_id: currentScope().venue,
    valid_time_start: quarter?.date_start ?? '',
    valid_time_end: quarter?.date_end ?? '',
  };
  const { data, loading, failure, reload } = useRequest(
    () => withLoadingToast(reportService.getTaxAmounts(period)),
    [period],
  );
  if (failure) return <Failed failure={failure} onRetry={onRetry ?? reload} />;
  if (loading) return <Loading />;
  return data?.items?.map((item, index) => <TaxAmountRow key={index} {...item} />);
}

function Quarters({ venue }: { venue: number }) {
  const quarters = useRequest(() => withLoadingToast(reportService.getQuarters(venue)), [], { quiet: true });
  const [position, setPosition] = useState(0);
  const quarter = quarters.data?.[position];
  const choose = async () =>
    setPosition((await pickPeriod(quarters.data ?? [], position, '选择季度')) ?? position);
  return (
    <>
      <Row centerV spread>
        <PeriodButton title={quarter?.title ?? currentQuarter()} onPress={choose} />
        <UnitNote />
      </Row>
      {quarters.loading ? (
        <Loading />
      ) : (
        <Amounts quarter={quarter} onRetry={quarter ? undefined : quarters.reload} />
      )}
    </>
  );
}

/** The amounts of a quarter that are relevant for tax. */
export default observer(function InvoicesPage() {
  const { venue } = currentScope();
  return (
    <CardPage>
      <Card color="white" style={styles.card}>
        {venue > 0 && <Quarters key={venue} venue={venue} />}
        <Column bcolor="underline" style={[touch, styles.bwt2, styles.ptb24]} onPress={openNotice}>
          <Text size={26} lineHeight={40} color="text2">
            查看
            <Text color="brandText">《国家税务总局关于小规模纳税人免征增值税政策有关征管问题的公告》</Text>
            (国家税务总局公告2021年第5号)
          </Text>
        </Column>
      </Card>
    </CardPage>
  );
});
