import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';

/** In the header of the player list. */
export default function GroupAction() {
  return <HeaderAction onPress={() => rootStore.nav.navigate('ManualGroupPage')}>手动组局</HeaderAction>;
}
