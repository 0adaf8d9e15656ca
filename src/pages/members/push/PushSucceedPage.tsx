import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { hasRoute } from 'kovan-state/routes';
import { CardPage } from '@/components/FormPage';
import { useWayBack } from '@/components/useWayBack';
import { PushedCard } from './PushedCard';

function finish() {
  const { nav, stadium } = rootStore;
  const market = 'WechatStadiumManageMarket';
  // Every way out runs through here, so it must lead somewhere.
  nav.navigate(stadium.wechatStadiumId && hasRoute(market) ? market : 'HomeTab');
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
