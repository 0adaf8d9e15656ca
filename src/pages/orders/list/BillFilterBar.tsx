import { MainButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { RadioOptions } from '@/components/list/RadioOptions';
import { FilterBar } from '../filter/FilterBar';
import { PeriodPicker } from '../filter/panels';

const TimePanel = observer(() => {
  const { billSearch: filter } = rootStore;
  return (
    <Box row height={392}>
      <Box width={250} color="bg">
        <RadioOptions
          choices={filter.times}
          chosen={filter.time}
          choose={filter.setTime}
          unselectedColor="bg"
        />
      </Box>
      <Box flex style={styles.p32}>
        <Box flex>{filter.time !== 0 && <PeriodPicker filter={filter} between="-" />}</Box>
        <MainButton height={88} onPress={filter.submitCustomDate}>
          确定
        </MainButton>
      </Box>
    </Box>
  );
});

export const BillFilterBar = observer(({ children }: { children: ReactNode }) => {
  const { billSearch: filter } = rootStore;
  const tabs = [
    { tab: 0, text: filter.time_text, panel: <TimePanel /> },
    {
      tab: 1,
      text: filter.status_text,
      panel: <RadioOptions choices={filter.statuses} chosen={filter.status} choose={filter.setStatus} />,
    },
    {
      tab: 2,
      text: filter.pay_type_text,
      panel: <RadioOptions choices={filter.pay_types} chosen={filter.pay_type} choose={filter.setPayType} />,
    },
    {
      tab: 3,
      text: filter.settle_type_text,
      panel: (
        <RadioOptions
          choices={filter.settle_types}
          chosen={filter.settle_type}
          choose={filter.setCreateType}
        />
      ),
    },
  ];
  return (
    <FilterBar filter={filter} tabs={tabs}>
      {children}
    </FilterBar>
  );
});
