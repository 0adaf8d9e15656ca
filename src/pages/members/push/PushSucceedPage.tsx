import { BottomBar } from 'kovan-component/BottomBar';
import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { CardPage } from '@/components/form/FormPage';
import { exitFlowTo } from '@/components/screen/exitFlowTo';
import { useOnGoBack } from '@/components/screen/useOnGoBack';
import { PushedCard } from './PushedCard';

function finish() {
  exitFlowTo(rootStore.stadium.wechatStadiumId ? 'WechatStadiumManageMarket' : 'HomeTab');
  return true;
}

/** Shown after a marketing message has been sent. Going back doesn't return to the message form. */
export default function PushSucceedPage({ navigation }: ScreenProps) {
  useOnGoBack(navigation, finish);
  return (
    <CardPage onBackPress={finish} bottomBar={<BottomBar text="完成" onPress={finish} />}>
      <PushedCard />
    </CardPage>
  );
}
