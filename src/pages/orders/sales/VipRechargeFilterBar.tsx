import { MainButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { RadioOptions } from '@/components/list/RadioOptions';
import { FilterBar } from '../filter/FilterBar';
import { PeriodPicker } from '../filter/panels';

const TimePanel = observer(() => {
  const { billRecharge: filter } = rootStore;
  const [always, custom] = filter.times;
  const isCustom = filter.time === custom!.value;
  return (
    <>
      <RadioOptions choices={[always!]} chosen={filter.time} choose={filter.setTime} />
      <Box height={2} color="underline" style={styles.ml32} />
      <Box style={[styles.plr32, styles.pb32]}>
        <Text size={32} lineHeight={96} bold={isCustom} color={isCustom ? 'brandText' : 'black'}>
          {custom!.label}
        </Text>
        <PeriodPicker filter={filter} between="至" />
        <MainButton
          height={88}
          disabled={!filter.has_custom_date}
          style={styles.mt28}
          onPress={filter.submitCustomDate}
        >
          确定
        </MainButton>
      </Box>
    </>
  );
});

export const VipRechargeFilterBar = observer(({ children }: { children: ReactNode }) => {
  const { billRecharge: filter } = rootStore;
  const tabs = [
    { tab: 0, text: filter.time_text, panel: <TimePanel /> },
    {
      tab: 2,
      text: filter.pay_type_text,
      panel: <RadioOptions choices={filter.pay_types} chosen={filter.pay_type} choose={filter.setPayType} />,
    },
    {
      tab: 4,
      text: filter.card_type_text,
      panel: (
        <RadioOptions choices={filter.card_types} chosen={filter.card_type} choose={filter.setCardType} />
      ),
    },
  ];
  return (
    <FilterBar filter={filter} tabs={tabs}>
      {children}
    </FilterBar>
  );
});
