import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { CardPage } from '@/components/form/FormPage';
import { useWayBack } from '@/components/screen/useWayBack';
import { PushedCard } from './PushedCard';

function finish() {
  const { nav, stadium } = rootStore;
  const tools = 'WechatStadiumManageMarket';
  // Above this screen they would lead back into it.
  if (stadium.wechatStadiumId && !nav.containRouter(tools)) nav.pop((nav.state?.routes.length ?? 1) - 1);
  nav.navigate(stadium.wechatStadiumId ? tools : 'HomeTab');
  return true;
}

/** A marketing message has gone out. No way leads back into its form. */
export default function PushSucceedPage({ navigation }: ScreenProps) {
  useWayBack(navigation, finish);
  return (
    <CardPage onBackPress={finish} bottomBar={<BottomBar text="完成" onPress={finish} />}>
      <PushedCard />
    </CardPage>
  );
}
