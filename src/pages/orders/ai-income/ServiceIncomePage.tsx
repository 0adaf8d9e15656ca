import { SafeView } from 'kovan-component/SafeView';
import { Empty, Loading } from 'kovan-component/states';
import { DefaultTabBarTest } from 'kovan-component/tabs/DefaultTabBarTest';
import { Pager } from 'kovan-component/tabs/Pager';
import { usePagerPosition } from 'kovan-component/tabs/usePagerPosition';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { thisMonth } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { FullHeightCard } from '@/components/list/ListCard';
import { billService } from '@/stores/orders/billService';
import { BILL_VALID } from '@/stores/orders/codes';
import { validOfMonth } from '@/stores/orders/periods';
import type { TurnoverSummaryGroup } from '@/stores/orders/types';
import { DrillDownView } from '../turnover/DrillDownScreen';
import { AIMarketingIncomeLists, AIStadiumIncomeLists, type ServiceView } from './parts';

interface ServiceIncomeProps {
  view: ServiceView;
  /** Any day of the month to show; the current month by default. */
  date?: string;
  isShown: boolean;
  /** Called when the amounts reload, for example after one of the listed orders has changed. */
  onChange?: () => unknown;
}

/** Defaults for totals that the server's summary leaves out. */
const emptyGroup: TurnoverSummaryGroup = { total_settle: 0, total_cost: 0, total_origin: 0, total_days: 0 };

const ServiceIncome = observer(({ view, date, isShown, onChange }: ServiceIncomeProps) => {
  const query = { ...view.query, bill_status: BILL_VALID, ...validOfMonth(date) };
  const loadGroups = async () => {
    const { data } = await billService.getBillSummary({ stadium_id: currentScope().venue, ...query });
    return { data: data ?? [] };
  };
  const { data, isAnswered, failure, reload } = useRequest(loadGroups, [query], { quiet: true });
  const groups = data ?? (isAnswered ? [] : undefined);
  const loading = (
    <FullHeightCard>
      <Loading text="数据加载中" />
    </FullHeightCard>
  );
  const tabs = view.partsOf(groups?.length)?.map(({ label, render }, at) => {
    const group = data && { ...emptyGroup, ...data[at] };
    // Show the lists of orders even if the totals couldn't be loaded.
    return { label, fen: group && Number(group.total_settle), body: groups ? render(date, group) : loading };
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

/**
 * Shows the venue's income from the platform's services, for the current month or for a month that was tapped
 * in the list of months.
 */
export default function ServiceIncomePage(screen: ScreenProps<'CurrentMonthIncomeNewWidthDate'>) {
  const { income, reloadRow } = getParams(screen);
  const [activeTab, setActiveTab] = useState(0);
  const { scrollValue, onMove } = usePagerPosition();
  useEffect(() => void rootStore.home.fetchAICurrentMonthIncome(), []);
  const month = {
    date: income?.date,
    // Ignore a failure here: `reloadRow` reloads the list of months on the previous screen, which shows its
    // own error.
    onChange: () => ignoreFailure(reloadRow?.()),
  };
  return (
    <SafeView>
      <DefaultTabBarTest
        tabs={titles}
        activeTab={activeTab}
        goToPage={setActiveTab}
        scrollValue={scrollValue}
      />
      <Pager index={activeTab} onIndexChange={setActiveTab} onMove={onMove}>
        <ServiceIncome view={AIMarketingIncomeLists} isShown={activeTab === 0} {...month} />
        <ServiceIncome view={AIStadiumIncomeLists} isShown={activeTab === 1} {...month} />
        <Empty text={income ? '尚未营业' : '尚未开通AI片场服务机器人'} />
      </Pager>
    </SafeView>
  );
}
