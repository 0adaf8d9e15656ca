import { useRoute } from '@react-navigation/native';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';
import type { Coach } from './coachId';

/** In the header of a list of students: adds one to it. */
export default function AddButton() {
  const { coach } = getParams<{ coach?: Coach }>({ route: useRoute() });
  return <HeaderAction onPress={() => rootStore.nav.navigate('StudentAdd', { coach })}>添加</HeaderAction>;
}
