import { useRoute } from '@react-navigation/native';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { enter } from '@/components/entry';
import { HeaderAction } from '@/components/screen/HeaderBar';
import { type DetailParams, subjectOf } from './params';

export const openChat = (id: number) => enter({ notOnDemo: true, act: rootStore.chatGather.goChat(id) });

export default function ChatAction() {
  const { id, isPayment } = subjectOf(getParams<DetailParams>({ route: useRoute() }));
  return isPayment || !id ? null : <HeaderAction onPress={() => openChat(id)}>球友互动</HeaderAction>;
}
