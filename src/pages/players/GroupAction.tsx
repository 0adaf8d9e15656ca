import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';

/** Header button of the player list that opens `ManualGroupPage`. */
export default function GroupAction() {
  return <HeaderAction onPress={() => rootStore.nav.navigate('ManualGroupPage')}>手动组局</HeaderAction>;
}
