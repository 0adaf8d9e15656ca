import { rootStore } from 'kovan-state/rootStore';
import { DonePage } from '@/components/screen/DonePage';
import { exitFlowTo } from '@/components/screen/exitFlowTo';

function leave() {
  const isWechatVenue = Number(rootStore.stadium.info.is_wechat_stadium) > 0;
  exitFlowTo(isWechatVenue ? 'WechatStadiumManagePage' : 'HomeTab');
}

export default () => (
  <DonePage title="定制成功" hint="物料制作中，制作完成时将由客服联系您" button="知道了" onPress={leave} />
);
