import { useRoute } from '@react-navigation/native';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';

/** Header button that adds a work record. */
export default function AddButton() {
  const { roleId } = getParams<{ roleId?: string }>({ route: useRoute() });
  return (
    <HeaderAction onPress={() => rootStore.nav.navigate('ManageRecordAdd', { roleId })}>添加</HeaderAction>
  );
}
