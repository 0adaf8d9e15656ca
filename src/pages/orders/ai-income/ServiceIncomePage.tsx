import { SafeView } from 'kovan-component/SafeView';
import { Empty, Loading } from 'kovan-component/states';
import { DefaultTabBarTest } from 'kovan-component/tabs/DefaultTabBarTest';
import { Pager } from 'kovan-component/tabs/Pager';
import { usePlace } from 'kovan-component/tabs/usePlace';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useAnswer } from 'kovan-state/useAnswer';
import { thisMonth } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { FillingCard } from '@/components/list/ListCard';
import { billService } from '@/stores/orders/billService';
import { BILL_VALID } from '@/stores/orders/codes';
import { validOfMonth } from '@/stores/orders/periods';
import type { TurnoverSummaryGroup } from '@/stores/orders/types';
import { DrillDownView } from '../turnover/DrillDownScreen';
import { AIMarketingIncomeLists, AIStadiumIncomeLists, type ServiceView } from './parts';

interface ServiceIncomeProps {
  view: ServiceView;
  /** A day of the month; without it, the current one. */
  date?: string;
  isShown: boolean;
  /** One of the orders has changed. */
  onChange?: () => unknown;
}

/** What a group leaves out, or one that is missing. */
const nothing: TurnoverSummaryGroup = { total_settle: 0, total_cost: 0, total_origin: 0, total_days: 0 };

const ServiceIncome = observer(({ view, date, isShown, onChange }: ServiceIncomeProps) => {
  const query = { ...view.query, bill_status: BILL_VALID, ...validOfMonth(date) };
  const ask = async () => {
    const { data } = await billService.getBillSummary({ stadium_id: currentScope().venue, ...query });
    return { data: data ?? [] };
  };
  const { data, isAnswered, failure, reload } = useAnswer(ask, [query], { quiet: true });
  const groups = data ?? (isAnswered ? [] : undefined);
  const loading = (
    <FillingCard>
      <Loading text="数据加载中" />
    </FillingCard>
  );
  const tabs = view.partsOf(groups?.length)?.map(({ label, draw }, at) => {
    const group = data && { ...nothing, ...data[at] };
    // The lists load even where the figures couldn't.
    return { label, fen: group && Number(group.total_settle), body: groups ? draw(date, group) : loading };
  });
  return (
    <DrillDownView
      isPast={date !== undefined && date < thisMonth()}
      dateLine={{ date: date ?? null, useMonth: true, monthFormat: 'YYYY.MM' }}
      fen={data && tabs?.reduce((sum, { fen = 0 }) => sum + fen, 0)}
      failure={failure}
      onReload={() => Promise.all([reload(), onChange?.()])}
      tabs={tabs}
      isShown={isShown}
    >
      {loading}
    </DrillDownView>
  );
});

const titles = ['AI营销', 'AI场馆', 'AI片场'];

/** What the platform's services earned a venue in this month, or in the one whose row in a year's list was pressed. */
export default function ServiceIncomePage(screen: ScreenProps<'CurrentMonthIncomeNewWidthDate'>) {
  const { income, reread } = getParams(screen);
  const [shown, setShown] = useState(0);
  const { scrollValue, onMove } = usePlace();
  useEffect(() => void rootStore.home.fetchAICurrentMonthIncome(), []);
  const month = {
    date: income?.date,
    // The list tells its own failure when it shows again.
    onChange: () => quietly(reread?.()),
  };
  return (
    <SafeView>
      <DefaultTabBarTest tabs={titles} activeTab={shown} goToPage={setShown} scrollValue={scrollValue} />
      <Pager index={shown} onIndex={setShown} onMove={onMove}>
        <ServiceIncome view={AIMarketingIncomeLists} isShown={shown === 0} {...month} />
        <ServiceIncome view={AIStadiumIncomeLists} isShown={shown === 1} {...month} />
        <Empty text={income ? '尚未营业' : '尚未开通AI片场服务机器人'} />
      </Pager>
    </SafeView>
  );
}
