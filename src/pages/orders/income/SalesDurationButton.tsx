import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { incomeService } from '@/stores/home/incomeService';

const requestStatsPage = () => incomeService.postSalesDurationPage({ stadium_id: currentScope().venue });

/**
 * Header button that opens the statistics on hours sold. Hidden if the servers have no page for the venue.
 */
export default function SalesDurationButton() {
  // If the request fails, show neither the button nor an error.
  const url = useRequest(requestStatsPage, [], { quiet: true }).data?.murl;
  if (!url) return null;
  const open = () => rootStore.nav.navigate('Web', { title: '销售时长统计', url });
  return <HeaderAction onPress={open}>时长统计</HeaderAction>;
}
