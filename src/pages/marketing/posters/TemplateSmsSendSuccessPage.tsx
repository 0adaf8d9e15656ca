import { rootStore } from 'kovan-state/rootStore';
import { DonePage } from '@/components/screen/DonePage';

/**
 * Shown after the poster has been sent. The button returns directly to the posters, past the list of
 * contacts.
 */
export default () => (
  <DonePage
    title="短信发送已提交"
    hint="触达时效可能会受网络、地方政策影响"
    button="完成"
    onPress={() => rootStore.nav.goBack('ContactPickPage')}
  />
);
