import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { incomeService } from '@/stores/home/incomeService';
import { PeriodList } from '../turnover/PeriodList';
import { addedRows, earningRows, paidInRows } from './periods';

const { getPaidInDays, getEarningByYear, getAddedIncomeByYear } = incomeService;

const requestParams = (page: number) => ({ page, stadium_id: currentScope().venue });

export const periodLists = {
  ActualReceiveList: ({ navigation }: ScreenProps) => (
    <PeriodList
      unit="month"
      loadMore
      loadingText="加载中"
      load={async (month, page) => paidInRows((await getPaidInDays({ ...requestParams(page), month })).data)}
      dateOf={({ d }) => d}
      onOpen={(row) =>
        navigation.navigate('TodayIncomeWithDate', { ...row, title: rootStore.ai.isAi ? '交易金额' : '' })
      }
    />
  ),
  CurrentMonthIncomeList: ({ navigation }: ScreenProps) => (
    <PeriodList
      unit="year"
      load={async (year, page) => ({
        rows: earningRows((await getEarningByYear({ ...requestParams(page), year })).data),
      })}
      dateOf={({ date }) => date}
      onOpen={(row) =>
        navigation.navigate('CurrentMonthIncomeWithDate', { ...row, title: '当月人工智能增加收益' })
      }
    />
  ),
  CurrentMonthAddIncomeList: ({ navigation }: ScreenProps) => (
    <PeriodList
      unit="year"
      load={async (year, page) => ({
        rows: addedRows((await getAddedIncomeByYear({ ...requestParams(page), year })).data),
      })}
      dateOf={({ date }) => date}
      onOpen={(row) =>
        navigation.navigate('CurrentMonthIncomeNewWidthDate', { ...row, title: '当月增加收益' })
      }
    />
  ),
};
