import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { Pager } from 'kovan-component/tabs/Pager';
import { usePagerPosition } from 'kovan-component/tabs/usePagerPosition';
import { dismissKeyboard } from 'kovan-platform/keyboard';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { useState } from 'react';
import { VipRecharge } from '../sales/VipRecharge';
import { BillList } from './BillList';
import { BillTabBar } from './BillTabBar';

const labels = ['订场订单', '会员卡销售订单'];
const names = ['Bill', 'VipRecharge'];

/** Bookings and card sales, in two tabs. */
export default function BillTabsPage(screen: ScreenProps<'Bill'>) {
  const { billSearch, billRecharge } = rootStore;
  const [index, setIndex] = useState(0);
  const { scrollValue, onMove } = usePagerPosition();
  const show = (at: number) => {
    if (at === index) return;
    dismissKeyboard();
    billSearch.hide();
    billRecharge.hide();
    billRecharge.setRouteName(names[at]!);
    setIndex(at);
  };
  const pages = [
    <BillList key="bills" {...getParams(screen)} isShown={index === 0} />,
    <VipRecharge key="sales" isShown={index === 1} />,
  ];
  return (
    <SafeView>
      <BillTabBar
        labels={labels}
        index={index}
        pagerPosition={scrollValue}
        onTab={show}
        onBack={() => screen.navigation.goBack()}
      />
      <Pager index={index} onIndexChange={show} onMove={onMove}>
        {pages.map((page, at) => (
          <Box key={page.key} flex role="tabpanel" aria-label={labels[at]}>
            {page}
          </Box>
        ))}
      </Pager>
    </SafeView>
  );
}
