import { useRoute } from '@react-navigation/native';
import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';

/** In the header of a list of work records: adds one to it. */
export default function AddButton() {
  const { roleId } = (useRoute().params ?? {}) as { roleId?: string };
  return (
    <HeaderAction onPress={() => rootStore.nav.navigate('ManageRecordAdd', { roleId })}>添加</HeaderAction>
  );
}
