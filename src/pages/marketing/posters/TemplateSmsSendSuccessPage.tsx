import { rootStore } from 'kovan-state/rootStore';
import { DonePage } from '@/components/screen/DonePage';

/** Leads back to the posters, past the contacts. */
export default () => (
  <DonePage
    title="短信发送已提交"
    hint="触达时效可能会受网络、地方政策影响"
    button="完成"
    onPress={() => rootStore.nav.goBack('ContactPickPage')}
  />
);
