import { rootStore } from 'kovan-state/rootStore';
import { DonePage } from '@/components/screen/DonePage';

export default () => (
  <DonePage
    title="注销申请已提交"
    hint="请等待客服核实处理"
    button="返回"
    onPress={rootStore.updateMobile.leaveLogOff}
  />
);
