import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';

/** Button in the header of the player list. Opens `ManualGroupPage`. */
export default function GroupAction() {
  return <HeaderAction onPress={() => rootStore.nav.navigate('ManualGroupPage')}>手动组局</HeaderAction>;
}
