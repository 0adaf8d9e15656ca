import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { CardPage } from '@/components/form/FormPage';
import { leaveFor } from '@/components/screen/leaveFor';
import { useWayBack } from '@/components/screen/useWayBack';
import { PushedCard } from './PushedCard';

function finish() {
  leaveFor(rootStore.stadium.wechatStadiumId ? 'WechatStadiumManageMarket' : 'HomeTab');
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
