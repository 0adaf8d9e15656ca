import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useAnswer } from 'kovan-state/useAnswer';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { incomeService } from '@/stores/home/incomeService';

const askForPage = () => incomeService.postSalesDurationPage({ stadium_id: currentScope().venue });

/** The way to the hours that were sold, for venues that the servers have a page for. */
export default function SalesDurationButton() {
  // Nobody asked for it: without an answer the header does without.
  const url = useAnswer(askForPage, [], { quiet: true }).data?.murl;
  if (!url) return null;
  const open = () => rootStore.nav.navigate('Web', { title: '销售时长统计', url });
  return <HeaderAction onPress={open}>时长统计</HeaderAction>;
}
