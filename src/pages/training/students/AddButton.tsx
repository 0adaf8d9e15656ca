import { useRoute } from '@react-navigation/native';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { HeaderAction } from '@/components/screen/HeaderBar';
import type { InstitutionRef } from './coachId';

/** Header button that adds a student to the list below. */
export default function AddButton() {
  const { coach } = getParams<{ coach?: InstitutionRef }>({ route: useRoute() });
  return <HeaderAction onPress={() => rootStore.nav.navigate('StudentAdd', { coach })}>添加</HeaderAction>;
}
